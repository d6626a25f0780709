import { formatDocument, formatMask, withoutPrefix } from '../text';

/** How the app's forms and contacts name the kinds of a key. */
export type PixKeyKind = 'cellphone' | 'document' | 'email' | 'evp';
/** How the key directory does. */
type DirectoryKind = 'PHONE' | 'CPF' | 'CNPJ' | 'EMAIL' | 'EVP';

export const NO_SUCH_KEY = 'Essa chave PIX não existe. Por favor, confira os dados informados.';

/** A key as the directory holds it: "+5531999990142", digits, a lower-case address, a random key with its hyphens. */
export function normalizePixKey(kind: PixKeyKind, key: string): string {
  const chars = key.replace(/[^a-z\d]/gi, '').toLowerCase();
  if (kind === 'cellphone') return chars && `+${chars}`;
  if (kind === 'document') return chars;
  if (kind === 'email') return key.trim().toLowerCase();
  return chars.replace(/^(.{8})(.{4})(.{4})(.{4})(.+)$/, '$1-$2-$3-$4-$5');
}

/** A phone number as people write it, with the country code that a key begins with. */
export function withCountryCode(text: string): string {
  const number = withoutPrefix(text);
  const isNational = /^[1-9]\d(9\d{8}|[2-5]\d{7})$/.test(number.replace(/\D/g, ''));
  return isNational && !number.startsWith('+') ? `55${number}` : number;
}

/** A key for people to read. */
export function pixKeyText(kind: PixKeyKind | DirectoryKind, key: string): string {
  switch (kind) {
    case 'cellphone':
    case 'PHONE':
      return formatMask(key, key.replace(/\D/g, '').length > 12 ? '+00 (00) 00000-0000' : '+00 (00) 0000-0000');
    case 'document':
    case 'CPF':
    case 'CNPJ':
      return formatDocument(key);
    case 'email':
    case 'EMAIL':
      return key.toLowerCase();
    default:
      return key;
  }
}
