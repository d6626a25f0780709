import type { ErrorList } from '../../api-types';
import { Endpoint, withToken } from '../../endpoint';
import { WRONG_PASSWORD } from '../../error-mapping';
import { path } from '../../path';

/** The card that the partner offers; without `id` there is none yet. */
export interface CardProduct {
  id?: string;
}
export interface CardRequest {
  zipCode: string;
  street: string;
  number: string;
  complement?: string;
  district: string;
  city: string;
  state: string;
  holderName: string;
  fees: { requestCard: number; withdraw: number; purchase: number };
  /** The `CardProduct`. */
  productId: string;
  password: string;
}
export interface CardActivation {
  cardId: string;
  last4Digits: string;
  /** The account's. */
  password: string;
  /** The card's new PIN. */
  cardPassword: string;
}
export interface CardPinChange {
  cardId: string;
  cardData: { password: string; last4Digits: string; cardPasswordOld: string; cardPassword: string };
}

const PIN_ERRORS: ErrorList = {
  400: { errorType: 'bad_request' },
  401: WRONG_PASSWORD,
  404: { errorType: 'card_not_found', errorMessage: 'O cartão informado é inválido.' },
  424: { errorType: 'card_activated', errorMessage: 'O cartão informado já foi ativado.' },
};

/** The account's cards. */
export class CardActions extends Endpoint {
  /** The card that can be requested. */
  action__RequestCardProductInfo() {
    return this.send<CardProduct>({ path: 'userdata/card-product' });
  }

  /** Requests the physical card. */
  action__RequestCard(arg: CardRequest & { lastDigits?: string }) {
    const { lastDigits: _, ...body } = arg;
    return this.send({
      method: 'POST',
      path: 'userdata/request-card',
      body: withToken(body),
      errors: {
        400: { errorType: 'bad_request', errorMessage: 'Não foi possível solicitar o cartão' },
        401: { errorMessage: 'Não foi possivel solicitar o cartão' },
        403: { errorType: 'forbidden', errorMessage: 'Não foi possível solicitar o cartão' },
        404: { errorType: 'not_found', errorMessage: 'Não foi possível carregar o cartão' },
      },
    });
  }

  /** Activates the card that came by post, with a PIN. */
  action__ActivateCard(arg: CardActivation) {
    return this.send({ method: 'POST', path: 'userdata/card/active', body: withToken(arg), errors: PIN_ERRORS });
  }

  /** Gives a card a new PIN. */
  action__ResetCardPassword({ cardId, cardData }: CardPinChange) {
    const { password, last4Digits, cardPasswordOld, cardPassword } = cardData;
    return this.send({
      method: 'POST',
      path: path`userdata/card/change-pin/${cardId}`,
      body: withToken({ password, last4Digits, cardPasswordOld, cardPassword }),
      errors: PIN_ERRORS,
    });
  }
}
