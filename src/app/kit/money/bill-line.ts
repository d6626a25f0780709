import { isValidBoleto } from '@brazilian-utils/brazilian-utils/is-valid-boleto';

/** Whether a text is the digitable line or the barcode number of a bill, with valid check digits. */
export function isBill(text: string): boolean {
  const digits = text.replace(/[\s.-]/g, '');
  return /^\d+$/.test(digits) && isValidBoleto(lineOf(digits));
}

/** Converts a bank boleto's barcode number to its line, adding three check digits. Returns other digits unchanged. */
export function lineOf(digits: string): string {
  if (!/^[^8]\d{43}$/.test(digits)) return digits;
  const fields = [digits.slice(0, 4) + digits.slice(19, 24), digits.slice(24, 34), digits.slice(34)];
  return fields.map((field) => field + checkDigit(field)).join('') + digits.slice(4, 19);
}

/** The check digit of a bill's field or a card number: https://en.wikipedia.org/wiki/Luhn_algorithm */
export function checkDigit(field: string): number {
  const digits = [...field].reverse().map(Number);
  const sum = digits.reduce(
    (total, digit, index) => total + (index % 2 ? digit : ((digit * 2) % 10) + Math.floor(digit / 5)),
    0,
  );
  return (10 - (sum % 10)) % 10;
}
