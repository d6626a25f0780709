import { Injectable } from '@angular/core';
import { Capacitor } from '@capacitor/core';
export interface PhoneContact {
  name: { formatted: string; givenName?: string; familyName?: string };
  emails: { value: string }[];
  phoneNumbers: { value: string }[];
}
interface ContactPicker {
  select(
    fields: string[],
    options: { multiple: boolean },
  ): Promise<{ name: string[]; email: string[]; tel: string[] }[]>;
}

@Injectable({ providedIn: 'root' })
export class Contacts {
  async find(): Promise<PhoneContact[]> {
    const values = (list?: (string | null | undefined)[] | null) =>
      (list ?? []).filter((v) => !!v).map((value) => ({ value: value! }));
    if (!Capacitor.isNativePlatform()) {
      const picker = (navigator as { contacts?: ContactPicker }).contacts;
      if (!picker) throw new Error('no contacts in this browser');
      const picked = await picker.select(['name', 'email', 'tel'], { multiple: true });
      return picked.map((c) => ({
        name: { formatted: c.name[0] },
        emails: values(c.email),
        phoneNumbers: values(c.tel),
      }));
    }
    const { Contacts: Plugin } = await import('@capacitor-community/contacts');
    const { contacts } = await Plugin.getContacts({ projection: { name: true, emails: true, phones: true } });
    return contacts.map((c) => ({
      name: {
        formatted: c.name?.display ?? '',
        givenName: c.name?.given ?? undefined,
        familyName: c.name?.family ?? undefined,
      },
      emails: values(c.emails?.map((e) => e.address)),
      phoneNumbers: values(c.phones?.map((p) => p.number)),
    }));
  }
}
