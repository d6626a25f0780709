import { randomUUID } from 'node:crypto';
import { DAY, localDay } from '../../dates.ts';
import { digitableLine } from '../../digitable-line.ts';
import { nameOf } from '../../ledger.ts';
import { who, type State } from '../../state.ts';
import { payBoleto, type Boleto } from './boleto.ts';

/** Boletos of the last months, by the issuer's first name; amounts in cents. Those without a payer are deposits. */
const PAST: {
  from: string;
  daysAgo: number;
  amount: number;
  payer?: [name: string, document: string];
  paidAfter?: number;
  isClearing?: boolean;
}[] = [
  { from: 'Ana', daysAgo: 82, amount: 320_00, payer: ['Mercearia Cometa Ltda', '99999993000114'], paidAfter: 6 },
  { from: 'Ana', daysAgo: 61, amount: 500_00, paidAfter: 1 },
  { from: 'Ana', daysAgo: 40, amount: 145_90, payer: ['Carla Moreira Dias', '11111100349'] },
  { from: 'Ana', daysAgo: 26, amount: 1_250_00, payer: ['Mercearia Cometa Ltda', '99999993000114'], paidAfter: 4 },
  { from: 'Ana', daysAgo: 6, amount: 870_00, payer: ['Mercearia Cometa Ltda', '99999993000114'], isClearing: true },
  { from: 'Ana', daysAgo: 3, amount: 96_50, payer: ['Carla Moreira Dias', '11111100349'] },
  { from: 'Paulo', daysAgo: 70, amount: 2_300_00, payer: ['Oficina Boreal Ltda', '99999992000170'], paidAfter: 9 },
  { from: 'Paulo', daysAgo: 33, amount: 1_780_00, payer: ['Oficina Boreal Ltda', '99999992000170'] },
  { from: 'Paulo', daysAgo: 8, amount: 2_450_00, payer: ['Oficina Boreal Ltda', '99999992000170'], paidAfter: 5 },
];

/** The total that a customer has received from these boletos, in cents. */
export const netOfBoletos = (firstName: string) =>
  PAST.reduce((sum, { from, amount, paidAfter }) => (from === firstName && paidAfter ? sum + amount : sum), 0);

export function seedBoletos(state: State) {
  for (const { from, daysAgo, amount, payer, paidAfter, isClearing } of PAST) {
    const { customer: owner } = who(state, from);
    const issuedAt = state.now() - daysAgo * DAY;
    const dueDate = localDay(issuedAt + 10 * DAY);
    const [name, document] = payer ?? [nameOf(owner), owner.cnpj ?? owner.cpf];
    const boleto: Boleto = {
      id: randomUUID(),
      owner,
      type: payer ? 'billing' : 'deposit',
      status: isClearing ? 'in compensation' : 'pending',
      issuedAt,
      dueDate,
      amount,
      payer: name,
      payerDocument: document,
      digitableLine: digitableLine({ dueDate, amount }),
    };
    state.boletos.push(boleto);
    if (paidAfter) payBoleto({ ...state, now: () => issuedAt + paidAfter * DAY }, boleto);
  }
}
