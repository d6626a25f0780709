import type { ApiCtrl } from '@core/api-ctrl';
import { SILENT } from '@core/api-types';
import type { BusinessInfo } from '@core/endpoints/signup';
import type { UtilToasts } from '@core/util-toasts';
import { type Field, fieldsOf, groupNamed, groupsOf, setInvalid, write } from './fields';
import { unmasked } from './masks';

/** Shown beside the field until the next attempt. */
export const NO_ANSWER = 'Não foi possível consultar este dado. Por favor, tente novamente.';

/** Each form with an address has some of these groups. */
const STREET_GROUPS = ['street', 'district', 'neighbourhood', 'addressLine1'];

const addressGroups = (form: Element) => groupsOf(form).filter(({ dataset }) => dataset.addressKey);

function fill(form: Element, name: string, value?: string | null) {
  const group = groupNamed(form, name);
  if (group) write(group, value ?? '');
}

/** Makes the street and district read-only while the postal code determines them. */
function lockStreet(form: Element, locked: boolean) {
  for (const name of STREET_GROUPS) {
    const group = groupNamed(form, name);
    for (const field of group ? fieldsOf(group) : []) field.readOnly = locked;
  }
}

function clearAddress(form: Element) {
  for (const group of addressGroups(form)) write(group, '');
  lockStreet(form, false);
}

/**
 * Fills fields of a form from the text of `field`, after clearing what its previous text had filled in. Resolves to
 * false when the server has not answered.
 */
type Fill = (form: Element, field: Field, apiCtrl: ApiCtrl, utilToasts: UtilToasts) => Promise<boolean>;

/** The text last looked up for each field. The customer may be retyping the same text when the response arrives. */
const asked = new WeakMap<Field, string>();

/** Fills the address from the postal code. */
export const fillAddress: Fill = async (form, field, apiCtrl, utilToasts) => {
  const zipcode = unmasked(field);
  // A new postal code clears the old address. A repeated look-up keeps what was typed since the first attempt.
  if (asked.get(field) !== zipcode) clearAddress(form);
  asked.set(field, zipcode);
  if (zipcode.length !== 8) return true;
  const result = await apiCtrl.c('signup:ZipCode_GetAddress', { zipcode }, SILENT);
  if (asked.get(field) !== zipcode) return true; // the response for an older postal code

  if (result.status === 'error') {
    if (result.errorType !== 'address_not_found') return false;
    void utilToasts.say('error', 'O CEP informado é inválido');
    setInvalid(field.closest('.field-group')!, true, 'O CEP informado é inválido.');
    return true;
  }
  const address = result.data;
  for (const [key, value] of Object.entries(address)) {
    const group = addressGroups(form).find(({ dataset }) => dataset.addressKey === key);
    if (group && value) write(group, value);
  }
  lockStreet(form, Boolean(address.street && address.neighborhood));
  return true;
};

/** Fills a company's name and the address of its head office from the CNPJ. */
export const fillCompany: Fill = async (form, field, apiCtrl, utilToasts) => {
  const cnpj = unmasked(field);
  asked.set(field, cnpj);
  fill(form, 'socialName');
  if (cnpj.length !== 14) {
    // Clears the address with its postal code. If the code stayed, typing it again would not start a look-up.
    fill(form, 'cep');
    return true;
  }
  const result = await apiCtrl.c('signup:Company_GetName', { cnpj }, { displayToasts: false });
  if (asked.get(field) !== cnpj) return true;

  if (result.status === 'error' && result.errorType !== 'company_not_found') return false;
  const company = result.status === 'success' ? result.data : undefined;
  if (!company?.cnpj) {
    const message = 'O CNPJ informado está incorreto.';
    void utilToasts.say('error', message);
    // Otherwise the form would only report the missing name, which is read-only.
    field.closest<HTMLElement>('.field-group')!.dataset.fault = message;
    fillOffice(form, {});
    return true;
  }
  fill(form, 'socialName', company.razao);
  if (company.matrizEndereco) fillOffice(form, company.matrizEndereco);
  return true;
};

function fillOffice(form: Element, { cep, numero, complemento }: NonNullable<BusinessInfo['matrizEndereco']>) {
  fill(form, 'zipCode', cep?.replace(/^(\d{5})(\d)/, '$1-$2'));
  // "S/N" stands for an address without a number.
  fill(form, 'addressLine3', /s/i.test(numero ?? '') ? '' : numero);
  fill(form, 'addressLine2', complemento);
}
