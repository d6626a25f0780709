import { Injectable } from '@angular/core';
import type { ApiResult } from '@core/api-types';
import type { CardStatusRequest } from '@core/endpoints/userdata/cards';
import type { AccountCard } from '@core/user-info';
import { NavCtrl, type PageRef } from '@kit/nav-ctrl';
import { PasswordCheck } from '@kit/password/password-check';
import { AccountCards } from './account-cards';

/** What the customer has typed to change a card. */
export interface TypedCard {
  /** Its last ones, where the page asks for them. */
  lastDigits?: string;
  /** The account's. */
  password: string;
}

interface Change {
  card: Omit<AccountCard, 'status'>;
  /** What becomes of the card; nothing when it is deleted. */
  status?: 'active' | 'blocked';
  typed: TypedCard;
  /** Asks the server about the password first. */
  check?: 'all';
  send: (request: CardStatusRequest) => Promise<ApiResult>;
  next: PageRef;
  /** Twice it does no more than once: a stolen card, say, is blocked without a question about an earlier try. */
  isHarmless?: boolean;
  /** How many pages leave with the success: the form, and what still shows the card as it was. */
  drop?: number;
}

/** Changes a card, once. Wherever its status shows, the new one does so at once. */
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
    this.accountCards.mark(card, status);
    await this.navCtrl.pushAndDrop(step.next, undefined, drop);
  }

  /** The pages that list cards ask the server for them; a deleted one's own page would still show it. */
  private async look(isDeletion: boolean) {
    if (isDeletion) await this.navCtrl.dropBelow(1);
    await this.navCtrl.pop();
  }
}
