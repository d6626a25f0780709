import { Injectable } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { BACKGROUND, type CallOptions } from '@core/api-types';
import { CustomerRecord } from '@core/customer-record';
import type { AccountCard } from '@core/user-info';
import { Storage } from '@native/storage';

/** The account's cards, as the stored customer record has them: what they are called, never a whole number or a PIN. */
@Injectable({ providedIn: 'root' })
export class AccountCards {
  private changes = 0;

  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly customerRecord: CustomerRecord,
    private readonly storage: Storage,
  ) {}

  /** The customer's latest card of an origin. */
  async find(origin: AccountCard['cardOrigin']): Promise<AccountCard | undefined> {
    const user = await this.storage.get('general:data:user_info');
    return user?.cards?.findLast(({ cardOrigin }) => cardOrigin === origin);
  }

  /** Notes what has just become of a card, also of a new one; without a status it is gone. */
  mark({ id, cardOrigin, lastFourDigits }: Omit<AccountCard, 'status'>, status?: string) {
    this.changes++;
    this.customerRecord.change(({ cards }) => {
      const others = cards?.filter((card) => card.id !== id) ?? [];
      return { cards: status ? [...others, { id, cardOrigin, status, lastFourDigits }] : others };
    });
  }

  /** Asks the server for the customer's record; while it does not answer, the stored one stays. */
  async reload(options: CallOptions = BACKGROUND) {
    const { changes } = this;
    const user = await this.storage.get('general:data:user_info');
    if (!user) return;
    const result = await this.apiCtrl.c('userdata:GetUserById', { userID: user.id }, options);
    // An answer from before the latest change would undo it.
    if (result.status === 'success' && changes === this.changes) this.customerRecord.change(result.data);
  }
}
