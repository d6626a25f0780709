import type { ErrorList } from '../../api-types';
import { Endpoint, withToken } from '../../endpoint';
import { byMessage, WRONG_PASSWORD } from '../../error-mapping';
import { path } from '../../path';

/** The card that the partner offers. Without an `id`, the partner does not offer one yet. */
interface CardProduct {
  id?: string;
}
export interface CardRequest {
  /** Digits. */
  zipcode: string;
  street: string;
  number: string;
  complement?: string;
  district: string;
  city: string;
  state: string;
  holderName: string;
  fees: { requestCard: number; withdraw: number; purchase: number };
  /** The id of the `CardProduct`. */
  productId?: string;
  password: string;
}
/** What the server requires for any change to a card. */
export interface CardStatusRequest {
  cardId: string;
  last4Digits: string;
  /** The account's password. */
  password: string;
}
interface CardActivation extends CardStatusRequest {
  /** The card's new PIN. */
  cardPassword: string;
}
interface CardPinChange {
  cardId: string;
  cardData: { password: string; last4Digits: string; cardPasswordOld: string; cardPassword: string };
}
/** A newly created virtual card, with the data that the server returns only once. */
interface CreatedVirtualCard {
  id: string;
  orbitalCard: {
    embossingName?: string | null;
    /** The full card number. */
    pan: string;
    expirationDate?: string | null;
    status?: string | null;
    securityCode?: string | null;
  };
}

const CARD_ERRORS: ErrorList = {
  400: { errorType: 'bad_request' },
  401: WRONG_PASSWORD,
  404: { errorType: 'card_not_found', errorMessage: 'O cartão informado é inválido.' },
};
const PIN_ERRORS: ErrorList = {
  ...CARD_ERRORS,
  424: { errorType: 'card_activated', errorMessage: 'O cartão informado já foi ativado.' },
};
/** `CARD_ERRORS`, with a text for a card that already has the requested status. */
const statusErrors = (message: string, errorMessage: string): ErrorList => ({
  ...CARD_ERRORS,
  400: byMessage({ [message]: { errorType: 'bad_request', errorMessage } }, { errorType: 'bad_request' }),
});
const BLOCK_ERRORS = statusErrors('Card already blocked.', 'Seu cartão encontra-se bloqueado.');
const UNBLOCK_ERRORS = statusErrors('Card already active.', 'Seu cartão encontra-se ativo.');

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

  /** Activates the card that arrived by post, and sets its PIN. */
  action__ActivateCard(arg: CardActivation) {
    return this.send({ method: 'POST', path: 'userdata/card/active', body: withToken(arg), errors: PIN_ERRORS });
  }

  /** Changes a card's PIN. */
  action__ResetCardPassword({ cardId, cardData }: CardPinChange) {
    const { password, last4Digits, cardPasswordOld, cardPassword } = cardData;
    return this.send({
      method: 'POST',
      path: path`userdata/card/change-pin/${cardId}`,
      body: withToken({ password, last4Digits, cardPasswordOld, cardPassword }),
      errors: PIN_ERRORS,
    });
  }

  /** Blocks the physical card. */
  action__BlockCard(arg: CardStatusRequest) {
    return this.send({ method: 'POST', path: 'userdata/card/block', body: withToken(arg), errors: BLOCK_ERRORS });
  }

  /** Unblocks a physical or virtual card. */
  action__UnblockCard(arg: CardStatusRequest) {
    return this.send({ method: 'POST', path: 'userdata/card/unblock', body: withToken(arg), errors: UNBLOCK_ERRORS });
  }

  /** Creates a virtual card that belongs to one of the account's cards. */
  action__RequestVirtualCard(arg: { cardId?: string; last4Digits?: string }) {
    return this.send<CreatedVirtualCard>({
      method: 'POST',
      path: 'userdata/card/request-virtual-card',
      answer: { id: '', orbitalCard: { pan: '' } },
      body: (token) => ({ ...arg, token }),
    });
  }

  action__BlockVirtualCard(arg: CardStatusRequest) {
    return this.send({
      method: 'POST',
      path: 'userdata/card/block-virtual-card',
      body: withToken(arg),
      errors: BLOCK_ERRORS,
    });
  }

  action__DeleteVirtualCard(arg: CardStatusRequest) {
    return this.send({
      method: 'POST',
      path: 'userdata/card/delete-virtual-card',
      body: withToken(arg),
      errors: BLOCK_ERRORS,
    });
  }
}
