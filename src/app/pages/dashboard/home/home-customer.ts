import { Injectable, computed, signal } from '@angular/core';
import { ApiCtrl } from '../../../core/api-ctrl';
import type { UserNotification } from '../../../core/endpoints/userdata';
import { EnvCtrl } from '../../../core/env-ctrl';
import { Events } from '../../../core/events';
import type { UserInfo } from '../../../core/user-info';
import { Gates } from '../../../kit/gates';
import { Storage } from '../../../native/storage';

const SILENT = { showLoader: false, displayToasts: false };

/**
 * What the home page knows of its customer. It outlives the page, so that the next one shows it at once; an answer
 * that comes when somebody else has signed in is dropped.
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
  readonly notifications = signal<UserNotification[]>([]);
  readonly notificationsAmount = computed(() => this.notifications().filter(({ read }) => !read).length);
  /** Whether the documents are complete; undefined while nobody knows. */
  documents?: boolean;

  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly envCtrl: EnvCtrl,
    private readonly gates: Gates,
    private readonly storage: Storage,
    events: Events,
  ) {
    events.subscribe('user:gone', () => {
      this.user.set(undefined);
      this.notifications.set([]);
      this.documents = undefined;
    });
  }

  async setup__userInfo(): Promise<UserInfo | null> {
    const user = await this.storage.get<UserInfo>('general:data:user_info');
    this.user.set(user);
    return user;
  }

  /** In a company's account: whether the holder has signed in, or one of the users whom the holder has invited. */
  async setup__subUserInfo(user: UserInfo): Promise<void> {
    const [invited, account] = await Promise.all([
      this.apiCtrl.c('userdata:GetUsers', undefined, SILENT),
      this.apiCtrl.c('userdata:GetUserById', { userID: user.id }, SILENT),
    ]);
    if (invited.status === 'error' || account.status === 'error' || user !== this.user()) return;
    this.envCtrl.isSubUser = account.data.cpf !== user.cpf;
    const entry = invited.data.find(({ cpf, deleted }) => cpf === user.cpf && !deleted);
    const subUser = this.envCtrl.isSubUser ? entry : undefined;
    this.envCtrl.permissions = (subUser?.permissions ?? []).filter(({ value }) => value).map(({ name }) => name);
    if (subUser) await this.storage.set('general:data:subuser_login', subUser);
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
