import { Injectable } from '@angular/core';
import type { ApiResult } from '@core/api-types';
import type { AccountCard } from '@core/user-info';
import { NavCtrl, type PageRef } from '@kit/nav-ctrl';
import { PasswordCheck } from '@kit/password/password-check';
import { AccountCards } from '@kit/session/account-cards';

interface Change {
  card: Omit<AccountCard, 'status'>;
  /** What becomes of the card; nothing when it is deleted. */
  status?: 'active' | 'blocked';
  /** The account's. */
  password: string;
  /** Asks the server about the password first. */
  check?: 'all';
  send: () => Promise<ApiResult>;
  next: PageRef;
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

  async send(page: object, { card, status, drop = 1, ...step }: Change) {
    const isDone = await this.passwordCheck.send(page, {
      ...step,
      name: `card ${card.id} ${status ?? 'deleted'}`,
      // A stolen card is blocked without a question.
      isHarmless: status === 'blocked',
      // The pages that list cards ask the server for their status.
      proof: { where: 'a situação do cartão', label: 'Ver cartão', open: () => this.navCtrl.pop() },
    });
    if (!isDone) return;
    this.accountCards.mark(card, status);
    await this.navCtrl.pushAndDrop(step.next, undefined, drop);
  }
}
