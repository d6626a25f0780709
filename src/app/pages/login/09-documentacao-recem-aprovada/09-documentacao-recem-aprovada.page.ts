import { Component } from '@angular/core';
import { NavCtrl } from '@kit/nav-ctrl';
import { Notice } from '@kit/views/notice';
import { screens } from '@screens';

/** Tells the customer that the account is open; what is left is the soft token. */
@Component({
  selector: 'page-login-09-documentacao-recem-aprovada',
  template: `
    <notice
      picture="pages/login/09-documentations-approval/approved/sucesso"
      [headings]="[
        'Oba!',
        'Sua documentação foi aprovada e você já pode começar a utilizar os recursos de sua carteira digital.',
      ]"
      main="Prosseguir"
      (mainTapped)="proceed()"
    />
  `,
  imports: [Notice],
})
export class Login09DocumentacaoRecemAprovadaPage {
  readonly pages = { 'habilitar-token': screens.DashboardServicosToken00InicioPage };

  constructor(private readonly navCtrl: NavCtrl) {}

  async proceed() {
    await this.navCtrl.push(this.pages['habilitar-token']);
  }
}
