import { Injectable } from '@angular/core';
import type { ApiResult } from '@core/api-types';
import type { CardStatusRequest } from '@core/endpoints/userdata/cards';
import type { AccountCard } from '@core/user-info';
import { NavCtrl, type PageRef } from '@kit/nav-ctrl';
import { PasswordCheck } from '@kit/password/password-check';
import { AccountCards } from './account-cards';

/** What the customer has typed to change a card. */
export interface TypedCard {
  /** The card's last digits, on pages that ask for them. */
  lastDigits?: string;
  /** The account's password, not the card's PIN. */
  password: string;
}

interface Change {
  card: Omit<AccountCard, 'status'>;
  /** The card's new status; omitted when the card is deleted. */
  status?: 'active' | 'blocked';
  typed: TypedCard;
  /** Has the server verify the password before the change is sent. */
  check?: 'all';
  send: (request: CardStatusRequest) => Promise<ApiResult>;
  next: PageRef;
  /** Safe to repeat, so no alert asks about an earlier attempt: a stolen card is blocked without delay. */
  isHarmless?: boolean;
  /** How many pages to close on success: the form, and those below it that show outdated card data. */
  drop?: number;
}

/** Sends a card change only once, and stores the new status so that every page shows it immediately. */
@Injectable({ providedIn: 'root' })
export class CardChange {
  constructor(
    private readonly accountCards: AccountCards,
    private readonly navCtrl: NavCtrl,
    private readonly passwordCheck: PasswordCheck,
  ) {}

  async send(page: object, { card, typed, status, send, drop = 1, ...step }: Change) {
    const { password, lastDigits = card.lastFourDigits } = typed;
    const isDone = await this.passwordCheck.send(page, {
      ...step,
      password,
      send: () => send({ password, cardId: card.id, last4Digits: lastDigits }),
      name: `card ${card.id} ${status ?? 'deleted'}`,
      proof: { where: 'a situação do cartão', label: 'Ver cartão', open: () => this.look(!status) },
    });
    if (!isDone) return;
    this.accountCards.storeStatus(card, status);
    await this.navCtrl.pushAndDrop(step.next, undefined, drop);
  }

  /** Goes back to a page that reloads the cards, skipping the page of a card that may have been deleted. */
  private async look(isDeletion: boolean) {
    if (isDeletion) await this.navCtrl.dropBelow(1);
    await this.navCtrl.pop();
  }
}
