import type { TransactionLimitError } from '@core/endpoints/userdata';

/** What the server says of a limit; all but the kind may be missing. */
export type LimitRefusal = Partial<TransactionLimitError> & Pick<TransactionLimitError, 'transactionType'>;

/** How a refusal names each kind: one operation, and their number. */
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

/** Why the server's limits refuse a transaction, as the text of an alert. */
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
