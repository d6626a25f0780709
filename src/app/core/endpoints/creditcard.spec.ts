import { CODE, describeArea, NOW } from '../testing/catalogue';
import { recorder, refusal } from '../testing/recorder';

const CARD = {
  number: '4111111111111111',
  holderName: 'ANA SOUZA',
  expirationMonth: '05',
  expirationYear: '2031',
  securityCode: '123',
  master: true,
};
const OLD_PIN = { last4Digits: '1234', oldPin: '1111' };
const NEW_PIN = { last4Digits: '1234', password: '2580', passwordConfirm: '2580', passwordOld: '1111' };
const ANSWERS = { answers: { firstAnswer: 'Maria', column: 'mothersname', secretAnswer: 'azul' } };
const CASH_IN = { password: '135790', cardId: 'card-1', amount: 50.25, description: 'Mercado' };
const NOT_FOUND = 'Não encontramos o cartão solicitado.';

describeArea('creditcard', {
  requests: {
    GetCreditCardList: [undefined, 'GET creditcard/list'],
    GetSecurityQuestions: [undefined, 'GET creditcard/password/securityquestions'],
    SendUserEmail: [undefined, 'GET creditcard/password/sendemail'],
    TokenChangePinRequest: ['012345', 'POST creditcard/password/validatecode', { userCode: '012345' }],
    ValidateOldPassword: [{ ...OLD_PIN, pan: 'x' }, 'POST creditcard/password/validatepassword', OLD_PIN],
    ChangePinCardPassword: [{ ...NEW_PIN, pan: 'x' }, 'POST creditcard/password/changepassword', NEW_PIN],
    RegisterCreditCard: [CARD, 'POST creditcard/register', { ...CARD, token: CODE }],
    AnswerSecurityQuestions: [ANSWERS, 'POST creditcard/password/answerquestions', ANSWERS],
    CreditCardCashIn: [CASH_IN, 'POST creditcard/cash-in', { ...CASH_IN, token: CODE, now: NOW }],
    ConfirmCreditCard: [
      { cardId: 'card-1', value: 1.37 },
      'PUT creditcard/confirm',
      { cardId: 'card-1', value: 1.37, token: CODE, now: NOW },
    ],
    SetAsMaster: ['card-1', 'PUT creditcard/master', { token: CODE, cardId: 'card-1', now: NOW }],
    DeleteCreditCard: [{ cardId: 'card-1' }, 'PATCH creditcard/remove', { cardId: 'card-1', token: CODE, now: NOW }],
  },
  refusals: [
    ['AnswerSecurityQuestions', 401, undefined, 'incorrect_answer', 'Informações incorretas. Tente novamente.'],
    ['CreditCardCashIn', 401, 'Password Invalid. (1)', 'wrong_password', false],
    [
      'ConfirmCreditCard',
      400,
      'Wrong value.',
      'wrong_value',
      'Verifique o extrato do seu cartão de crédito e digite exatamente o valor que foi debitado e estornado.',
    ],
    ['ConfirmCreditCard', 400, 'other', 'bad_request', 'Por favor, verifique os dados informados e tente novamente.'],
    [
      'ConfirmCreditCard',
      403,
      undefined,
      'forbidden',
      'Você excedeu ao número de tentativas. Por favor, exclua e registre seu cartão novamente.',
    ],
    ['ConfirmCreditCard', 404, undefined, 'card_not_found', NOT_FOUND],
    ['ConfirmCreditCard', 412, 'Card validation expired.', 'precondition_failed', 'A validação do cartão expirou. '],
    ['ConfirmCreditCard', 412, 'other', 'invalid_card_status', 'Não é possível confirmar um cartão já aprovado.'],
    ['SetAsMaster', 404, undefined, 'card_not_found', NOT_FOUND],
    ['SetAsMaster', 412, undefined, 'invalid_card_status', 'O cartão selecionado já é seu cartão principal.'],
    ['DeleteCreditCard', 404, undefined, 'card_not_found', NOT_FOUND],
    [
      'DeleteCreditCard',
      412,
      undefined,
      'invalid_card_status',
      'O cartão selecionado é seu cartão principal e não pode ser excluído.',
    ],
  ],
});

it('shows nothing and counts no wrong password when a card operation is unauthorized', async () => {
  const { apiCtrl, toasts, alerts } = recorder(refusal(401, 'Password Invalid. (3)'));
  const card = { cardId: 'card-1' };
  const results = await Promise.all([
    apiCtrl.c('creditcard:SetAsMaster', 'card-1'),
    apiCtrl.c('creditcard:DeleteCreditCard', card),
    apiCtrl.c('creditcard:ConfirmCreditCard', { ...card, value: 1.37 }),
  ]);
  expect(results).toEqual(Array(3).fill({ status: 'error', errorType: 'unauthorized', errorMessage: false }));
  expect([...toasts, ...alerts]).toEqual([]);
});
