import {
  Maskito,
  maskitoChangeEventPlugin,
  maskitoTransform,
  type MaskitoOptions,
  type MaskitoPlugin,
  type MaskitoPreprocessor,
} from '@maskito/core';
import { digits, withoutPrefix } from '../text';
import { withCountryCode } from './pix-key';

const token: Record<string, RegExp> = { '0': /\d/, '9': /\d/, A: /[a-z\d]/i };
const pattern = (text: string) => [...text].map((char) => token[char] ?? char);
const plugins = [maskitoChangeEventPlugin()];

/**
 * Makes the delete keys skip the pattern's own characters and delete the digit beyond. Otherwise they would only move
 * the caret, and the next digit typed would push out the last one: a different phone number of the same length.
 */
const deleteDigit: MaskitoPreprocessor = ({ elementState: { value, selection }, data }, action) => {
  let [from, to] = selection;
  const isEmpty = () => !/[a-z\d]/i.test(value.slice(from, to));
  if (action === 'deleteBackward') while (from > 0 && isEmpty()) from--;
  if (action === 'deleteForward') while (to < value.length && isEmpty()) to++;
  return { elementState: { value, selection: [from, to] }, data };
};
const preprocessors = [deleteDigit];

const fixed = (text: string): MaskitoOptions => ({ mask: pattern(text), plugins, preprocessors });
/** Drops the characters that don't fit. */
const chars = (mask: RegExp): MaskitoOptions => ({ mask, plugins });
/** Chooses the pattern at every key press, from the digits typed so far. */
const chosen = (choose: (digits: string) => string): MaskitoOptions => ({
  mask: ({ value }) => pattern(choose(digits(value))),
  plugins,
  preprocessors,
});

/** Rewrites the text when the field loses the focus. */
const onLeave =
  (rewrite: (text: string) => string): MaskitoPlugin =>
  (field) => {
    const leave = () => {
      const text = rewrite(field.value);
      if (text !== field.value) field.value = text;
    };
    field.addEventListener('blur', leave);
    return () => field.removeEventListener('blur', leave);
  };

/**
 * Adds Brazil's country code once the field is left, but not to a number that has its own: one that the page has set,
 * or that was entered with a plus sign.
 */
const addCountryCode: MaskitoPlugin = (field, options) => {
  let hasCode = !!field.value;
  const note = ({ data }: InputEvent) => {
    const kept = field.value.slice(0, field.selectionStart!) + field.value.slice(field.selectionEnd!);
    hasCode = !!data?.includes('+') || (hasCode && kept !== '');
  };
  field.addEventListener('beforeinput', note);
  const stop = onLeave((text) => (hasCode ? text : withCountryCode(digits(text))))(field, options);
  return () => {
    field.removeEventListener('beforeinput', note);
    stop?.();
  };
};

/** Foreign numbers keep their plus sign and are refused. Without it, they could be somebody's number in Brazil. */
function phonePattern(text: string): string {
  if (/^\+(?!5?$|55)/.test(text)) return '+000000000000000';
  if (text.startsWith('+')) return '+00 (00) 00000-0000';
  if (/^55\d{10}/.test(text)) return '00 (00) 00000-0000';
  return text.length === 11 ? '(00) 00000-0000' : '(00) 0000-00000';
}

const phonePreprocessors: MaskitoPreprocessor[] = [
  deleteDigit,
  ({ elementState, data }) => ({ elementState, data: withoutPrefix(data) }),
];

/** Removes the country code of "+55 91 98888-7777" once the number is complete. Until then, 55 may be the area code. */
const phone: MaskitoOptions = {
  mask: ({ value }) => pattern(phonePattern(value.replace(/[^\d+]/g, ''))),
  plugins,
  preprocessors: phonePreprocessors,
  postprocessors: [
    ({ value, selection }) => {
      const country = /^(\+?55 (?=.{5}9.{9}$)|\+55 (?=.{5}[2-8].{8}$))/.exec(value)?.[0].length;
      if (!country) return { value, selection };
      const [start, end] = selection.map((caret) => Math.max(caret - country, 0));
      return maskitoTransform({ value: value.slice(country), selection: [start, end] }, phone);
    },
  ],
};

/** Adds missing cents to pasted amounts such as "R$ 1.500" and "12,5". Digits alone count as cents, as when typed. */
const addCents: MaskitoPreprocessor = ({ elementState, data }) => {
  const amount = /\D/.test(data.trim()) && /^\D*\d+(?:\.\d{3})*(?:[.,](\d?))?\D*$/.exec(data);
  return { elementState, data: amount ? data + '0'.repeat(2 - (amount[1] ?? '').length) : data };
};

