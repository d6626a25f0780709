import { Injectable } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { EnvCtrl } from '@core/env-ctrl';
import { Events } from '@core/events';
import { PageLife, PageVisit } from '@core/page-life';
import { UtilAlerts } from '@core/util-alerts';
import { UtilToasts } from '@core/util-toasts';
import { ModalCtrl } from '@native/modal-ctrl';
import { Storage } from '@native/storage';
import { screens } from '@screens';
import { OF_SESSION } from '../../stored';
import { NavCtrl, type PageRef } from '../nav-ctrl';
import { IdleTimer } from './idle-timer';

/** The signed-in state. Its end removes the customer's data from storage and memory, and closes all pages. */
@Injectable({ providedIn: 'root' })
export class Session {
  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly envCtrl: EnvCtrl,
    private readonly events: Events,
    private readonly storage: Storage,
    private readonly idleTimer: IdleTimer,
    private readonly life: PageLife,
    private readonly modalCtrl: ModalCtrl,
    private readonly navCtrl: NavCtrl,
    private readonly utilAlerts: UtilAlerts,
    private readonly utilToasts: UtilToasts,
  ) {}

  /** Starts the session of a customer who has just signed in, and clears any earlier one. */
  async start(token: string) {
    await this.clear();
    await Promise.all([
      this.storage.set('general:data:session_token', token),
      this.storage.set('general:status:is_logged', true),
      this.storage.remove('general:status:password_is_blocked'),
    ]);
  }

  /** Signs the customer out, and opens the login page or the password recovery. */
  async end(next: PageRef = screens.Login01LoginPage) {
    this.utilAlerts.clear();
    this.utilToasts.clear('errors');
    void this.modalCtrl.closeAll();
    // Pauses the work of the page that is being left.
    this.life.show(new PageVisit());
    await this.clear();
    await this.navCtrl.setRoot(next);
  }

  async clear() {
    this.life.endSession();
    this.idleTimer.stop();
    this.envCtrl.permissions = [];
    this.envCtrl.isSubUser = undefined;
    this.envCtrl.affiliateCode = '';
    this.apiCtrl.partnerTaxes = undefined;
    this.events.publish('user:gone');
    await Promise.all(OF_SESSION.map((key) => this.storage.remove(key)));
  }
}
