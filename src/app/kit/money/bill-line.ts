import { isValidBoleto } from '@brazilian-utils/brazilian-utils/is-valid-boleto';

/** Whether a text can be the line of a bill, with right check digits, or the 44 digits of its bars. */
export const isBill = (text: string) =>
  /^[\d\s.-]+$/.test(text) && (isValidBoleto(text) || text.replace(/\D/g, '').length === 44);
