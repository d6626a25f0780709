import { Component, input } from '@angular/core';
import { NavCtrl } from '@kit/nav-ctrl';
import { Notice } from '@kit/views/notice';

/** Confirms a card change, as a page's whole content. The page adds what the change means for the customer. */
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
