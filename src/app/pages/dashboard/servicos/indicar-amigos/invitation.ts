import type { Referral } from '@core/endpoints/userdata/messages';
import type { LocalContact } from '@kit/util-select/lists';

/** The customer's words to a friend, and where the app is to be had. */
export function withStores(message: string, { android, ios }: { android: string; ios: string }): string {
  const text = message.trim();
  return `${text}${/[.!?]$/.test(text) ? '' : '!'} Baixe para Android ${android} e para iOS ${ios}`;
}

/** Who of the phone's contacts is invited. */
export function friendOf({ name, email, phone }: LocalContact): Omit<Referral, 'message'> {
  const words = name.formatted.trim().toLowerCase().split(' ');
  return {
    name: words.map((word) => word.charAt(0).toUpperCase() + word.slice(1)).join(' '),
    email: email[0]?.value.toLowerCase(),
    // Numbers of the area 55 begin like the country's.
    phone: phone
      .at(-1)
      ?.value.replace(/\D/g, '')
      .replace(/^55(?=\d{10})/, ''),
  };
}
