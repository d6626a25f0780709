import { Component, input } from '@angular/core';
import { NavCtrl } from '@kit/nav-ctrl';
import { Notice } from '@kit/views/notice';
import { screens } from '@screens';

/** Says that the optional data can be sent later. */
@Component({
  selector: 'page-cadastro-09-completar-dados-skip',
  template: `
    <notice
      main="Entendi"
      [headings]="['Você pode enviar estas informações em outro momento.']"
      (mainTapped)="action__continue()"
    >
      <p>Agora você pode usar seu aplicativo<br />com tranquilidade!</p>
    </notice>
  `,
  imports: [Notice],
})
export class Cadastro09CompletarDadosSkipPage {
  readonly navParams = input.required<{ userID: string }>();
  readonly pages = { 'conclusao-final': screens.Cadastro10ConclusaoFinalPage };

  constructor(private readonly navCtrl: NavCtrl) {}

  async action__continue() {
    await this.navCtrl.setRoot(this.pages['conclusao-final'], this.navParams());
  }
}
