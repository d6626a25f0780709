import { isValidCpf } from '@brazilian-utils/brazilian-utils';
import { randomUUID } from 'node:crypto';
import * as z from 'zod';
import { findUser } from '../access.ts';
import { newCustomer, reviewDocuments } from '../accounts.ts';
import { deliver } from '../codes.ts';
import { ageOf, localDay } from '../dates.ts';
import { cnpj, cpf, picture, sixDigits } from '../fields.ts';
import type { On } from '../operation.ts';
import { Mistake, Refusal } from '../refusal.ts';
import { PHOTOS, SIGNUP_STAGES, type Customer, type Partner, type SignupStage, type State } from '../state.ts';
import { AFFILIATES, reward } from './userdata/referrals.ts';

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
  // A small town has one CEP for all of its streets.
  '37650000': { street: '', neighborhood: '', city: 'Camanducaia', state: 'MG' },
};

/** Companies that are not customers yet. */
const COMPANIES = [
  { cnpj: '99999993000114', socialname: 'Mercearia Cometa Ltda' },
  { cnpj: '99999990000180', socialname: 'Livraria Poente Ltda' },
];

/** People and companies that the partners have registered in advance. */
const PRE_REGISTERED = [
  {
    id: 'pre-registration-1',
    document: '11111102635',
    fullname: 'Olívia Serra Pontes',
    email: 'olivia@example.com',
    cellphone: '11987650001',
    zipcode: '20040002',
    affiliateCode: 'COMETA',
  },
  {
    id: 'pre-registration-2',
    document: '99999990000180',
    fullname: 'Otto Prates Lemos',
    email: 'otto@example.com',
    cellphone: '11987650002',
    zipcode: '30130005',
    affiliateCode: '',
  },
];

/** What can be typed in while opening an account. */
export const NEWCOMERS = [
  ['11111102805', 'a CPF; 11111102988 and 11111103011 are more'],
  [PRE_REGISTERED[0].document, 'a CPF that the partner has announced'],
  [COMPANIES[0].cnpj, 'a CNPJ'],
  [PRE_REGISTERED[1].document, 'a CNPJ that the partner has announced'],
  ['01310100', 'a CEP; 37650000 is one without a street'],
  [Object.keys(AFFILIATES)[0], 'a partner code'],
];

/** Finds an applicant or a customer: the last stages can be completed after the account is open. */
function applicant({ signups, customers }: State, partner: Partner, id: string): Customer {
  const found = [...signups, ...customers].find((customer) => customer.id === id && customer.partnerId === partner.id);
  if (!found) throw new Refusal(404, 'User not found');
  return found;
}

/** Finds an applicant who has not signed in yet. After that, other operations change these data. */
function newcomer(state: State, partner: Partner, id: string): Customer {
  const found = applicant(state, partner, id);
  if (found.users[0].hasSignedIn) throw new Refusal(404, 'User not found');
  return found;
}

const phone = z.string().regex(/^\d{2}9\d{8}$/);
const zipcode = z.string().regex(/^\d{8}$/);
const EDUCATION = [
  'elementary',
  'high',
  'bachelor',
  'graduate',
  'postgraduate',
  'master',
  'doctorate',
  'postdoc',
  'none',
] as const;

/** The wrapper in which the stages send their fields. */
const envelope = <S extends z.ZodRawShape>(attributes: S) => ({
  data: z.strictObject({ type: z.literal('UserSignup'), attributes: z.strictObject(attributes) }),
});

function complete(customer: Customer, stage: SignupStage) {
  customer.openStages = customer.openStages.filter((open) => open !== stage);
}

