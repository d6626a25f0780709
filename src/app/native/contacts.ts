import { Injectable } from '@angular/core';
import { Capacitor } from '@capacitor/core';

export interface PhoneContact {
  name: { formatted: string; givenName?: string; familyName?: string };
  emails: { value: string }[];
  phoneNumbers: { value: string }[];
}

/** Chrome on Android does not give the whole list: the customer picks some contacts. */
interface ContactPicker {
  select(
    fields: string[],
    options: { multiple: boolean },
  ): Promise<{ name: string[]; email: string[]; tel: string[] }[]>;
}

@Injectable({ providedIn: 'root' })
export class Contacts {
  /** Returns the phone's contacts; fails if the customer does not allow it, and in most browsers. */
  async find(): Promise<PhoneContact[]> {
    if (!Capacitor.isNativePlatform()) return pickInBrowser();
    const { CapacitorContacts: plugin } = await import('@capgo/capacitor-contacts');
    await plugin.requestPermissions({ permissions: ['readContacts'] });
    const { contacts } = await plugin.getContacts({
      fields: ['displayName', 'givenName', 'familyName', 'emailAddresses', 'phoneNumbers'],
    });
    return contacts.map(({ displayName, givenName, familyName, emailAddresses, phoneNumbers }) => ({
      name: {
        formatted: displayName ?? '',
        givenName: givenName ?? undefined,
        familyName: familyName ?? undefined,
      },
      emails: values(emailAddresses?.map(({ value }) => value)),
      phoneNumbers: values(phoneNumbers?.map(({ value }) => value)),
    }));
  }
}

async function pickInBrowser(): Promise<PhoneContact[]> {
  const picker = (navigator as { contacts?: ContactPicker }).contacts;
  if (!picker) throw new Error('Este navegador não dá acesso aos contatos.');
  const picked = await picker.select(['name', 'email', 'tel'], { multiple: true });
  return picked.map(({ name, email, tel }) => ({
    name: { formatted: name[0] ?? '' },
    emails: values(email),
    phoneNumbers: values(tel),
  }));
}

const values = (list: (string | null | undefined)[] = []) => list.flatMap((value) => (value ? [{ value }] : []));
