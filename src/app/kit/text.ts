let amounts: Intl.NumberFormat | undefined;

/** Brazilian money text without the currency sign: 1.234,56. */
export function formatCurrency(amount: number | string): string {
  // Created with the first amount: this takes time on a slow phone, and the first screen shows no amounts.
  amounts ??= new Intl.NumberFormat('pt-BR', {
    minimumFractionDigits: 2,
    maximumFractionDigits: 2,
    signDisplay: 'negative',
  });
  // Passed as text: as a binary number, 1.005 is slightly smaller and would become 1,00.
  return amounts.format(String(amount) as `${number}`);
}

/** "R$ 1.234,56", which is never broken across lines. */
export const reais = (amount: number | string) => `R$\u00a0${formatCurrency(amount)}`;

/** The text without accents, for searching and sorting. */
export function normalize(text: string): string {
  return text.normalize('NFD').replace(/[\u0300-\u036f]/g, '');
}

/** For sorting by a key in plain character order: capitals come first, and accented letters last. */
export const by =
  <T>(key: (item: T) => string | number) =>
  (a: T, b: T) =>
    key(a) < key(b) ? -1 : key(a) > key(b) ? 1 : 0;

/** Only the digits of a text, such as a document, a phone number or a code. */
export const digits = (text: string) => text.replace(/\D/g, '');

/** Puts a value into a pattern such as "000.000.000-00", in which "0" and "9" each stand for one character. */
export function formatMask(value: string, pattern: string): string {
  // Letters stay: a CNPJ may contain some.
  const chars = value.replace(/[^a-z\d]/gi, '');
  let next = 0;
  let text = '';
  for (const char of pattern) {
    if (next === chars.length) break;
    text += /[09]/.test(char) ? chars[next++] : char;
  }
  return text;
}

/** A CPF or CNPJ as people write it. */
export function formatDocument(document: string): string {
  return formatMask(document, document.replace(/\W/g, '').length > 11 ? '00.000.000/0000-00' : '000.000.000-00');
}

/** A phone number with its area code, as people write it. */
export const formatPhone = (digits: string) =>
  formatMask(digits, digits.length > 10 ? '(00) 00000-0000' : '(00) 0000-0000');

/**
 * Removes what people dial, and often save, before the area code: "(031) 99999-0142", "0 15 31 99999-0142". Keeps
 * the two zeros of an international call: without them, the number would become a Brazilian one.
 */
export const withoutPrefix = (phone: string) => phone.replace(/^\D*(55\D*)?0(?!\D*0)(\D*\d\d)?(?=(\D*\d){11}\D*$)/, '');

/** A security question with its question mark, which some customers leave out. */
export const asQuestion = (text: string) => (text.includes('?') ? text : `${text}?`);
