import { Injectable } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { BACKGROUND } from '@core/api-types';
import type { InvitedUser } from '@core/endpoints/userdata';
import { EnvCtrl } from '@core/env-ctrl';
import { Events } from '@core/events';
import type { UserInfo } from '@core/user-info';
import { Storage } from '@native/storage';

/** Who has signed in to a company's account: its holder or an invited user. */
@Injectable({ providedIn: 'root' })
export class SubUser {
  private session = {};

  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly envCtrl: EnvCtrl,
    private readonly storage: Storage,
    events: Events,
  ) {
    events.subscribe('user:gone', () => (this.session = {}));
  }

  /** `cpf` is the one typed at sign-in; `account` has the holder's. Responses for an earlier session are ignored. */
  async load(cpf: string, account: Promise<UserInfo | undefined>): Promise<void> {
    const { session } = this;
    const asked = this.apiCtrl.c('userdata:GetUsers', undefined, BACKGROUND);
    const holder = await account;
    if (!holder || session !== this.session) return;
    // Needed before the first page opens, when the list of users may not have arrived.
    this.envCtrl.isSubUser = holder.cpf !== cpf;
    const invited = await asked;
    if (!this.envCtrl.isSubUser || invited.status === 'error' || session !== this.session) return;
    await this.keep(cpf, invited.data);
  }

  /**
   * Loads the current record of the signed-in invited user: null if the user has been removed, undefined if the request
   * fails.
   */
  async reload(): Promise<InvitedUser | null | undefined> {
    const user = await this.storage.get('general:data:user_info');
    if (!user) return undefined;
    const invited = await this.apiCtrl.c('userdata:GetUsers');
    return invited.status === 'success' ? this.keep(user.cpf, invited.data) : undefined;
  }

  /** The record of the signed-in person: for an invited user, the company's record with that user's own data. */
  async person(): Promise<Partial<UserInfo>> {
    const user = await this.storage.get('general:data:user_info');
    if (!this.envCtrl.isSubUser) return user ?? {};
    // Loads the invited user's record now if that failed at sign-in.
    const own = (await this.storage.get('general:data:subuser_login')) ?? (await this.reload());
    const { name, cpf = user?.cpf, birthdate, email, cellphone } = own ?? {};
    return { ...user, fullname: name ?? '', cpf, birthdate, email, cellphone };
  }

  private async keep(cpf: string, invited: InvitedUser[]): Promise<InvitedUser | null> {
    const entry = invited.find((invitedUser) => invitedUser.cpf === cpf && !invitedUser.deleted);
    this.envCtrl.permissions = (entry?.permissions ?? []).filter(({ value }) => value).map(({ name }) => name);
    if (entry) await this.storage.set('general:data:subuser_login', entry);
    return entry ?? null;
  }
}
