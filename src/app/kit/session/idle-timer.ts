import { Injectable } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { BACKGROUND } from '@core/api-types';
import { Events } from '@core/events';
import { Loading } from '@core/loading';
import { NavCtrl } from '../nav-ctrl';

const MINUTE = 60_000;

/** Ends a session once the length of the page stack has not changed for a time that the server sets. */
@Injectable({ providedIn: 'root' })
export class IdleTimer {
  private clock?: ReturnType<typeof setInterval>;
  private limit = 6 * MINUTE;
  private deadline = 0;
  private pages = 0;

  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly events: Events,
    private readonly loading: Loading,
    private readonly navCtrl: NavCtrl,
  ) {}

  /** Replaces a timer that is still running. */
  start() {
    this.stop();
    this.limit = 6 * MINUTE;
    void this.renew();
    this.clock = setInterval(() => this.tick(), 1000);
  }

  stop() {
    clearInterval(this.clock);
    this.clock = undefined;
  }

  private tick() {
    const now = Date.now();
    // Running work may finish, with a minute left to read its outcome. Once a phone has slept past the deadline, only
    // work that cannot be left still counts, such as a payment: whoever finds the phone must not read the account.
    const isUnderWay = this.loading.holds() || (this.loading.active() && now < this.deadline + MINUTE);
    if (isUnderWay) this.deadline = Math.max(this.deadline, now + MINUTE);
    if (now >= this.deadline) {
      this.stop();
      this.events.publish('user:idle');
    } else if (this.navCtrl.length() !== this.pages) void this.renew();
  }

  /** Restarts the countdown with the last known limit, and again when the server sends the current one. */
  private async renew() {
    this.deadline = Date.now() + this.limit;
    this.pages = this.navCtrl.length();
    const result = await this.apiCtrl.c('userdata:GetParameters', { names: ['idle-time'] }, BACKGROUND);
    const entry = result.status === 'success' && result.data.find(({ name }) => name === 'idle-time');
    const minutes = entry ? Number.parseFloat(entry.value) : NaN;
    this.limit = (Number.isNaN(minutes) ? 6 : minutes) * MINUTE;
    // A response that only arrives when the phone wakes up, after the deadline, is too late.
    if (Date.now() < this.deadline) this.deadline = Date.now() + this.limit;
  }
}
