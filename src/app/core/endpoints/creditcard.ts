import type { ErrorEntry, ErrorList } from '../api-types';
import { Endpoint, withToken } from '../endpoint';

/** A card of another bank, from which the customer adds money to the account. */
export interface CreditCard {
  id: string;
  /** "pending" until the customer has confirmed the card, then "active". Other values exist. */
  status: string;
  /** Ends with the card's last four digits. */
  lastDigits: string;
  /** Whether this is the main card. */
  master: boolean;
  holderName: string;
  cardBrand?: string | null;
  transactionCode: unknown;
}
interface CreditCardRegistration {
  number: string;
  holderName: string;
  /** Two digits. */
  expirationMonth: string;
  /** Four digits. */
  expirationYear: string;
  securityCode: string;
  master: boolean;
}

/** The customer whose account receives the money, identified by CPF or CNPJ. */
export interface CashInSplitTarget {
  documentNumber: string;
}
interface CardCashInRequest {
  password: string;
  cardId: string;
  amount: number;
  description: string;
  split?: CashInSplitTarget;
}
export interface CardCashInReceipt {
  /** The amount charged to the card. */
  amount: number;
  tariffValue?: number | null;
  amountToBeCredited?: number | null;
}

export interface SecurityQuestionPair {
  /** The question that the customer has chosen. */
  secretQuestion: string;
  /** A question about the field of the customer's record that `column` names. */
  firstQuestion: string;
  column: string;
}
interface SecurityAnswersRequest {
  answers: { firstAnswer: string; column?: string; secretAnswer: string };
}

const CARD_ERRORS: ErrorList = {
  401: { errorType: 'unauthorized' },
  404: { errorType: 'card_not_found', errorMessage: 'Não encontramos o cartão solicitado.' },
};
const invalidStatus = (errorMessage: string): ErrorEntry => ({ errorType: 'invalid_card_status', errorMessage });

export class CreditcardEndpoint extends Endpoint {
  /** The customer's credit cards, whatever their status. */
  action__GetCreditCardList() {
    return this.send<CreditCard[]>({ path: 'creditcard/list', answer: [{ id: '', lastDigits: '' }] });
  }

  /** The questions that the customer answers before choosing a new security question. */
  action__GetSecurityQuestions() {
    return this.send<{ questions: SecurityQuestionPair }>({
      path: 'creditcard/password/securityquestions',
      answer: { questions: { secretQuestion: '', firstQuestion: '', column: '' } },
    });
  }

  /** E-mails the code that is needed to change the payment card's PIN. */
  action__SendUserEmail() {
    return this.send({ path: 'creditcard/password/sendemail' });
  }

  /** Checks the e-mailed code for changing the PIN. */
  action__TokenChangePinRequest(userCode: string) {
    return this.send({ method: 'POST', path: 'creditcard/password/validatecode', body: { userCode } });
  }

  /** Checks the payment card's current PIN. */
  action__ValidateOldPassword({ last4Digits, oldPin }: { last4Digits: string; oldPin: string }) {
    return this.send({
      method: 'POST',
      path: 'creditcard/password/validatepassword',
      body: { last4Digits, oldPin },
    });
  }

  /** Changes the payment card's PIN. */
  action__ChangePinCardPassword(arg: {
    last4Digits: string;
    password: string;
    passwordConfirm: string;
    passwordOld: string;
  }) {
    const { last4Digits, password, passwordConfirm, passwordOld } = arg;
    return this.send({
      method: 'POST',
      path: 'creditcard/password/changepassword',
      body: { last4Digits, password, passwordConfirm, passwordOld },
    });
  }

  /** Registers a credit card. A small amount is charged to it, which the customer then has to confirm. */
  action__RegisterCreditCard(arg: CreditCardRegistration) {
    return this.send<{ cardId: string }>({
      method: 'POST',
      path: 'creditcard/register',
      answer: { cardId: '' },
      body: (token) => ({ ...arg, token }),
    });
  }

  /** Checks the answers to both security questions. */
  action__AnswerSecurityQuestions(arg: SecurityAnswersRequest) {
    return this.send({
      method: 'POST',
      path: 'creditcard/password/answerquestions',
      body: arg,
      errors: {
        401: { errorType: 'incorrect_answer', errorMessage: 'Informações incorretas. Tente novamente.' },
      },
    });
  }

  /** Adds money to an account from a credit card. */
  action__CreditCardCashIn(arg: CardCashInRequest) {
    return this.send<CardCashInReceipt>({
      method: 'POST',
      path: 'creditcard/cash-in',
      answer: { amount: 0, 'tariffValue?': 0, 'amountToBeCredited?': 0 },
      body: withToken(arg),
      errors: { 401: { errorType: 'wrong_password' } },
    });
  }

  /** Confirms a credit card with the amount that was charged to it. */
  action__ConfirmCreditCard(arg: { cardId: string; value: number }) {
    return this.send({
      method: 'PUT',
      path: 'creditcard/confirm',
      body: withToken(arg),
      errors: {
        ...CARD_ERRORS,
        400: (message) =>
          message === 'Wrong value.' && {
            errorType: 'wrong_value',
            errorMessage:
              'Verifique o extrato do seu cartão de crédito e digite exatamente o valor que foi debitado e estornado.',
          },
        403: {
          errorType: 'forbidden',
          errorMessage: 'Você excedeu ao número de tentativas. Por favor, exclua e registre seu cartão novamente.',
        },
        412: (message) =>
          message === 'Card validation expired.'
            ? { errorType: 'precondition_failed', errorMessage: 'A validação do cartão expirou. ' }
            : invalidStatus('Não é possível confirmar um cartão já aprovado.'),
      },
    });
  }

  /** Makes a credit card the main one. */
  action__SetAsMaster(cardId: string) {
    return this.send({
      method: 'PUT',
      path: 'creditcard/master',
      body: (token) => ({ token, cardId, now: new Date().toISOString() }),
      errors: { ...CARD_ERRORS, 412: invalidStatus('O cartão selecionado já é seu cartão principal.') },
    });
  }

  /** Removes a credit card. */
  action__DeleteCreditCard(arg: { cardId: string }) {
    return this.send({
      method: 'PATCH',
      path: 'creditcard/remove',
      body: withToken(arg),
      errors: {
        ...CARD_ERRORS,
        412: invalidStatus('O cartão selecionado é seu cartão principal e não pode ser excluído.'),
      },
    });
  }
}
