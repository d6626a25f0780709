import type { ApiCtrl } from '@core/api-ctrl';
import { QUIET, type ApiResult } from '@core/api-types';
import type { Contact } from '@core/endpoints/userdata/contacts';
import type { InsuranceOption } from '@core/endpoints/userdata/insurance';
import type { UtilToasts } from '@core/util-toasts';
import type { Contacts, PhoneContact } from '@native/contacts';
import { by, normalize } from '../text';

/** A contact from the phone's address book. */
export interface LocalContact {
  name: PhoneContact['name'];
  email: PhoneContact['emails'];
  phone: PhoneContact['phoneNumbers'];
}
export interface SelectOption {
  label: string;
  value: string | LocalContact;
  /** A short text at the right end of the row. */
  extra?: string | null;
}
interface Sources {
  apiCtrl: ApiCtrl;
  contacts: Contacts;
  utilToasts: UtilToasts;
  /** The brand whose models "userdata:models" lists. */
  brand?: string;
}
/** Null: the list failed to load and the customer has seen why. A thrown error still has to be shown. */
type Load = (from: Sources) => Promise<SelectOption[] | null>;

const MAIN_BANKS = ['001', '033', '077', '104', '237', '260', '341', '637'];
const KEY_TYPES: Record<string, string | undefined> = {
  document: 'CPF/CNPJ',
  email: 'Email',
  evp: 'EVP',
  cellphone: 'Telefone',
};
const SUBJECTS = [
  'Atualização de cadastro',
  'Cadastro de contatos',
  'Emissão de boleto',
  'Indicar um amigo',
  'Pagamento de contas',
  'Saldo e Extrato',
  'Senha',
  'Token de segurança',
  'Touch ID',
  'Transferências bancárias',
  'Transferências entre contas',
  'Outros problemas',
  'Sugestões',
  'Notificação',
  'Reclamação',
  'Oposição (Dados)',
  'Cancelamento de Conta',
];

const byLabel = by((option: { label: string }) => option.label);
const byValue = by((option: { value: string }) => option.value);

async function dataOf<T>(call: Promise<ApiResult<T>>): Promise<T> {
  const result = await call;
  if (result.status === 'error') throw new Error(result.errorType);
  return result.data;
}

/** A list bundled with the app. */
async function shipped(file: string) {
  const options = (await (await fetch(`assets/data/${file}.json`)).json()) as { label: string; value: string }[];
  return options.map((option) => ({ ...option, extra: option.value }));
}

const insured = ({ description, ebaoCode }: InsuranceOption) => ({ label: description, value: ebaoCode });

/** The server's list of banks, or the one bundled with the app when the request fails. */
export async function banks(apiCtrl: ApiCtrl) {
  const result = await apiCtrl.c('userdata:GetBanks', undefined, QUIET);
  return result.status === 'success'
    ? result.data.map(({ name, code }) => ({ label: name, value: code, extra: code }))
    : shipped('banks');
}

async function savedContacts(
  { apiCtrl }: Sources,
  fits: (contact: Contact) => unknown,
  extra = (contact: Contact) => contact.description,
): Promise<SelectOption[] | null> {
  const result = await apiCtrl.c('userdata:GetContacts', undefined, QUIET);
  if (result.status === 'error') return null;
  return result.data
    .filter(fits)
    .map((contact) => ({ label: contact.name ?? contact.businessName ?? '', value: contact.id, extra: extra(contact) }))
    .sort(byLabel);
}

async function localContacts({ contacts, utilToasts }: Sources): Promise<SelectOption[] | null> {
  try {
    return (await contacts.find())
      .filter(({ name }) => name.formatted)
      .map(({ name, emails, phoneNumbers }) => ({
        label: name.formatted,
        value: { name, email: emails, phone: phoneNumbers },
      }))
      .sort(byLabel);
  } catch {
    void utilToasts.say(
      'error',
      'Não foi possível acessar os contatos do aparelho. Verifique a permissão nas configurações do app.',
      6000,
    );
    return null;
  }
}

/** Every list there is to pick from, by group and name. */
export const searchTypes = {
  'general:local_contacts': localContacts,

  'general:account_contacts': (from) => savedContacts(from, () => true),

  'transfers:contacts_cpf': async (from) => (await savedContacts(from, ({ cpf, cnpj }) => cpf || cnpj)) ?? [],

  'pix:pix_contacts': (from) =>
    savedContacts(
      from,
      ({ pixKey, pixType }) => pixKey && pixType,
      ({ pixType }) => KEY_TYPES[pixType!],
    ),

  'signup:occupations': async ({ apiCtrl }) => {
    const result = await apiCtrl.c('signup:CBOCode_GetOccupationsList');
    if (result.status === 'error') throw new Error(result.errorType);
    return result.list
      .map(({ name, code }) => ({ label: name.charAt(0).toUpperCase() + name.slice(1).toLowerCase(), value: code }))
      .sort(by(({ label }) => normalize(label).toLowerCase()));
  },

  'transfers:financial_institutions': async ({ apiCtrl }) => {
    const isMain = ({ value }: { value: string }) => MAIN_BANKS.includes(value);
    return (await banks(apiCtrl)).sort((a, b) => Number(isMain(b)) - Number(isMain(a)) || byValue(a, b));
  },

  'support:subjects': async () => SUBJECTS.map((subject) => ({ label: subject, value: subject })),

  'pix:key_types': async () => (await shipped('pix-keys')).sort(byValue),

  'userdata:institutions': async ({ apiCtrl }) =>
    (await dataOf(apiCtrl.c('userdata:GetInstitutionsList', undefined, QUIET)))
      .map(({ id, __customer__: customer }) => ({ label: customer.socialname ?? customer.fullname, value: id }))
      .sort(byLabel),

  'userdata:brands': async ({ apiCtrl }) =>
    (await dataOf(apiCtrl.c('userdata:GetBrandsList', undefined, QUIET))).map(insured),

  'userdata:models': async ({ apiCtrl, brand = '' }) =>
    (await dataOf(apiCtrl.c('userdata:GetModelsList', brand, QUIET))).map(insured),

  'customs:lecupom_org_categories': async ({ apiCtrl }) =>
    (await dataOf(apiCtrl.c('customs:GetLecuponOrgCategories'))).map(({ id, marketplaceType }) => ({
      label: marketplaceType,
      value: String(id),
    })),

  'customs:occupations': async ({ apiCtrl }) =>
    (await dataOf(apiCtrl.c('customs:GetMagOccupationList', undefined, QUIET))).occupations
      .map(({ id, description }) => ({ label: description, value: `${id}_${description}` }))
      .sort(byValue),

  'customs:occupations_category': async ({ apiCtrl }) =>
    (await dataOf(apiCtrl.c('customs:GetMagOccupationCategoryList', undefined, QUIET))).occupationCategories
      .map(({ id, name }) => ({ label: name, value: String(id) }))
      .sort((a, b) => a.value.localeCompare(b.value, 'pt-BR', { numeric: true })),
} satisfies Record<string, Load>;

export type SelectTerm = keyof typeof searchTypes;
