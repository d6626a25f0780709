import type { CustomerPlan } from '@core/endpoints/plan';

/** How the labels "… restante:" and "… excedente:" name each kind of transaction. */
const KIND_LABELS: Record<string, string | undefined> = {
  'bill-payment': 'Pagamento de boleto',
  'pix-transfer': 'Transferência de PIX',
  'pix-credit': 'Recebimento de PIX',
  'sms-transfer': 'Transferência SMS',
  'card-buy': 'Compra no Cartão',
  'card-cash-in': 'Cartão de Crédito Cash-in',
  'card-request': 'Requisição de Cartão',
  'card-withdraw': 'Cartão Saque',
  'donation-transfer': 'Transferência do Bem',
  'internal-transfer': 'Transferência Interna (entre contas)',
  'external-transfer': 'Transferência Bancária',
  'ticket-transfer': 'Cupom de Transferência',
  'bank-transfer': 'TED',
};

/** For each kind of transaction in the plan: the monthly allowance, what is left of it, and the excess. */
export function usageOf({ planTransactionType, transactionsCustomer: { transactionCount } }: CustomerPlan) {
  return planTransactionType.map(({ __transactionType__: { name, transactionType }, transactionLimit }) => {
    const made = transactionCount
      .filter((count) => count.transactionType === transactionType)
      .reduce((sum, { transactionRequested }) => sum + transactionRequested, 0);
    const [left, exceeded] = labelsOf(transactionType, name);
    return {
      // The server's name alone is too vague.
      name: name === 'Transferência Interna' ? 'Transferência Interna (entre constas)' : name,
      rows: [
        { label: 'Carência do Plano:', value: count(transactionLimit) },
        { label: left, value: count(Math.max(0, transactionLimit - made)) },
        { label: exceeded, value: made > transactionLimit ? String(made - transactionLimit) : '-' },
      ],
    };
  });
}

const count = (number: number) => number.toLocaleString('pt-BR');

function labelsOf(transactionType: string, name: string): [left: string, exceeded: string] {
  const option = KIND_LABELS[transactionType];
  if (option) return [`${option} restante:`, `${option} excedente:`];
  const several = ['billet-billing', 'billet-deposit'].includes(transactionType) ? 'Boletos' : `${name}s`;
  return [`${several} restantes:`, `${several} excedentes:`];
}
