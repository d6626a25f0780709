import { Injectable } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { QUIET } from '@core/api-types';
import type { LoginCredentials } from '@core/endpoints/userdata/sign-in';
import { EnvCtrl } from '@core/env-ctrl';
import { Busy } from '@kit/busy';
import { NavCtrl } from '@kit/nav-ctrl';
import { type Documents, SavedLogin } from '@kit/session/saved-login';
import { screens } from '@screens';
import { SessionStart } from './session-start';

/** Signs a customer in, by typed password or by fingerprint. */
@Injectable({ providedIn: 'root' })
export class SignIn {
  private ip?: Promise<string | null>[];

  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly busy: Busy,
    private readonly envCtrl: EnvCtrl,
    private readonly navCtrl: NavCtrl,
    private readonly savedLogin: SavedLogin,
    private readonly sessionStart: SessionStart,
  ) {}

  /** Fetches in advance what the sign-in needs, while the customer is still typing. */
  prepare() {
    this.ip = this.getUserIp();
    void Promise.allSettled([this.apiCtrl.eps.userdata(), screens.DashboardHomePage()]);
  }

  /**
   * Opens the customer's first page, or returns the error type of a refusal. Only one sign-in runs at a time, by
   * fingerprint or password: two would mix one customer's session with the other's record.
   */
  run(documents: Documents, password: string, location?: string): Promise<string | undefined> {
    return this.busy.run(this, () => this.send(documents, password, location));
  }

  private async send(documents: Documents, password: string, location?: string): Promise<string | undefined> {
    const credentials: LoginCredentials = {
      ...documents,
      password,
      appVersion: this.envCtrl.appVersion,
      lastIp: await Promise.race(this.ip ?? this.getUserIp()),
      location,
    };
    const reply = await this.apiCtrl.c('userdata:Login', credentials, QUIET);
    void this.savedLogin.set(documents);
    if (reply.status === 'error') {
      if (reply.errorType === 'precondition_required') {
        await this.navCtrl.push(screens.NovaSenhaPage, { userCPF: documents.cpf, userPass: password });
      }
      return reply.errorType;
    }
    await this.sessionStart.run(credentials, reply);
    return undefined;
  }

  /** The phone's public address, and a timeout for it, which usually passes while the customer types. */
  private getUserIp(): Promise<string | null>[] {
    const address = this.apiCtrl.getIp('v4').then((reply) => reply?.data.trim() || null);
    return [address, new Promise((resolve) => setTimeout(resolve, 1000, null))];
  }
}
