import { isValidBoleto } from '@brazilian-utils/brazilian-utils/is-valid-boleto';

/** Whether a text is the line of a bill, or the 44 digits of its bars; those of a bank's boleto have one check digit less. */
export const isBill = (text: string) =>
  /^[\d\s.-]+$/.test(text) && (isValidBoleto(text) || /^[^8]\d{43}$/.test(text.replace(/\D/g, '')));