/** Fills the field from the right: 5 is five cents, 500 is 5,00. The caret keeps its distance from the last digit. */
const money = (cents: 0 | 2): MaskitoOptions => ({
  mask: /^[\d.,]*$/,
  // Removes leading zeros that editing has left.
  plugins: [onLeave((text) => text.replace(/^[0.]+(?=\d)/, '')), ...plugins],
  preprocessors: cents ? [deleteDigit, addCents] : preprocessors,
  postprocessors: [
    ({ value, selection }) => {
      const [before, after] = [value.slice(0, selection[1]), value.slice(selection[1])].map(digits);
      // Deleting the 5 of 0,05 leaves "0,0", which stands for an empty field.
      if (!(before + after) || (cents && before === '00' && !after)) return { value: '', selection: [0, 0] };
      // Keeps the zeros after the caret, so that 1.000,00 becomes 2.000,00 when its first digit is retyped.
      const all = (before.replace(/^0+/, '') + after).slice(0, 15 + cents).padStart(cents + 1, '0');
      const whole = all.slice(0, all.length - cents).replace(/\B(?=(\d{3})+$)/g, '.');
      const text = cents ? `${whole},${all.slice(-cents)}` : whole;
      let caret = text.length;
      let right = after.length;
      while (caret > 0 && (right > 0 || /\D/.test(text[caret - 1]))) if (/\d/.test(text[--caret])) right--;
      return { value: text, selection: [caret, caret] };
    },
  ],
});

const name: MaskitoOptions = {
  ...chars(/^[a-zA-ZÀ-ÖØ-öø-ÿ\s]*$/),
  // Some apps copy "ã" as an "a" and a tilde, which would be dropped.
  preprocessors: [({ elementState, data }) => ({ elementState, data: data.normalize() })],
};
const letters = chars(/^[a-z]*$/i);
const numbers = chars(/^\d*$/);

/** Up to 999,99. Accepts a point for the comma, which some phone keyboards lack. */
const decimal: MaskitoOptions = {
  ...chars(/^(\d{1,3}(,\d{0,2})?)?$/),
  preprocessors: [
    ({ elementState, data }) => ({
      elementState: { ...elementState, value: elementState.value.replace('.', ',') },
      data: data.replace('.', ','),
    }),
  ],
};

const masks: Record<string, MaskitoOptions | undefined> = {
  'billet-digitableLine': chosen((line) =>
    line.startsWith('8')
      ? '000000000000 000000000000 000000000000 000000000000'
      : '00000.00000 00000.000000 00000.000000 0 000000000000009',
  ),
  'card-number': fixed('0000 0000 0000 0000'),
  cpf: fixed('000.000.000-00'),
  cnpj: fixed('00.000.000/0000-00'),
  'cpf-cnpj': chosen(({ length }) => (length <= 11 ? '000.000.000-009' : '00.000.000/0000-00')),
  'currency-complete': money(2),
  'currency-simple': money(0),
  'date-full': fixed('00/00/0000'),
  'date-semifull': fixed('00/00'),
  email: chars(/^[\w@.+-]*$/),
  evp: fixed('AAAAAAAA-AAAA-AAAA-AAAA-AAAAAAAAAAAA'),
  'full-name': name,
  'security-answer': name,
  'military-number': chars(/^[a-z\d]*$/i),
  imei: chosen(({ length }) => (length === 15 ? '00-000000-000000-0' : '00-000000-000000-00')),
  'number-simple': numbers,
  'password-card': fixed('9999'),
  'last-digits': fixed('9999'),
  'password-numeric': fixed('999999'),
  phone,
  'pix-phone': {
    ...chosen(({ length }) => (length === 13 ? '+00 (00) 00000-0000' : '+00 (00) 0000-00000')),
    plugins: [addCountryCode, ...plugins],
    preprocessors: phonePreprocessors,
  },
  token: chars(/^\S{0,6}$/),
  zipcode: fixed('00000-000'),
  rg_state: letters,
  issuing_agency: letters,
  rg: numbers,
  height: numbers,
  weight: decimal,
  shareValue: decimal,
};

const attached = new WeakMap<HTMLInputElement, { maskito: Maskito; mask: MaskitoOptions['mask'] }>();

/** Puts a rule's mask on a field, in place of the one it had. A rule without a mask changes nothing. */
export function applyMask(field: HTMLInputElement, rule: string) {
  const options = masks[rule];
  if (!options) return;
  // Fields of these types report no caret position, without which a masked field fills backwards.
  if (field.type === 'email' || field.type === 'number') {
    Object.assign(field, { inputMode: field.type === 'email' ? 'email' : 'numeric', type: 'text' });
  }
  attached.get(field)?.maskito.destroy();
  // The native property of an input or text area.
  const plain = Object.getOwnPropertyDescriptor(Object.getPrototypeOf(field), 'value')!;
  // Masks the values that the page sets later, too.
  Object.defineProperty(field, 'value', {
    configurable: true,
    get: () => plain.get!.call(field) as string,
    set: (text?: string | number | null) => plain.set!.call(field, maskitoTransform(String(text ?? ''), options)),
  });
  field.value = plain.get!.call(field) as string;
  attached.set(field, { maskito: new Maskito(field, options), mask: options.mask });
}

/** The text without the pattern's own characters; the plain text of a field without a pattern. */
export function unmasked(field: HTMLInputElement): string {
  const mask = attached.get(field)?.mask;
  return !mask || mask instanceof RegExp ? field.value : field.value.replace(/[^a-z\d]/gi, '');
}
