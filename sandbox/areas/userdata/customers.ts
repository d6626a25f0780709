import { balanceOf, toReais } from '../../ledger.ts';
import type { On } from '../../operation.ts';
import { Refusal } from '../../refusal.ts';
import type { Customer, Session } from '../../state.ts';

/** Customers' records: one's own in full, of others what a payer gets to see. */
export function customers(on: On) {
  on('GET userdata/getCustomerByCpf/:cpf', {}, ({ state, partner, params }) => {
    if (!/^\d{11}$/.test(params.cpf)) throw new Refusal(400, 'Invalid CPF');
    return lookup(
      state.customers.find((other) => isPartner(other, partner.id) && !other.cnpj && other.cpf === params.cpf),
    );
  });

  on('GET userdata/getCustomerByCnpj/:cnpj', {}, ({ state, partner, params }) => {
    if (!/^\d{14}$/.test(params.cnpj)) throw new Refusal(400, 'Invalid CNPJ');
    return lookup(state.customers.find((other) => isPartner(other, partner.id) && other.cnpj === params.cnpj));
  });

  on('GET userdata/get-customer/:id', {}, ({ state, customer, user, params }) => {
    if (params.id === customer.id) return ownRecord({ customer, user });
    return lookup(state.customers.find(({ id }) => id === params.id));
  });

  on('GET userdata/balance', {}, ({ state, customer }) => ({
    balance: toReais(balanceOf(state, customer)),
    cashbackBalance: toReais(balanceOf(state, customer, 'cashback')),
  }));
}

const isPartner = (customer: Customer, partnerId: string) => customer.partnerId === partnerId;

function lookup(customer: Customer | undefined) {
  if (!customer) throw new Refusal(404, 'Customer not found');
  const { id, fullname, socialname, cpf, cnpj, partnerId, arrangementId, status, walletId } = customer;
  return { id, fullname, socialname, cpf, cnpj, partnerId, arrangementId, status, walletId };
}

function ownRecord({ customer, user }: Session) {
  const { email, cellphone, birthdate, mothersname } = customer.users[0];
  return {
    ...lookup(customer),
    ...customer.address,
    email,
    cellphone,
    birthdate,
    mothersname,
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
    cards: [],
  };
}
