import { formatDocument, formatMask, withoutPrefix } from '../text';

/** The kinds of Pix keys, as forms and contacts name them. */
export type PixKeyKind = 'cellphone' | 'document' | 'email' | 'evp';
/** The same kinds, as the key directory names them. */
type DirectoryKind = 'PHONE' | 'CPF' | 'CNPJ' | 'EMAIL' | 'EVP';

export const NO_SUCH_KEY = 'Essa chave PIX não existe. Por favor, confira os dados informados.';

/** A key as the directory holds it: "+5531999990142", digits, a lower-case e-mail, or a random key with hyphens. */
export function normalizePixKey(kind: PixKeyKind, key: string): string {
  const chars = key.replace(/[^a-z\d]/gi, '').toLowerCase();
  if (kind === 'cellphone') return chars && `+${chars}`;
  if (kind === 'document') return chars;
  if (kind === 'email') return key.trim().toLowerCase();
  return chars.replace(/^(.{8})(.{4})(.{4})(.{4})(.+)$/, '$1-$2-$3-$4-$5');
}

/** Adds the country code, with which a key begins, to a Brazilian phone number that lacks it. */
export function withCountryCode(text: string): string {
  const number = withoutPrefix(text);
  const isNational = /^[1-9]\d(9\d{8}|[2-5]\d{7})$/.test(number.replace(/\D/g, ''));
  return isNational && !number.startsWith('+') ? `55${number}` : number;
}

/** Formats a key for display. */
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
