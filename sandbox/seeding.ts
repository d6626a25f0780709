import { randomUUID } from 'node:crypto';
import { enrolSoftToken } from './access.ts';
import { newCustomer, newPermissions, newUser } from './accounts.ts';
import type { Contact } from './areas/userdata/contacts.ts';
import { DAY, birthdateAt } from './dates.ts';
import { moveMoney, sortMovements } from './ledger.ts';
import type { Partner } from './partners.ts';
import { netOfBoletos, seedBoletos } from './areas/boleto/seeding.ts';
import { seedCards } from './areas/cards/seeding.ts';
import { seedLife } from './areas/life/seeding.ts';
import { seedBenefits } from './areas/customs/benefits.ts';
import { netOfBills, seedBills } from './areas/payment/seeding.ts';
import { seedPhoneInsurance } from './areas/phone-insurance/seeding.ts';
import { netOfPix, seedPix } from './areas/pix/seeding.ts';
import { netOfSales, seedShops } from './areas/shops/seeding.ts';
import { seedPaymentCodes } from './areas/userdata/payment-codes.ts';
import { netOfReferrals, seedReferrals } from './areas/userdata/referrals.ts';
import { netOfPayrolls, seedPayrolls } from './areas/transfers/payrolls.ts';
import { netOfTransfers, seedTransfers } from './areas/transfers/seeding.ts';
import { COMMON, SEEDS, type Seed } from './seeds.ts';
import { who, type Customer, type Permission, type State, type User } from './state.ts';

/** Fills a new state with the customers of every edition. */
export function seedCustomers(state: State) {
  for (const partner of state.partners) {
    for (const seed of SEEDS[partner.edition]) seedCustomer(state, partner, seed);
  }
  state.institutions = INSTITUTIONS.map(({ seed, ...institution }) => ({
    ...institution,
    id: randomUUID(),
    customer: seedCustomer(state, state.partners[0], seed),
  }));

  seedPayrolls(state);
  seedTransfers(state);
  seedBills(state);
  seedBoletos(state);
  seedPix(state);
  seedPaymentCodes(state);
  seedShops(state);
  seedReferrals(state);
  seedCards(state);
  seedLife(state);
  seedBenefits(state);
  seedPhoneInsurance(state);
  sortMovements(state);

  for (const name of ['Ana', 'Paulo']) {
    who(state, name).customer.contacts = contacts(who(state, 'Carla').customer);
  }

  const { customer: ana } = who(state, 'Ana');
  ana.notifications = notifications(state.now());
  ana.creditCards = [
    {
      id: randomUUID(),
      status: 'active',
      lastDigits: '4321',
      master: true,
      holderName: 'ANA R CAMPOS',
      cardBrand: 'visa',
    },
  ];

  const { customer: davi } = who(state, 'Davi');
  davi.terms.isAccepted = false;
  davi.banners = [
    {
      id: 'boletos',
      title: 'Receba por boleto',
      message: 'Emita uma cobrança em <b>um minuto</b>.',
      link: 'emitir-boleto',
      image: `data:image/svg+xml,${encodeURIComponent(BANNER)}`,
      parameters: { okButton: 'Emitir agora' },
    },
  ];
}

const MEN = 'Bruno Davi Fábio Hugo João Lucas Otávio Paulo Sérgio Ulisses Wagner Yuri'.split(' ');

const INSTITUTIONS = [
  {
    description: 'Reforço escolar para crianças da periferia.',
    foundation: '1998',
    website: 'https://girassol.example',
    seed: {
      name: 'Zilda Ramos Porto',
      cpf: '11111102392',
      company: { cnpj: '99999994000169', name: 'Instituto Girassol' },
    },
  },
  {
    description: 'Cuida de animais abandonados.',
    foundation: '2009',
    website: 'https://patinhas.example',
    seed: {
      name: 'Yuri Telles Braga',
      cpf: '11111102473',
      company: { cnpj: '99999995000103', name: 'Abrigo Patinhas' },
    },
  },
];

const BANNER =
  '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 320 180"><path fill="#d8e6f3" d="M0 0h320v180H0z"/><path ' +
  'stroke="#23415f" stroke-width="8" d="M76 50v80m16-80v80m24-80v80m12-80v80m28-80v80m16-80v80m24-80v80m12-80v80m36-80v80"/></svg>';

