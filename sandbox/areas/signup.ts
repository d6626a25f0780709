import { randomUUID } from 'node:crypto';
import * as z from 'zod';
import { picture } from '../fields.ts';
import type { On } from '../operation.ts';
import { Mistake, Refusal } from '../refusal.ts';
import { PHOTOS, SIGNUP_STAGES, type Customer, type Partner, type SignupStage, type State } from '../state.ts';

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

/** Partners whose code an applicant may name. */
export const AFFILIATES: Record<string, string> = { COMETA: 'Mercearia Cometa Ltda' };

/** Whose account is being opened, or is open and still lacks something. */
function applicant({ customers }: State, partner: Partner, id: string): Customer {
  const found = customers.find((customer) => customer.id === id && customer.partnerId === partner.id);
  if (!found) throw new Refusal(404, 'User not found');
  return found;
}

function complete(customer: Customer, stage: SignupStage) {
  customer.openStages = customer.openStages.filter((open) => open !== stage);
}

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

  on(
    'PATCH signup/user-signup/customer/:id/document-photos',
    {
      auth: 'partner',
      body: z.object({ frontDocumentPhoto: picture, rearDocumentPhoto: picture, selfie: picture }).partial().shape,
    },
    ({ state, partner, params, body }) => {
      if (Object.keys(body).length !== 1) throw new Mistake('body: not one photo');
      const customer = applicant(state, partner, params.id);
      Object.assign(customer.photos, body);
      if (body.rearDocumentPhoto) customer.documentback = 'documentback.jpg';
    },
  );

  on(
    'PUT signup/user-signup/validate-documents/:id',
    {
      auth: 'partner',
      body: { localization: z.string().regex(/^-?\d+(\.\d+)?,-?\d+(\.\d+)?$/), onboardingVersion: z.literal(1) },
    },
    ({ state, partner, params }) => {
      const customer = applicant(state, partner, params.id);
      if (PHOTOS.some((photo) => !customer.photos[photo])) throw new Refusal(422, 'Missing photo');
      complete(customer, 'Documents');
      // From here on people look at them.
      if (customer.status === 'refused') Object.assign(customer, { status: 'WatingApproved', refusedReason: null });
    },
  );

  on('GET userdata/adhesion-validation-process-deadline', { auth: 'partner' }, () => ({
    quantity: 2,
    unit: 'dias úteis',
  }));

  on('GET userdata/affiliate/:code', { auth: 'partner' }, ({ params }) => {
    const name = AFFILIATES[params.code];
    if (!name) throw new Refusal(404, 'Affiliate not found');
    return { affiliate: { name } };
  });

  on(
    'PATCH signup/user-signup/:id/complementary-data',
    {
      auth: 'partner',
      body: {
        data: z.strictObject({
          type: z.literal('UserSignup'),
          attributes: z.strictObject({
            incomeBracket: z.string().min(1).optional(),
            ocupation: z.enum(OCCUPATIONS.map(([code]) => code)).optional(),
            affiliate: z.string().min(1).max(40).optional(),
          }),
        }),
      },
    },
    ({ state, partner, params, body }) => {
      const customer = applicant(state, partner, params.id);
      customer.complementaryData = body.data.attributes;
      complete(customer, 'FinancialInfo');
      return {};
    },
  );

  on('POST userdata/dependency-request/:customerId/:cpf', { auth: 'partner' }, ({ state, partner, params }) => {
    const dependent = applicant(state, partner, params.customerId);
    const adult = state.customers.find(({ cpf, partnerId }) => cpf === params.cpf && partnerId === partner.id);
    if (!adult) throw new Refusal(404, 'Customer not found');
    // Who asks again because the answer was lost asks once.
    if (!state.dependencyRequests.some((request) => request.dependent === dependent && request.adult === adult)) {
      state.dependencyRequests.push({ id: randomUUID(), dependent, adult });
    }
    return {};
  });
}
