/** Card number patterns by brand. If several match, the last one wins. */
const BRANDS: [name: string, pattern: RegExp][] = [
  ['Visa', /^4[0-9]{12}(?:[0-9]{3})/],
  ['Mastercard', /^(5[1-5][0-9]{14}|2(22[1-9][0-9]{12}|2[3-9][0-9]{13}|[3-6][0-9]{14}|7[0-1][0-9]{13}|720[0-9]{12}))$/],
  ['Diners', /^3(?:0[0-5]|[68][0-9])[0-9]{11}/],
  ['Amex', /^3[47][0-9]{13}/],
  ['Discover', /^6(?:011|5[0-9]{2})[0-9]{12}/],
  ['Hipercard', /^(606282\d{10}(\d{3})?)|(3841\d{15})/],
  ['Elo', /^((((636368)|(636369)|(438935)|(504175)|(451416)|(636297))\d{0,10})|((5067)|(4576)|(4011))\d{0,12})/],
  ['JCB', /^(?:2131|1800|35\d{3})\d{11}/],
  ['Aura', /^50[0-9]{14,17}$/],
];

/**
 * The brand of a card number as typed, with spaces. `before` is the brand found so far: it remains if a text of 12 to
 * 19 characters matches no pattern.
 */
export function cardBrand(text: string, before = ''): string {
  if (text.length < 12 || text.length > 19) return '';
  const digits = text.replace(/\D/g, '');
  return BRANDS.findLast(([, pattern]) => pattern.test(digits))?.[0] ?? before;
}
