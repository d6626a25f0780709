import { Component, input } from '@angular/core';
import { IntroFlag } from '../intro-flag';
import { NavCtrl, type PageRef } from '../nav-ctrl';
import { Notice } from './notice';

/** Explains a flow before its first page, until the customer doesn't want to see it again. */
@Component({
  selector: 'hideable-intro',
  imports: [Notice],
  host: { class: 'contents' },
  template: `
    <notice
      picture="pages/dashboard/pix/pix-main-mobile"
      main="Continuar"
      second="Não exibir novamente"
      (mainTapped)="go()"
      (secondTapped)="skip()"
    >
      <ng-content />
    </notice>
  `,
})
export class HideableIntro {
  /** The intro's word: the key of the flow in its menu. */
  readonly flag = input.required<string>();
  readonly next = input.required<PageRef>();

  constructor(
    private readonly navCtrl: NavCtrl,
    private readonly introFlag: IntroFlag,
  ) {}

  go() {
    return this.navCtrl.push(this.next());
  }

  skip() {
    void this.introFlag.hide({ perUser: this.flag() });
    return this.go();
  }
}
