import { isValidCnpj } from '@brazilian-utils/brazilian-utils/is-valid-cnpj';
import { isValidCpf } from '@brazilian-utils/brazilian-utils/is-valid-cpf';
import { edition } from '@core/edition';
import type { UserInfo } from '@core/user-info';

type Documents = Pick<UserInfo, 'cpf' | 'cnpj'>;

/** Whether the check digits are valid; punctuation does not matter. */
export function isDocument(document: string, type: 'cpf' | 'cnpj'): boolean {
  // Version 2 also accepts CNPJs with letters.
  return type === 'cnpj' ? isValidCnpj(document, { version: 2 }) : isValidCpf(document);
}

/** The document that identifies the account to the server: the CNPJ, or else the CPF. */
export function accountDocument({ cpf, cnpj }: Documents): string {
  return cnpj || cpf;
}

/** The call that finds a customer by CPF or CNPJ, in digits. */
export const callByDocument = (document: string) =>
  document.length === 11 ? 'userdata:GetUserByCpf' : 'userdata:GetUserByCnpj';

/** The document that the customer signs in with in this edition. */
export function loginDocument({ cpf, cnpj }: Documents, business = edition.envAppCnpj): string {
  return business ? (cnpj ?? '') : cpf;
}