/** Opening an account, and what its forms look up. */
export function signup(on: On) {
  on('GET signup/user-signup/stage/:document', { auth: 'none' }, ({ state, params }) => {
    const customer = [...state.signups, ...state.customers].find(({ cpf, cnpj }) => (cnpj ?? cpf) === params.document);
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

  on('GET signup/user-signup/verify-cnpj/:cnpj', { auth: 'partner' }, ({ state, partner, params }) => {
    const company = [...state.signups, ...state.customers].find(
      ({ cnpj, partnerId }) => cnpj === params.cnpj && partnerId === partner.id,
    );
    if (!company) throw new Refusal(404, 'CNPJ not found');
    if (company.status !== 'active') throw new Refusal(412, 'CNPJ not approved');
    return { data: { businessName: company.socialname } };
  });

  on('GET userdata/getCustomerRegisteredByApi/:document', { auth: 'partner' }, ({ params }) => {
    const found = PRE_REGISTERED.find(({ document }) => document === params.document);
    if (!found) throw new Refusal(404, 'Customer not found');
    return found;
  });

  on('GET userdata/flow-app-feature', { auth: 'partner' }, ({ partner }) => {
    if (!partner.features.includes('dependents')) throw new Refusal(404, 'Feature not found');
    return {};
  });

  on('GET userdata/checkCustomerByCpf/:cpf', { auth: 'partner' }, ({ state, partner, params }) => {
    if (!isValidCpf(params.cpf)) throw new Refusal(400, 'Invalid CPF');
    const session = findUser(state, partner.id, params);
    if (!session) throw new Refusal(404, 'Customer not found');
    if (ageOf(session.user.birthdate, state.now()) < 18) throw new Refusal(412, 'Customer is under age');
    return {};
  });

  on(
    'POST admin/pj/register',
    {
      auth: 'partner',
      body: {
        user: z.strictObject({ name: z.string().min(1), cpf, email: z.email(), phone }),
        document: cnpj,
        businessName: z.string().min(1),
        cep: zipcode,
        city: z.string().min(1),
        state: z.string().length(2),
        street: z.string().min(1),
        number: z.string().regex(/^\d+$/),
        complement: z.string(),
        contact: phone,
        allowPublish: z.boolean(),
        businessInfoId: cnpj,
        cashiers: z.literal(1),
        affiliatedEntityId: z.literal(1),
        cashierSoftwareId: z.literal(1),
        contracts: z.strictObject({ initialContract: z.tuple([]), currentContract: z.tuple([]) }),
      },
    },
    ({ state, partner, body }) => {
      const isKnown = ({ cnpj }: Customer) => cnpj === body.document;
      if ([...state.signups, ...state.customers].some(isKnown)) throw new Refusal(409, 'Company already registered');
      state.signups.push(
        newCustomer(partner, body.user.cpf, body.user.name, { cnpj: body.document, name: body.businessName }),
      );
      return { statusCode: 201 };
    },
  );

  on(
    'POST signup/user-signup/about-you',
    {
      auth: 'partner',
      body: envelope({
        cpf,
        fullName: z.string().min(1),
        /** Seconds since the epoch. */
        birthday: z.int(),
        gender: z.enum(['male', 'female']),
        militaryNumber: z.string().max(15).nullable(),
        maritalStatus: z.enum(['single', 'married', 'widowed', 'divorced']),
        educationLevel: z.enum(EDUCATION),
        children: z.enum(['0', '1', '2', '3', '4', '5', '5+']),
        isPoliticallyExposed: z.boolean(),
        customerIp: z.ipv4().nullable(),
        cnpj: cnpj.optional(),
        socialName: z.string().min(1).optional(),
        underage: z.literal(true).optional(),
        onboardingVersion: z.literal(1),
      }),
    },
    ({ state, partner, body: { data } }) => {
      const about = data.attributes;
      if (!isValidCpf(about.cpf)) throw new Refusal(400, 'Invalid CPF');
      if (findUser(state, partner.id, about)) throw new Refusal(409, 'User already registered');
      const birthdate = localDay(about.birthday * 1000);
      if (ageOf(birthdate, state.now()) < (about.underage ? 8 : 12)) throw new Refusal(412, 'Under legal age');

      // Reuses the record of an applicant who left before choosing a password, or of a company that has registered.
      const isSame = ({ cpf, cnpj, partnerId }: Customer) =>
        partnerId === partner.id && (about.cnpj ? cnpj === about.cnpj : !cnpj && cpf === about.cpf);
      let customer = state.signups.find(isSame);
      if (!customer) {
        if (about.cnpj) throw new Refusal(404, 'Company not found');
        customer = newCustomer(partner, about.cpf, about.fullName);
        state.signups.push(customer);
      }
      Object.assign(customer.users[0], { cpf: about.cpf, name: about.fullName, birthdate, gender: about.gender });
      complete(customer, 'AboutYou');
      return { data: { id: customer.id } };
    },
  );

  on(
    'PATCH signup/user-signup/:id/contact-info',
    {
      auth: 'partner',
      body: envelope({
        mothersName: z.string().min(1).optional(),
        omitMothersName: z.boolean(),
        email: z.email(),
        cellphone: phone,
      }),
    },
    ({ state, partner, params, body: { data } }) => {
      const customer = newcomer(state, partner, params.id);
      const { mothersName, omitMothersName, email, cellphone } = data.attributes;
      if (omitMothersName !== !mothersName) throw new Mistake("body: the mother's name is there, or it is left out");
      const [user] = customer.users;
      if (user.cpf !== customer.cpf) throw new Refusal(412, 'User not approved for this CNPJ');
      const isTaken = [...state.signups, ...state.customers]
        .filter(({ partnerId, id }) => partnerId === partner.id && id !== customer.id)
        .flatMap(({ users }) => users)
        .some((other) => other.email === email || other.cellphone === cellphone);
      if (isTaken) throw new Refusal(409, 'Email or cellphone already registered');
      Object.assign(user, { mothersname: mothersName ?? null, email, cellphone });
      complete(customer, 'ContactInfo');
      return {};
    },
  );

  on(
    'PATCH signup/user-signup/:id/mailing-info',
    {
      auth: 'partner',
      body: envelope({
        zipCode: zipcode,
        addressLine1: z.string().min(1),
        number: z.string().regex(/^\d+$/),
        addressLine2: z.string().min(1),
        neighbourhood: z.string().min(1),
        city: z.string().min(1),
        state: z.string().length(2),
      }),
    },
    ({ state, partner, params, body: { data } }) => {
      const customer = newcomer(state, partner, params.id);
      const { zipCode, addressLine1, addressLine2, ...rest } = data.attributes;
      customer.address = { ...rest, zipcode: zipCode, addressline1: addressLine1, addressline2: addressLine2 };
      complete(customer, 'MailingInfo');
      return {};
    },
  );

  on(
    'PATCH signup/user-signup/:id/password-info',
    {
      auth: 'partner',
      body: envelope({
        password: sixDigits,
        securityQuestion: z.string().min(1).max(140),
        securityAnswer: z.string().regex(/^\p{L}{3,140}$/u),
      }),
    },
    ({ state, partner, params, body: { data } }) => {
      const customer = newcomer(state, partner, params.id);
      const isEarly = (['AboutYou', 'ContactInfo', 'MailingInfo'] as const).some((stage) =>
        customer.openStages.includes(stage),
      );
      if (isEarly) throw new Refusal(412, 'Previous steps must be completed');
      const [user] = customer.users;
      const { password, securityQuestion, securityAnswer } = data.attributes;
      Object.assign(user, { password, secretquestion: securityQuestion, securityAnswer });
      // An applicant who repeats the request after a lost response is a customer already.
      if (!state.signups.includes(customer)) return {};
      complete(customer, 'Password');
      state.signups = state.signups.filter((other) => other !== customer);
      state.customers.push(customer);
      deliver(state, { channel: 'email', to: user.email, text: `Boas-vindas, ${user.name}!` });
      return {};
    },
  );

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
      if (customer.status === 'refused' || customer.status === 'WatingApproved') reviewDocuments(state, customer);
    },
  );

  on('GET userdata/adhesion-validation-process-deadline', { auth: 'partner' }, () => ({
    quantity: 2,
    unit: 'dias úteis',
  }));

  on(
    'PATCH signup/user-signup/:id/complementary-data',
    {
      auth: 'partner',
      body: envelope({
        incomeBracket: z.string().min(1).optional(),
        ocupation: z.enum(OCCUPATIONS.map(([code]) => code)).optional(),
        affiliate: z.string().min(1).max(40).optional(),
      }),
    },
    ({ state, partner, params, body }) => {
      const customer = applicant(state, partner, params.id);
      customer.complementaryData = body.data.attributes;
      if (customer.openStages.includes('FinancialInfo')) reward(state, customer);
      complete(customer, 'FinancialInfo');
      return {};
    },
  );

  on('POST userdata/dependency-request/:customerId/:cpf', { auth: 'partner' }, ({ state, partner, params }) => {
    const dependent = applicant(state, partner, params.customerId);
    const adult = state.customers.find(({ cpf, partnerId }) => cpf === params.cpf && partnerId === partner.id);
    if (!adult) throw new Refusal(404, 'Customer not found');
    // A request that is repeated after a lost response counts once.
    if (!state.dependencyRequests.some((request) => request.dependent === dependent && request.adult === adult)) {
      state.dependencyRequests.push({ id: randomUUID(), dependent, adult });
    }
    return {};
  });
}
