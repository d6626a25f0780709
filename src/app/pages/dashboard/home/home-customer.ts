import { Injectable, computed, signal } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { BACKGROUND, SILENT } from '@core/api-types';
import type { UserNotification } from '@core/endpoints/userdata';
import { EnvCtrl } from '@core/env-ctrl';
import { Events } from '@core/events';
import type { UserInfo } from '@core/user-info';
import { Gates } from '@kit/gates';
import { SubUser } from '@kit/session/sub-user';
import { Storage } from '@native/storage';

/**
 * The customer's data on the home page, kept so that the next home page shows it at once. A response that arrives after
 * another customer has signed in is dropped.
 */
@Injectable({ providedIn: 'root' })
export class HomeCustomer {
  /** Undefined until read, null when there is no record. */
  readonly user = signal<UserInfo | null | undefined>(undefined);
  readonly name = computed(() => {
    const user = this.user();
    if (user === undefined) return undefined;
    const words = ((this.envCtrl.envAppCnpj ? user?.socialname : user?.fullname) ?? '').trim().split(/\s+/);
    const lastName = this.envCtrl.envAppCnpj ? words[1] : words.at(-1);
    return `${words[0] || 'Nome'} ${lastName || 'Sobrenome'}`;
  });
  /** Undefined until loaded once. */
  readonly notifications = signal<UserNotification[] | undefined>(undefined);
  readonly notificationsAmount = computed(() => (this.notifications() ?? []).filter(({ read }) => !read).length);
  /** Whether the documents are complete; undefined while unknown. */
  documents?: boolean;

  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly envCtrl: EnvCtrl,
    private readonly gates: Gates,
    private readonly storage: Storage,
    private readonly subUser: SubUser,
    events: Events,
  ) {
    events.subscribe('user:gone', () => {
      this.user.set(undefined);
      this.notifications.set(undefined);
      this.documents = undefined;
    });
  }

  async setup__userInfo(): Promise<UserInfo | null> {
    const user = await this.storage.get('general:data:user_info');
    this.user.set(user);
    return user;
  }

  /** In a company's account, reloads the signed-in user's permissions: the holder may have changed them. */
  setup__subUserInfo({ id, cpf }: UserInfo): Promise<void> {
    return this.subUser.load(cpf, this.loadAccount(id));
  }

  private async loadAccount(userID: string): Promise<UserInfo | undefined> {
    const result = await this.apiCtrl.c('userdata:GetUserById', { userID }, BACKGROUND);
    return result.status === 'success' ? result.data : undefined;
  }

  async action__getUserSignupStage(): Promise<void> {
    const user = this.user();
    const documents = await this.gates.documentsState();
    if (user === this.user()) this.documents = documents;
  }

  async loadNotifications(): Promise<void> {
    const user = this.user();
    const result = await this.apiCtrl.c('userdata:NotificationsGetList', undefined, SILENT);
    if (result.status === 'success' && user === this.user()) this.notifications.set(result.data);
  }
}
