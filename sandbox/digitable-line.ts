import { randomInt } from 'node:crypto';
import { DAY } from './dates.ts';

/** The bank that issues the boletos. No real bank has this number. */
const BANK = '998';

const digits = (text: string) => [...text].map(Number).reverse();

function mod10(text: string): number {
  const sum = digits(text).reduce((total, digit, index) => {
    const product = digit * (index % 2 ? 1 : 2);
    return total + (product > 9 ? product - 9 : product);
  }, 0);
  return (10 - (sum % 10)) % 10;
}

function mod11(text: string): number {
  const sum = digits(text).reduce((total, digit, index) => total + digit * ((index % 8) + 2), 0);
  const check = 11 - (sum % 11);
  return check > 9 ? 1 : check;
}

/** The 47 digits of a new boleto, with valid check digits. The amount is in cents. */
export function digitableLine({ dueDate, amount }: { dueDate: string | null; amount: number }): string {
  // Days since 7 October 1997. The count restarted at 1000 after 9999.
  const days = dueDate && (Date.parse(dueDate) - Date.parse('1997-10-07')) / DAY;
  const value = `${days ? ((days - 1000) % 9000) + 1000 : '0000'}${String(amount).padStart(10, '0')}`;
  const free = Array.from({ length: 25 }, () => randomInt(10)).join('');
  const fields = [`${BANK}9${free.slice(0, 5)}`, free.slice(5, 15), free.slice(15)];
  return [...fields.map((field) => `${field}${mod10(field)}`), mod11(`${BANK}9${value}${free}`), value].join('');
}

/** The 48 digits of a new utility bill: four blocks of its barcode, each with a check digit that the barcode lacks. */
export function utilityLine(amount: number): string {
  // 836: a power company's bill, in reais, with check digits by modulo 10.
  const kind = '836';
  const rest = `${String(amount).padStart(11, '0')}${Array.from({ length: 29 }, () => randomInt(10)).join('')}`;
  const barcode = `${kind}${mod10(kind + rest)}${rest}`;
  return [0, 11, 22, 33]
    .map((start) => barcode.slice(start, start + 11))
    .map((block) => `${block}${mod10(block)}`)
    .join('');
}

/** The 44 digits of a bill's barcode. */
export const barcodeOf = (line: string) =>
  line.length === 48
    ? [0, 12, 24, 36].map((start) => line.slice(start, start + 11)).join('')
    : [line.slice(0, 4), line.slice(32), line.slice(4, 9), line.slice(10, 20), line.slice(21, 31)].join('');
