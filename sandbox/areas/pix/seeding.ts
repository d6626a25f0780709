import { localDay } from '../../dates.ts';
import { who, type State } from '../../state.ts';
import { chargeCode, staticCode } from './br-codes.ts';
import type { KeyType, Party, PixKey } from './directory.ts';
import { book } from './payments.ts';

const MINUTE = 60_000;
const DAY = 24 * 60 * MINUTE;

const elsewhere = (name: string, document: string): Party => ({
  name,
  document,
  institution: { ispb: '99999911', name: 'Banco Horizonte S.A.' },
  account: { branch: '0420', accountNumber: document.slice(-6), accountType: 'CACC' },
});

/** People with accounts at another bank. */
const OUTSIDERS = {
  Lúcia: elsewhere('Lúcia Prado Sá', '11111102554'),
  Ateliê: elsewhere('Ateliê Maré Alta Ltda', '99999996000158'),
  Mercado: elsewhere('Mercado Boa Safra Ltda', '99999997000100'),
};

/** Keys at another bank, with what can be tried with each. */
export const KEYS_ELSEWHERE: (Pick<PixKey, 'key' | 'trouble'> & { key_type: KeyType; use: string })[] = [
  { key: 'lucia@example.com', key_type: 'EMAIL', use: 'at another bank' },
  { key: '+5511988880000', key_type: 'PHONE', use: 'at another bank; to be moved here' },
  { key: 'consultas@example.com', key_type: 'EMAIL', use: 'too many look-ups', trouble: 'look-ups blocked' },
  { key: 'demora@example.com', key_type: 'EMAIL', use: 'the payment is confirmed later', trouble: 'confirmed later' },
  { key: 'recusa@example.com', key_type: 'EMAIL', use: 'the other bank refuses the payment', trouble: 'refused' },
];

/** Pix of the last days, by first names; amounts in cents. */
const PAST: { minutesAgo: number; from: string; to: string; amount: number; fee?: number; description?: string }[] = [
  { minutesAgo: 11_600, from: 'Ateliê', to: 'Ana', amount: 3_250_00, description: 'Encomenda' },
  { minutesAgo: 9_900, from: 'Ana', to: 'Carla', amount: 150_00, description: 'Presente da mãe' },
  { minutesAgo: 7_300, from: 'Ana', to: 'Mercado', amount: 212_47 },
  { minutesAgo: 5_000, from: 'Vera', to: 'Wagner', amount: 45_00, description: 'Jantar' },
  { minutesAgo: 4_500, from: 'Ulisses', to: 'Paulo', amount: 480_00, description: 'Café da manhã da equipe' },
  { minutesAgo: 4_400, from: 'Paulo', to: 'Mercado', amount: 1_260_00, fee: 99, description: 'Farinha' },
  { minutesAgo: 3_000, from: 'Ana', to: 'Carla', amount: 35_50, description: 'Almoço' },
  { minutesAgo: 12, from: 'Lúcia', to: 'Ana', amount: 120_00, description: 'Ingressos' },
];

/** How these Pix have changed a customer's balance, in cents. */
export const netOfPix = (firstName: string) =>
  PAST.reduce((sum, { from, to, amount, fee = 0 }) => {
    if (to === firstName) return sum + amount;
    return from === firstName ? sum - amount - fee : sum;
  }, 0);

/** Adds keys of other banks, the Pix of the last days, codes to pay, and requests that wait for an answer. */
export function seedPix(state: State) {
  const holder = (name: string) => OUTSIDERS[name as keyof typeof OUTSIDERS] ?? who(state, name).customer;
  for (const { minutesAgo, from, to, description = '-', ...order } of PAST) {
    const then = { ...state, now: () => state.now() - minutesAgo * MINUTE };
    book(then, { ...order, from: holder(from), to: holder(to), description });
  }

  const created_at = new Date(state.now() - 400 * DAY).toISOString();
  for (const { use: _, ...key } of KEYS_ELSEWHERE) state.pixKeys.push({ ...key, created_at, owner: OUTSIDERS.Lúcia });
  const { customer: davi } = who(state, 'Davi');
  state.pixKeys.push({ key: davi.cpf, key_type: 'CPF', created_at, owner: elsewhere(davi.fullname, davi.cpf) });

  const keyOf = (name: string, type: KeyType) => {
    const { customer } = who(state, name);
    return state.pixKeys.find(({ owner, key_type }) => owner === customer && key_type === type)!;
  };
  const twoDaysAgo = state.now() - 2 * DAY;
  keyOf('Ana', 'EMAIL').claim = { by: OUTSIDERS.Lúcia, registeredAt: twoDaysAgo, sentAt: twoDaysAgo };

  const key = keyOf('Carla', 'CPF');
  const late = { key, dueDate: localDay(state.now() - DAY), amount: 120_00, interest: 1_25 };
  state.sampleCodes = [
    { use: 'the payer chooses the amount', text: staticCode(state, key) },
    {
      use: 'R$ 25,00, with a reference',
      text: staticCode(state, key, { amount: 25_00, description: 'Mesa 12', txid: 'MESA12' }),
    },
    { use: 'a charge with interest', text: chargeCode(state, { ...late, information: 'Mensalidade' }).text },
    {
      use: 'a charge with interest and fine, to Ana',
      text: chargeCode(state, {
        ...late,
        fine: 2_40,
        debtor: { name: 'Ana Ribeiro Campos', document: who(state, 'Ana').user.cpf },
      }).text,
    },
  ];

  state.limitRequests.push({
    customer: who(state, 'Carla').customer,
    kind: 'pix-transfer',
    amount: 8_000_00,
    description: 'Reforma',
    at: state.now() - 10 * DAY,
  });
  state.pixRequests.push({
    id: 'request-1',
    user: who(state, 'Sérgio').user,
    order: {
      payer: who(state, 'Paulo').customer,
      key: keyOf('Ulisses', 'CNPJ'),
      amount: 350_00,
      description: 'Conserto do forno',
    },
  });
}
