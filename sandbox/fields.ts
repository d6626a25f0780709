import * as z from 'zod';

/** Text that is not blank. */
export const text = z.string().trim().min(1);
/** A password or a soft-token code. */
export const sixDigits = z.string().regex(/^\d{6}$/);
export const cpf = z.string().regex(/^\d{11}$/);
export const cnpj = z.string().regex(/^\d{14}$/);
/** A CPF or a CNPJ. */
export const document = z.string().regex(/^(\d{11}|\d{14})$/);
/** "YYYY-MM-DD" */
export const day = z.iso.date();
/** The query of a list: its first and last day. */
export const period = { startDate: day, endDate: day };
/** The phone's clock when it sent the request. */
export const now = z.iso.datetime();
/** In reais, with up to two decimals. */
export const amount = z.number().nonnegative().multipleOf(0.01);
/** The holder's answer to an invited user's request. */
export const decision = {
  value: z.enum(['accepted', 'refused']),
  /** Milliseconds since 1970, as text. */
  approvalDate: z.string().regex(/^\d{13}$/),
  approveCustomerId: z.string().optional(),
  location: z.string().optional(),
  customerIp: z.string().optional(),
  refuseReason: z.string().optional(),
};
/** A picture as bare base64 text. */
export const picture = z.base64().min(1);
