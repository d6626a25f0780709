import { Component, input } from '@angular/core';
import { NavCtrl } from '@kit/nav-ctrl';
import { Notice } from '@kit/views/notice';
import { screens } from '@screens';

/** Says that the data is complete, and leads on to the document photos. */
@Component({
  selector: 'page-cadastro-05-conclusao-inicial',
  template: `
    <notice
      picture="pages/cadastro/05-conclusao-inicial/illustration.png"
      main="Enviar Agora"
      (mainTapped)="action__continue()"
    >
      <h2>Seu cadastro<br />foi concluído!</h2>
      <p>Verifique seu e-mail de boas-vindas.</p>
      <p>
        Para conseguir efetuar transferências e saques é necessário enviar a foto do seu documento de identificação
        contendo o CPF.
      </p>
    </notice>
  `,
  imports: [Notice],
})
export class Cadastro05ConclusaoInicialPage {
  readonly navParams = input.required<{ userID: string }>();
  readonly pages = { 'enviar-documentos-intro': screens.Cadastro06EnviarDocumentosIntroPage };

  constructor(private readonly navCtrl: NavCtrl) {}

  async action__continue() {
    await this.navCtrl.setRoot(this.pages['enviar-documentos-intro'], this.navParams());
  }
}
