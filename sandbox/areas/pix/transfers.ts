import { randomUUID } from 'node:crypto';
import { isDeepStrictEqual } from 'node:util';
import * as z from 'zod';
import { checkMayDecide, checkPassword, needsApproval } from '../../access.ts';
import { documentUrl } from '../../document.ts';
import { amount, decision, now, sixDigits } from '../../fields.ts';
import { formatMoney, toCents, toReais } from '../../ledger.ts';
import type { On } from '../../operation.ts';
import { amountOf } from './br-codes.ts';
import { findKey, maskDocument, partyOf } from './directory.ts';
import { pay, type PixOrder } from './payments.ts';
import { Mistake, Refusal } from '../../refusal.ts';
import type { Customer, State } from '../../state.ts';

const transfer = z.strictObject({
  name: z.string().min(1),
  description: z.string().min(1),
  /** A string for a charge: the app returns the amount as it received it. */
  amount: z.union([
    amount,
    z
      .string()
      .regex(/^\d+\.\d\d$/)
      .transform(Number),
  ]),
  receiverReconciliationIdentifier: z.string().optional(),
  initiationForm: z.enum(['DICT', 'QRES', 'QRDN']),
  receiver: z.strictObject({
    taxId: z.string(),
    taxIdMask: z.string(),
    name: z.string(),
    key: z.string(),
    pspIdentification: z.string(),
    endToEndIdQuery: z.string(),
    account: z.strictObject({ branch: z.string(), accountNumber: z.string(), accountType: z.string() }),
  }),
});

/** Pix transfers, their receipts, and the requests of invited users to the holder. */
export function pixTransfers(on: On) {
  on(
    'POST pix/transfer/v2',
    { body: { now, password: sixDigits, token: sixDigits, transfer } },
    ({ state, partner, customer, user, body }) => {
      const forApproval = needsApproval(state, { partner, user }, body.token, 'pix-transfer');
      checkPassword(state, user, body.password);
      const order = readOrder(state, customer, body.transfer);
      if (forApproval) {
        state.pixRequests.push({ id: randomUUID(), user, order });
        return {
          message:
            'You dont have permission to complete the pix transaction, so the solicitation was saved successfully.',
        };
      }
      const { id, endToEndId } = pay(state, order);
      if (order.key.trouble === 'confirmed later') throw new Refusal(400, 'Confirmaremos seu Pix em Instantes');
      const answer = { id, endToEndId, originalSystemTransactionIdentifier: partyOf(state, customer).institution.name };
      // The response to a payment by code is nested in `data`.
      return body.transfer.initiationForm === 'DICT' ? answer : { data: answer };
    },
  );

  on('GET pix/generate-voucher/:transferId', {}, ({ state, customer, params }) => {
    const found = state.pixTransfers.find(({ id }) => id === params.transferId);
    if (!found || ![found.from, found.to].includes(customer)) throw new Refusal(404, 'Voucher not found');
    const [from, to] = [found.from, found.to].map((side) => partyOf(state, side));
    return {
      url: documentUrl(
        'Comprovante de Pix',
        new Date(found.at).toLocaleString('pt-BR', { timeZone: 'America/Sao_Paulo' }),
        `Valor: ${formatMoney(found.amount)}`,
        `De: ${from.name}, ${maskDocument(from.document)}, ${from.institution.name}`,
        `Para: ${to.name}, ${maskDocument(to.document)}, ${to.institution.name}`,
        `ID da transação: ${found.endToEndId}`,
      ),
    };
  });

  on('GET pix/requests/pix', {}, ({ state, customer }) =>
    state.pixRequests
      .filter(({ order, decision }) => order.payer === customer && !decision)
      .map(({ id, order }) => {
        const { name, document, institution, account } = partyOf(state, order.key.owner);
        return {
          id,
          receiverName: name,
          amount: toReais(order.amount),
          pixKey: order.key.key,
          pspName: institution.name,
          receiverAccountBranch: account.branch,
          receiverAccountNumber: account.accountNumber,
          receiverTaxIdMask: maskDocument(document),
        };
      }),
  );

  on(
    'PUT pix/approval/requests/pix/:requestId',
    { code: true, body: decision },
    ({ state, customer, user, params, body }) => {
      const request = state.pixRequests.find(({ id, order }) => id === params.requestId && order.payer === customer);
      if (!request || request.decision) throw new Refusal(404, 'Request not found');
      checkMayDecide(user, 'pix-transfer');
      if (body.value === 'accepted') pay(state, request.order);
      request.decision = body.value;
      return {};
    },
  );
}

/** Reads an order, which has to match the customer's earlier look-up. */
function readOrder(state: State, customer: Customer, order: z.output<typeof transfer>): PixOrder {
  const { endToEndIdQuery, key: text, ...receiver } = order.receiver;
  const lookUp = state.pixLookUps.get(endToEndIdQuery);
  if (lookUp?.customer !== customer) throw new Mistake('transfer.receiver.endToEndIdQuery is of no look-up');
  const { key, owner, code } = lookUp;
  const { name, document: taxId, institution, account } = partyOf(state, owner);
  const known = { taxId, taxIdMask: maskDocument(taxId), name, pspIdentification: institution.ispb, account };
  const cents = toCents(order.amount);
  const wrong = [
    (text !== key.key || !isDeepStrictEqual(receiver, known)) && 'receiver',
    order.initiationForm !== (code?.initiationForm ?? 'DICT') && 'initiationForm',
    order.receiverReconciliationIdentifier !== code?.reference && 'receiverReconciliationIdentifier',
    code?.amount !== undefined && cents !== code.amount && 'amount',
  ].filter((field) => field !== false);
  if (wrong.length) throw new Mistake(`transfer.${wrong.join(', ')}: not what the look-up gave`);
  // Refused if the key's owner or the charge's amount has changed since the look-up.
  const { charge } = code ?? {};
  if (findKey(state, text) !== key || key.owner !== owner || (charge && amountOf(charge) !== (code?.amount ?? 0))) {
    throw new Refusal(400, 'Não foi possível enviar seu PIX');
  }
  return { payer: customer, key, amount: cents, description: order.description, charge };
}
