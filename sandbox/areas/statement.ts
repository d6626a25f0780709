import { isIn, localDay, type Period } from '../dates.ts';
import { documentUrl } from '../document.ts';
import { period } from '../fields.ts';
import { formatMoney, nameOf, toReais, type Movement, type Purse } from '../ledger.ts';
import type { On } from '../operation.ts';
import { maskDocument, partyOf } from './pix/directory.ts';
import type { Customer, State } from '../state.ts';

/** The history of the account, of its cashback, and of its Pix. */
export function statement(on: On) {
  on('GET statement/account', { query: period }, ({ state, customer, query }) => ({
    transactions: rows(state, customer, 'account', query),
  }));
  on('GET statement/account/cashback', { query: period }, ({ state, customer, query }) => ({
    transactions: rows(state, customer, 'cashback', query),
  }));

  on('GET statement/export-bank-statement', { query: period }, ({ state, customer, query }) => {
    const lines = movementsOf(state, customer, 'account', query).map(
      ({ at, amount, balance, ...movement }) =>
        `${localDay(at)}   ${formatMoney(amount)}   ${titleOf(movement)}   ${formatMoney(balance)}`,
    );
    return { urlPdf: documentUrl(`Extrato de ${nameOf(customer)}`, `${query.startDate} a ${query.endDate}`, ...lines) };
  });

  on('GET statement/account/pix', { query: period }, ({ state, customer, query }) => ({
    transactions: state.pixTransfers
      .filter(({ from, to, at }) => [from, to].includes(customer) && isIn(query, at))
      .map(({ id, at, amount, from, to }) => {
        const isSent = from === customer;
        // Only the other party is named.
        const { name, institution, document } = partyOf(state, isSent ? to : from);
        const other = [name, institution.name, maskDocument(document)];
        const [receiver, payer] = isSent ? [other, ['', '', '']] : [['', '', ''], other];
        return {
          id,
          date: new Date(at).toISOString(),
          amount: toReais(amount),
          pix_transaction_type: isSent ? 'debit' : 'credit',
          receiver_name: receiver[0],
          receiver_bank_name: receiver[1],
          receiver_document: receiver[2],
          payer_name: payer[0],
          payer_bank_name: payer[1],
          payer_document: payer[2],
        };
      }),
  }));
}

const movementsOf = (state: State, customer: Customer, purse: Purse, period: Period) =>
  state.movements.filter(
    (movement) => movement.customer === customer && movement.purse === purse && isIn(period, movement.at),
  );

/** The app recognises a Pix by the word "Pix" in the title. */
const titleOf = ({ kind, isFee, correspondentName }: Pick<Movement, 'kind' | 'isFee' | 'correspondentName'>) =>
  kind === 'pix-transfer' && !isFee ? `Pix - ${correspondentName}` : correspondentName;

function rows(state: State, customer: Customer, purse: Purse, period: Period) {
  // Latest first. The app keeps this order for movements of the same moment, such as a redemption and its fee.
  const movements = movementsOf(state, customer, purse, period).reverse();
  return movements.flatMap((movement, index) => {
    const { id, at, amount, balance, kind, isFee } = movement;
    const row = {
      id,
      date: new Date(at).toISOString(),
      amount: toReais(Math.abs(amount)),
      correspondentName: titleOf(movement),
      walletMovementType: amount < 0 ? 'transfer to wallet' : 'transfer from wallet',
      balance: toReais(balance),
      groupedId: isFee ? 2 : kind.startsWith('billet-') && amount > 0 ? 1 : null,
    };
    const later = movements[index - 1] as Movement | undefined;
    if (later && localDay(later.at) === localDay(at)) return [row];
    // A day's last movement comes with a row for the closing balance; today's is the balance so far.
    const closing = { correspondentName: 'Saldo final do dia', walletMovementType: 'balance', groupedId: null };
    return [{ ...row, ...closing, id: `${id}-closing`, amount: row.balance }, row];
  });
}
