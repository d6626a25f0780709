import type { TransactionLimitError } from '@core/endpoints/userdata';

/** The server's details of an exceeded limit; all but the kind may be missing. */
export type LimitRefusal = Partial<TransactionLimitError> & Pick<TransactionLimitError, 'transactionType'>;

/** How the message names each kind of transaction: a single one, and several. */
const PHRASES = new Map([
  ['bank-transfer', ['da TED', 'de TEDs']],
  ['billet-deposit', ['do boleto de depósito', 'de depósitos por boleto']],
  ['billet-billing', ['do boleto de cobrança', 'de pagamento de contas']],
  ['card-cash-in', ['do cashin por cartão', 'de cashins por cartão']],
  ['sms-transfer', ['da transferência por SMS', 'de transferências por SMS']],
  ['internal-transfer', ['da transação', 'de operações deste tipo']],
  ['pix-transfer', ['do PIX', 'de transferências PIX']],
  ['cashback-payment', ['do pagamento por cashback', 'dos pagamentos por cashback']],
  ['cashback-redemption', ['do resgate de cashback', 'dos resgates de cashback']],
  ['wallet-to-cashback', ['da transferência ao cashback', 'das transferências ao cashback']],
  ['cashback-to-cashback', ['da transferência cashback ao cashback', 'das transferências cashback ao cashback']],
]);

/** The text of an alert about a transaction that exceeds the customer's limits. */
export function limitMessage(
  { transactionType, aboveMaxValue, aboveTransactionLimit, message }: LimitRefusal,
  schedule = false,
): string {
  const [operation, operations] = PHRASES.get(transactionType) ?? ['da transação', 'de operações deste tipo'];
  const period = message?.includes('month') ? 'mensal' : 'diária';
  return [
    aboveMaxValue && `O valor ${operation} ultrapassou o limite de movimentação ${period}. `,
    aboveTransactionLimit && `O número ${operations} ultrapassa o limite de transações ${period}. `,
    schedule && 'Gostaria de agendar a transação para o próximo dia útil?',
    'Para sua segurança a operação não pode ser concluída.Se deseja aumentar o limite favor entrar em contato com o atendimento.',
  ]
    .filter(Boolean)
    .join('');
}