const notifications = (now: number) =>
  [
    { walletMovementType: 'pix transfer from wallet', text: 'Você recebeu um Pix de <b>R$ 120,00</b>.', minutes: 12 },
    { walletMovementType: 'pix key register', text: 'Sua chave Pix foi cadastrada.', minutes: 95 },
    { walletMovementType: 'transfer to wallet', text: 'Você transferiu <b>R$ 35,50</b>.', minutes: 3000, read: true },
  ].map(({ minutes, read = false, ...rest }) => ({
    ...rest,
    id: randomUUID(),
    read,
    date: new Date(now - minutes * 60_000).toISOString(),
  }));

/** A person with every field filled in, a company, and a person without a document. */
const contacts = (carla: Customer): Contact[] => [
  {
    id: randomUUID(),
    name: carla.fullname,
    businessName: null,
    description: 'Irmã',
    cpf: carla.cpf,
    birthdate: '1990-05-10',
    email: 'carla@example.com',
    cellphone: '11911100349',
    zipCode: '01310100',
    addressLine1: 'Avenida Paulista',
    addressLine3: '1000',
    neighbourhood: 'Bela Vista',
    city: 'São Paulo',
    state: 'SP',
    pixType: 'document',
    pixKey: carla.cpf,
    bankCode: '341',
    accountType: '0',
    branch: '1234',
    account: '56789',
    accountDigit: '0',
  },
  {
    id: randomUUID(),
    name: null,
    businessName: 'Mercearia Cometa Ltda',
    description: 'Fornecedor',
    cnpj: '99999993000114',
  },
  { id: randomUUID(), name: 'Zeca da Feira', businessName: null, cellphone: '11900001111' },
];

function seedCustomer(state: State, partner: Partner, seed: Omit<Seed, 'use'>): Customer {
  const { company } = seed;
  const customer: Customer = {
    ...newCustomer(partner, seed.cpf, seed.name, company),
    status: 'active',
    documentback: 'documentback.jpg',
    responsibleId: seed.responsible ? who(state, seed.responsible).customer.id : null,
    confirmedcellphone: true,
    confirmedemail: true,
    hasGeneratedCashIn: true,
    address: {
      zipcode: '01310100',
      addressline1: 'Avenida Paulista',
      number: '1000',
      addressline2: 'Conjunto 12',
      neighbourhood: 'Bela Vista',
      city: 'São Paulo',
      state: 'SP',
    },
    openStages: [],
    users: [
      seedUser(state, seed),
      ...(company?.invited ?? []).map((invited) => seedUser(state, invited, invited.may ?? [])),
    ],
    ...seed.account,
  };
  state.customers.push(customer);

  // The opening balance is today's balance without the seeded movements.
  const tenDaysAgo = { ...state, now: () => state.now() - 10 * DAY };
  const outside = { name: 'Saldo inicial' };
  const firstName = seed.name.split(' ')[0];
  if (seed.money) {
    const past = [netOfPix, netOfTransfers, netOfPayrolls, netOfBills, netOfBoletos, netOfSales].map((net) =>
      net(firstName),
    );
    const amount = past.reduce((rest, net) => rest - net, seed.money);
    moveMoney(tenDaysAgo, { kind: 'internal-transfer', amount, from: outside, to: { customer } });
  }
  if (seed.cashback) {
    const to = { customer, purse: 'cashback' as const };
    const amount = seed.cashback - netOfSales(firstName, 'cashback') - netOfReferrals(firstName);
    moveMoney(tenDaysAgo, { kind: 'wallet-to-cashback', amount, from: outside, to });
  }
  if (seed.asks) {
    state.dependencyRequests.push({ id: randomUUID(), dependent: customer, adult: who(state, seed.asks).customer });
  }
  if (seed.hasOtherPhone) enrolSoftToken(customer.users[0], 'another phone');
  for (const type of seed.pixKeys ?? []) {
    const keys = { CPF: seed.cpf, CNPJ: company?.cnpj, EMAIL: customer.users[0].email };
    state.pixKeys.push({
      key: keys[type]!,
      key_type: type,
      created_at: new Date(state.now()).toISOString(),
      owner: customer,
    });
  }
  return customer;
}

function seedUser(state: State, { name, cpf, age, user }: Omit<Seed, 'use'>, may?: Permission[]): User {
  const firstName = name.split(' ')[0];
  const mailbox = firstName.normalize('NFD').replace(/\W/g, '').toLowerCase();
  return {
    ...newUser(cpf, name),
    ...COMMON,
    gender: MEN.includes(firstName) ? 'male' : 'female',
    email: `${mailbox}@example.com`,
    cellphone: `119${cpf.slice(3)}`,
    ...(age && { birthdate: birthdateAt(age, state.now()) }),
    hasSignedIn: true,
    permissions: may ? newPermissions(may) : [],
    ...user,
  };
}
