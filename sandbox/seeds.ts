import type { Customer, Permission, User } from './state.ts';

/** What all seeded customers have in common. */
export const COMMON = {
  password: '135790',
  birthdate: '1990-05-10',
  mothersname: 'Maria da Silva',
  secretquestion: 'Qual era a cor do seu primeiro carro',
  securityAnswer: 'azul',
};

export interface Seed {
  name: string;
  cpf: string;
  /** What can be tried as this customer. */
  use: string;
  account?: Partial<Customer>;
  user?: Partial<User>;
  /** Cents. */
  money?: number;
  cashback?: number;
  pixKeys?: ('CPF' | 'CNPJ' | 'EMAIL')[];
  /** Years. Only set where the age matters. */
  age?: number;
  /** First name of the adult responsible for a minor. */
  responsible?: string;
  /** First name of the adult whom a minor has asked to be responsible, and who has not answered yet. */
  asks?: string;
  hasOtherPhone?: boolean;
  /** A company, and the users that it has invited. */
  company?: {
    cnpj: string;
    name: string;
    invited?: (Pick<Seed, 'name' | 'cpf' | 'use' | 'user'> & { may?: Permission[] })[];
  };
}

const waiting = { status: 'WatingApproved', hasGeneratedCashIn: false } as const;
const noDocuments: Partial<Customer> = { documentback: null, openStages: ['Documents', 'FinancialInfo'] };
const refused: Partial<Customer> = {
  ...waiting,
  status: 'refused',
  refusedReason: 'A foto do documento está ilegível.',
  openStages: ['Documents'],
};
const nothingSetUp = { hasGeneratedCashIn: false, confirmedcellphone: false, confirmedemail: false };

/** By edition. The CPFs and CNPJs are made up, with valid check digits. */
export const SEEDS: Record<string, Seed[]> = {
  orvane: [
    {
      name: 'Ana Ribeiro Campos',
      cpf: '11111100187',
      use: 'money, cashback, a card in use, Pix keys, notifications, insurances, benefits',
      money: 8_540_75,
      cashback: 125_30,
      pixKeys: ['CPF', 'EMAIL'],
    },
    { name: 'Bruno Teixeira Lima', cpf: '11111100268', use: 'no money, no Pix key' },
    {
      name: 'Carla Moreira Dias',
      cpf: '11111100349',
      use: 'receives money; a card to activate; soft token on another phone',
      money: 310_00,
      pixKeys: ['CPF'],
      hasOtherPhone: true,
    },
    { name: 'Davi Nunes Prado', cpf: '11111100420', use: 'new terms of use, a banner, a blocked card', money: 50_00 },
    {
      name: 'Elisa Barros Leal',
      cpf: '11111100500',
      use: 'documents never sent',
      account: { ...waiting, ...noDocuments },
    },
    { name: 'Fábio Castro Neves', cpf: '11111100691', use: 'documents under review', account: waiting },
    {
      name: 'Gisele Rocha Pinto',
      cpf: '11111100772',
      use: 'documents refused',
      account: refused,
    },
    {
      name: 'Hugo Farias Melo',
      cpf: '11111100853',
      use: 'documents refused, account locked',
      account: { ...refused, status: 'locked' },
    },
    {
      name: 'Iara Duarte Reis',
      cpf: '11111100934',
      use: 'documents just approved; money to ask for a card',
      account: { firstToken: true },
      money: 150_00,
    },
    { name: 'João Vieira Sales', cpf: '11111101078', use: 'first sign-in', user: { hasSignedIn: false } },
    {
      name: 'Karina Lopes Brito',
      cpf: '11111101159',
      use: 'minor; waits for Ana to answer for her',
      age: 15,
      asks: 'Ana',
    },
    { name: 'Lucas Campos Brito', cpf: '11111101230', use: 'minor; Ana answers for him', age: 15, responsible: 'Ana' },
    {
      name: 'Marina Campos Brito',
      cpf: '11111101310',
      use: 'came of age; may become the holder',
      age: 18,
      responsible: 'Ana',
    },
    {
      name: 'Nina Freitas Amaral',
      cpf: '11111101400',
      use: 'nothing set up: Opções > Status da Conta; activation',
      account: nothingSetUp,
    },
    {
      name: 'Otávio Guedes Luz',
      cpf: '11111101582',
      use: 'signed in without documents: payments stay closed',
      account: { ...nothingSetUp, ...noDocuments },
    },
    { name: 'Quésia Lemos Faro', cpf: '11111103100', use: 'merchant, with sales to approve', money: 750_00 },
    { name: 'Xavier Pontes Lira', cpf: '11111103283', use: 'buys at shops', money: 980_00, cashback: 60_00 },
  ],
  'orvane-pj': [
    {
      name: 'Paulo Aguiar Serra',
      cpf: '11111101663',
      use: 'holder of Padaria Aurora: money, cashback, Pix key, payrolls',
      money: 42_300_00,
      cashback: 250_00,
      pixKeys: ['CNPJ'],
      company: {
        cnpj: '99999991000125',
        name: 'Padaria Aurora Ltda',
        invited: [
          {
            name: 'Renata Sousa Gil',
            cpf: '11111101744',
            use: 'may pay and transfer for Padaria Aurora',
            may: ['ted', 'payment', 'pix-transfer'],
          },
          {
            name: 'Sérgio Matos Paz',
            cpf: '11111101825',
            use: 'may only ask for it',
            may: ['ask-for-ted', 'ask-for-payment', 'ask-for-pix-transfer'],
          },
          {
            name: 'Vitória Lins Pena',
            cpf: '11111102716',
            use: 'may transfer for Padaria Aurora, and ask for Pix',
            may: ['ted', 'ask-for-pix-transfer'],
          },
          {
            name: 'Tânia Rios Cruz',
            cpf: '11111101906',
            use: 'just invited: has to choose a password',
            user: { isProvisional: true, hasSignedIn: false, secretquestion: null, securityAnswer: null },
          },
        ],
      },
    },
    {
      name: 'Ulisses Maia Brandão',
      cpf: '11111102040',
      use: 'holder of Oficina Boreal: receives money; a card in use',
      money: 900_00,
      pixKeys: ['CNPJ'],
      company: { cnpj: '99999992000170', name: 'Oficina Boreal Ltda' },
    },
  ],
  pellanor: [
    {
      name: 'Vera Assis Couto',
      cpf: '11111102120',
      use: 'buys at shops: money, cashback; a card in use',
      money: 1_200_00,
      cashback: 80_00,
      pixKeys: ['CPF'],
    },
    {
      name: 'Wagner Pires Rosa',
      cpf: '11111102201',
      use: 'merchant, with sales to approve; 10% cashback',
      money: 600_00,
      pixKeys: ['CPF'],
    },
    { name: 'Yasmin Vidal Porto', cpf: '11111103364', use: 'merchant whose cashback rule has ended', money: 90_00 },
  ],
};
