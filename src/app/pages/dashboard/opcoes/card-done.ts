import { Component, input } from '@angular/core';
import { NavCtrl } from '@kit/nav-ctrl';
import { Notice } from '@kit/views/notice';

/** What has become of a card, as the page's whole content; the page says what follows from it. */
@Component({
  selector: 'card-done',
  imports: [Notice],
  host: { class: 'contents' },
  template: `
    <notice
      main="Voltar"
      [picture]="'pages/dashboard/servicos/bloqueio-de-cartao/success-illustration--' + picture() + '.png'"
      [headings]="[heading()]"
      (mainTapped)="navCtrl.popToRoot()"
    >
      <ng-content />
      <p>Cuide da sua segurança. Você é responsável pelos seus dados.</p>
    </notice>
  `,
})
export class CardDone {
  readonly heading = input.required<string>();
  readonly picture = input.required<'blocked' | 'unblocked'>();

  constructor(readonly navCtrl: NavCtrl) {}
}
