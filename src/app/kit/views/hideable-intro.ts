import { Component, input } from '@angular/core';
import { NavCtrl, type PageRef } from '../nav-ctrl';
import { type Intro, IntroFlag } from '../session/intro-flag';
import { Notice } from './notice';

/** Explains a flow before its first page, until the customer chooses not to see it again. */
@Component({
  selector: 'hideable-intro',
  imports: [Notice],
  host: { class: 'contents' },
  template: `
    <notice [picture]="picture()" [main]="main()" [second]="second()" (mainTapped)="go()" (secondTapped)="skip()">
      <ng-content />
    </notice>
  `,
})
export class HideableIntro {
  /**
   * The key that marks the intro as hidden: the flow's key in its menu, which counts for one customer, or a key for the
   * whole phone.
   */
  readonly flag = input.required<Intro, string | Intro>({
    transform: (flag) => (typeof flag === 'string' ? { perUser: flag } : flag),
  });
  readonly next = input.required<PageRef>();
  readonly picture = input('pages/dashboard/pix/pix-main-mobile');
  readonly main = input('Continuar');
  readonly second = input('Não exibir novamente');

  constructor(
    private readonly navCtrl: NavCtrl,
    private readonly introFlag: IntroFlag,
  ) {}

  go() {
    return this.navCtrl.push(this.next());
  }

  skip() {
    void this.introFlag.hide(this.flag());
    return this.go();
  }
}
