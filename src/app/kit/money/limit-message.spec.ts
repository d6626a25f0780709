import { type LimitRefusal, limitMessage } from './limit-message';

const closing =
  'Para sua segurança a operação não pode ser concluída.Se deseja aumentar o limite favor entrar em contato com o atendimento.';
it.each<[object, string, boolean?]>([
  [
    { transactionType: 'pix-transfer', aboveMaxValue: true, aboveTransactionLimit: true, message: 'Above month limit' },
    'O valor do PIX ultrapassou o limite de movimentação mensal. O número de transferências PIX ultrapassa o limite de transações mensal. ',
  ],
  [
    { transactionType: 'bank-transfer', aboveMaxValue: true, message: 'Month' },
    'O valor da TED ultrapassou o limite de movimentação diária. ',
  ],
  [
    { transactionType: 'cashback-redemption', aboveMaxValue: true, message: null },
    'O valor do resgate de cashback ultrapassou o limite de movimentação diária. ',
  ],
  [
    { transactionType: 'unheard-of', aboveTransactionLimit: true },
    'O número de operações deste tipo ultrapassa o limite de transações diária. Gostaria de agendar a transação para o próximo dia útil?',
    true,
  ],
  [{ transactionType: 'pix-transfer' }, ''],
])('explains the refusal %j', (refusal, reason, schedule) => {
  expect(limitMessage(refusal as LimitRefusal, schedule)).toBe(reason + closing);
});
