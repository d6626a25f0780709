import { Injectable } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { BACKGROUND, type CallOptions } from '@core/api-types';
import { CustomerRecord } from '@core/customer-record';
import type { AccountCard } from '@core/user-info';
import { Storage } from '@native/storage';

/** The account's cards in the stored customer record, which never holds a full card number or a PIN. */
@Injectable({ providedIn: 'root' })
export class AccountCards {
  private changes = 0;

  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly customerRecord: CustomerRecord,
    private readonly storage: Storage,
  ) {}

  /** The customer's latest card of the given origin. */
  async find(origin: AccountCard['cardOrigin']): Promise<AccountCard | undefined> {
    const user = await this.storage.get('general:data:user_info');
    return user?.cards?.findLast(({ cardOrigin }) => cardOrigin === origin);
  }

  /** Stores a card's new status, adding the card if it is new. Without a status, the card is removed. */
  storeStatus({ id, cardOrigin, lastFourDigits }: Omit<AccountCard, 'status'>, status?: string) {
    this.changes++;
    this.customerRecord.change(({ cards }) => {
      const others = cards?.filter((card) => card.id !== id) ?? [];
      return { cards: status ? [...others, { id, cardOrigin, status, lastFourDigits }] : others };
    });
  }

  /** Reloads the customer record from the server. If the request fails, the stored record stays as it is. */
  async reload(options: CallOptions = BACKGROUND) {
    const { changes } = this;
    const user = await this.storage.get('general:data:user_info');
    if (!user) return;
    const result = await this.apiCtrl.c('userdata:GetUserById', { userID: user.id }, options);
    // A response requested before the latest change would undo that change.
    if (result.status === 'success' && changes === this.changes) this.customerRecord.change(result.data);
  }
}
