import { Injectable } from '@angular/core';
import type { ApiFailure } from '@core/api-types';
import { Storage } from '@native/storage';
import { Busy } from './busy';
import { SavedSignup } from './signup-draft';

/** How a page of the signup learns whose it is. */
export interface SignupParams {
  /** The applicant's id, which stays the customer's. */
  userID?: string;
  /** A signup that was left goes on; the phone has kept its id. */
  isContinuing?: boolean;
}

interface Stage<T> {
  /** Calls the server with the applicant's id in the options. */
  send: (options: { params: { userID: string } }) => Promise<T | ApiFailure>;
  /** Opens the next page; the answer to the first stage names the applicant. */
  next: (userID: string, answer: T) => unknown;
}

/** What the pages of the signup have in common. */
@Injectable({ providedIn: 'root' })
export class SignupStep {
  constructor(
    private readonly busy: Busy,
    private readonly savedSignup: SavedSignup,
    private readonly storage: Storage,
  ) {}

  /**
   * Whose data and photos are sent. A customer who was signed in before on this phone comes last: the applicant may be
   * somebody else. Empty when nobody is known, and then no request leaves the phone.
   */
  async userID({ userID, isContinuing }: SignupParams = {}): Promise<string> {
    if (userID) return userID;
    const known = isContinuing ? await this.savedSignup.get() : await this.storage.get('general:data:user_info');
    return known?.id ?? '';
  }

  /** Sends what a page has gathered, and goes on unless the server refuses it. */
  async save<T extends object>(page: { navParams: () => SignupParams | undefined }, { send, next }: Stage<T>) {
    await this.busy.run(page, async () => {
      const userID = await this.userID(page.navParams());
      const result = await send({ params: { userID } });
      const isRefused = 'status' in result && result.status === 'error';
      if (!isRefused) await next(userID, result as T);
    });
  }
}
