import type { On } from '../operation.ts';
import { Refusal } from '../refusal.ts';
import { SIGNUP_STAGES } from '../state.ts';

const OCCUPATIONS = [
  ['2122', 'ENGENHEIROS EM COMPUTAÇÃO'],
  ['2235', 'ENFERMEIROS E AFINS'],
  ['2312', 'PROFESSORES DE NÍVEL SUPERIOR DO ENSINO FUNDAMENTAL'],
  ['4110', 'AGENTES, ASSISTENTES E AUXILIARES ADMINISTRATIVOS'],
  ['5132', 'COZINHEIROS'],
  ['5211', 'OPERADORES DO COMÉRCIO EM LOJAS E MERCADOS'],
  ['7152', 'TRABALHADORES DE ESTRUTURAS DE ALVENARIA'],
  ['7823', 'MOTORISTAS DE VEÍCULOS DE PEQUENO E MÉDIO PORTE'],
];

const ADDRESSES: Record<string, { street: string; neighborhood: string; city: string; state: string }> = {
  '01310100': { street: 'Avenida Paulista', neighborhood: 'Bela Vista', city: 'São Paulo', state: 'SP' },
  '20040002': { street: 'Avenida Rio Branco', neighborhood: 'Centro', city: 'Rio de Janeiro', state: 'RJ' },
  '30130005': { street: 'Avenida Afonso Pena', neighborhood: 'Centro', city: 'Belo Horizonte', state: 'MG' },
  // A small town has one number for all of its streets.
  '37650000': { street: '', neighborhood: '', city: 'Camanducaia', state: 'MG' },
};

/** Companies that are no customers yet. */
const COMPANIES = [{ cnpj: '99999993000114', socialname: 'Mercearia Cometa Ltda' }];

/** Opening an account, and what its forms look up. */
export function signup(on: On) {
  on('GET signup/user-signup/stage/:document', { auth: 'none' }, ({ state, params }) => {
    const customer = state.customers.find(({ cpf, cnpj }) => (cnpj ?? cpf) === params.document);
    if (!customer) throw new Refusal(404, 'User not found');
    const flags = SIGNUP_STAGES.map((stage): [string, boolean] => [
      `completedUserSignup${stage}`,
      !customer.openStages.includes(stage),
    ]);
    return { data: { attributtes: Object.fromEntries(flags) } };
  });

  on('GET signup/cbo-code/familia', { auth: 'none' }, () => OCCUPATIONS.map(([code, name]) => ({ code, name })));

  on('GET signup/zip-code/:zipcode', { auth: 'none' }, ({ params }) => {
    const address = ADDRESSES[params.zipcode.replace('-', '')];
    if (!address) throw new Refusal(404, 'Address not found');
    return address;
  });

  on('GET admin/pj/business-info/:cnpj', { auth: 'none' }, ({ state, params }) => {
    const company = [...state.customers, ...COMPANIES].find(({ cnpj }) => cnpj === params.cnpj);
    if (!company) throw new Refusal(404, 'Company not found');
    const { cnpj, socialname: razao } = company;
    return { id: cnpj, cnpj, razao, matrizEndereco: { cep: '01310100', numero: '1000', complemento: 'Loja 2' } };
  });
}
