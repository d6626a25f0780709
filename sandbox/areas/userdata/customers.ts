import * as z from 'zod';
import { checkPassword } from '../../access.ts';
import { publicCard } from '../cards/cards.ts';
import { deliver } from '../../codes.ts';
import { now, sixDigits } from '../../fields.ts';
import { balanceOf, toReais } from '../../ledger.ts';
import type { On } from '../../operation.ts';
import { Refusal } from '../../refusal.ts';
import type { Customer, Partner, Session, State } from '../../state.ts';

/** `inAllPartners` makes no difference: the look-up always finds customers of every partner. */
const query = { inAllPartners: z.literal('true').optional() };

/** Customers' records: their own in full, and of others only what a payer may see. */
export function customers(on: On) {
  on('GET userdata/getCustomerByCpf/:cpf', { query }, ({ state, partner, params }) => {
    if (!/^\d{11}$/.test(params.cpf)) throw new Refusal(400, 'Invalid CPF');
    return lookUp(state, partner, ({ cpf, cnpj }) => !cnpj && cpf === params.cpf);
  });
  on('GET userdata/getCustomerByCnpj/:cnpj', { query }, ({ state, partner, params }) => {
    if (!/^\d{14}$/.test(params.cnpj)) throw new Refusal(400, 'Invalid CNPJ');
    return lookUp(state, partner, ({ cnpj }) => cnpj === params.cnpj);
  });

  on('GET userdata/get-customer/:id', {}, ({ state, customer, user, params }) => {
    if (params.id === customer.id) return ownRecord({ customer, user });
    // An adult may look up a minor who is still opening an account.
    return publicRecord([...state.customers, ...state.signups].find(({ id }) => id === params.id));
  });

  on('GET userdata/validate-same-partner-and-arrangement/:id', {}, ({ state, customer, params }) => {
    const other = state.customers.find(({ id }) => id === params.id);
    if (!other || !mayReceiveCashback(other, customer)) throw new Refusal(406, 'Transaction not allowed');
    return {};
  });

  on(
    'PATCH userdata/update-customer/:id',
    {
      code: true,
      body: {
        confirmationType: z.enum(['email', 'sms', 'both']),
        password: sixDigits,
        newEmail: z.email().optional(),
        newCellphone: z
          .string()
          .regex(/^\d{2}9\d{8}$/)
          .optional(),
        now,
      },
    },
    ({ state, customer, user, params, body }) => {
      if (params.id !== customer.id) throw new Refusal(403, 'Not your own record');
      checkPassword(state, user, body.password);
      const { confirmationType, newEmail = user.email, newCellphone = user.cellphone } = body;
      const others = state.customers.flatMap(({ users }) => users).filter((other) => other !== user);
      if (others.some(({ cellphone }) => cellphone === newCellphone))
        throw new Refusal(409, 'Cellphone already registered');
      // Nobody can follow the message's link here, so the new data apply as soon as it is sent.
      const text = 'Confirme a alteração dos seus dados.';
      if (confirmationType !== 'sms') deliver(state, { channel: 'email', to: user.email, text });
      if (confirmationType !== 'email') deliver(state, { channel: 'sms', to: user.cellphone, text });
      Object.assign(user, { email: newEmail, cellphone: newCellphone });
      return {};
    },
  );

  on('GET userdata/balance', {}, ({ state, customer }) => ({
    balance: toReais(balanceOf(state, customer)),
    cashbackBalance: toReais(balanceOf(state, customer, 'cashback')),
  }));
}

/** Cashback stays with the partner that gave it. */
export const mayReceiveCashback = (receiver: Customer, payer: Customer) =>
  receiver !== payer && receiver.partnerId === payer.partnerId && receiver.arrangementId === payer.arrangementId;

/** Finds a customer of any partner, preferably of this one. */
function lookUp({ customers }: State, partner: Partner, matches: (customer: Customer) => boolean) {
  const found = customers.filter(matches);
  return publicRecord(found.find(({ partnerId }) => partnerId === partner.id) ?? found[0]);
}

function publicRecord(customer: Customer | undefined) {
  if (!customer) throw new Refusal(404, 'Customer not found');
  const { id, fullname, socialname, cpf, cnpj, partnerId, arrangementId, status, walletId } = customer;
  return { id, fullname, socialname, cpf, cnpj, partnerId, arrangementId, status, walletId };
}

function ownRecord({ customer, user }: Session) {
  const { email, cellphone, birthdate, mothersname, gender } = customer.users[0];
  return {
    ...publicRecord(customer),
    ...customer.address,
    email,
    cellphone,
    birthdate,
    mothersname,
    gender,
    refusedReason: customer.refusedReason,
    procedureLogStatus: customer.status === 'WatingApproved' ? 'pending' : 'approved',
    documentback: customer.documentback,
    firstToken: customer.firstToken,
    responsibleId: customer.responsibleId,
    confirmedcellphone: customer.confirmedcellphone,
    confirmedemail: customer.confirmedemail,
    hasGeneratedCashIn: customer.hasGeneratedCashIn,
    profilepicture: customer.profilepicture,
    // These two are the signed-in user's own.
    secretquestion: user.secretquestion,
    hasTwoFactorSecret: !!user.softToken,
    cards: customer.cards.map(publicCard),
  };
}
