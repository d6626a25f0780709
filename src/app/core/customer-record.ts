import { Injectable } from '@angular/core';
import { Storage } from '@native/storage';
import type { UserInfo } from './user-info';

/** What the app keeps of the signed-in customer. */
@Injectable({ providedIn: 'root' })
export class CustomerRecord {
  constructor(private readonly storage: Storage) {}

  /**
   * Writes what is new, or the whole record that the server has given, with its `id`: that of another customer, who has
   * signed out since, changes nothing. The `cpf` stays the one typed at sign-in; the server's is the account holder's.
   * A function makes what is new from what there is.
   */
  change(news: Partial<UserInfo> | ((user: UserInfo) => Partial<UserInfo>)) {
    this.storage.change('general:data:user_info', (user) => {
      const patch = typeof news === 'function' ? news(user) : news;
      return patch.id && patch.id !== user.id ? user : { ...user, ...patch, cpf: user.cpf };
    });
  }
}
