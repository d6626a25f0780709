import { limitMessage } from './limit-message';

const closing =
  'Para sua segurança a operação não pode ser concluída.Se deseja aumentar o limite favor entrar em contato com o atendimento.';
it.each<[Parameters<typeof limitMessage>, string]>([
  [
    ['pix-transfer', true, true, false, 'Above month limit'],
    'O valor do PIX ultrapassou o limite de movimentação mensal. O número de transferências PIX ultrapassa o limite de transações mensal. ',
  ],
  [['bank-transfer', true, false, false, 'Month'], 'O valor da TED ultrapassou o limite de movimentação diária. '],
  [
    ['cashback-redemption', true, false, false, null],
    'O valor do resgate de cashback ultrapassou o limite de movimentação diária. ',
  ],
  [
    ['unheard-of', false, true, true],
    'O número de operações deste tipo ultrapassa o limite de transações diária. Gostaria de agendar a transação para o próximo dia útil?',
  ],
  [['pix-transfer', false, false], ''],
])('words the refusal of %j', (refusal, reason) => {
  expect(limitMessage(...refusal)).toBe(reason + closing);
});
