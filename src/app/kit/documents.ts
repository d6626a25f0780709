import { isValidCnpj } from '@brazilian-utils/brazilian-utils/is-valid-cnpj';
import { isValidCpf } from '@brazilian-utils/brazilian-utils/is-valid-cpf';
import { edition } from '@core/edition';
import type { UserInfo } from '@core/user-info';

type Documents = Pick<UserInfo, 'cpf' | 'cnpj'>;

/** Whether the check digits fit, with or without punctuation. */
export function isDocument(document: string, type: 'cpf' | 'cnpj'): boolean {
  // Version 2 knows the CNPJs with letters too.
  return type === 'cnpj' ? isValidCnpj(document, { version: 2 }) : isValidCpf(document);
}

/** The document that the account belongs to, for calls to the server: the CNPJ, else the CPF. */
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
