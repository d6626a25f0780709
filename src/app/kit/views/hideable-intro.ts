import { Component, input } from '@angular/core';
import { NavCtrl, type PageRef } from '../nav-ctrl';
import { type Intro, IntroFlag } from '../session/intro-flag';
import { Notice } from './notice';

/** Explains a flow before its first page, until the customer doesn't want to see it again. */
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
  /** What remembers that it is hidden: the flow's key in its menu for each customer, or a key of the whole phone. */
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
