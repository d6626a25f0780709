import { Injectable } from '@angular/core';
import { Storage } from '@native/storage';
import type { UserInfo } from './user-info';

/** The app's copy of the signed-in customer's record. */
@Injectable({ providedIn: 'root' })
export class CustomerRecord {
  constructor(private readonly storage: Storage) {}

  /**
   * Merges new values into the record; a function derives them from the current one. A whole record from the server has
   * an `id`, and is ignored if it belongs to another customer, who has signed out since. The `cpf` stays the one typed
   * at sign-in: the server's is the account holder's.
   */
  change(news: Partial<UserInfo> | ((user: UserInfo) => Partial<UserInfo>)) {
    this.storage.change('general:data:user_info', (user) => {
      const patch = typeof news === 'function' ? news(user) : news;
      return patch.id && patch.id !== user.id ? user : { ...user, ...patch, cpf: user.cpf };
    });
  }
}
