import type { Referral } from '@core/endpoints/userdata/messages';
import type { LocalContact } from '@kit/util-select/lists';

/** Appends the app's store links to the customer's message. */
export function withStores(message: string, { android, ios }: { android: string; ios: string }): string {
  const text = message.trim();
  return `${text}${/[.!?]$/.test(text) ? '' : '!'} Baixe para Android ${android} e para iOS ${ios}`;
}

/** Turns a contact from the phone into a friend to invite. */
export function friendOf({ name, email, phone }: LocalContact): Omit<Referral, 'message'> {
  const words = name.formatted.trim().toLowerCase().split(' ');
  return {
    name: words.map((word) => word.charAt(0).toUpperCase() + word.slice(1)).join(' '),
    email: email[0]?.value.toLowerCase(),
    // 55 is Brazil's country code, but also an area code: it is removed only before a complete number.
    phone: phone
      .at(-1)
      ?.value.replace(/\D/g, '')
      .replace(/^55(?=\d{10})/, ''),
  };
}
