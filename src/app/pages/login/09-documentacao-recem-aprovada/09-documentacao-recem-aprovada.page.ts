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
  readonly pages = {
    'habilitar-token': screens.DashboardServicosToken00InicioPage,
    dashboard: screens.DashboardHomePage,
  };
  private isTokenSeen = false;

  constructor(private readonly navCtrl: NavCtrl) {}

  /** Who comes back has a soft token already, or wants none now: the same page again would lead in a circle. */
  async proceed() {
    if (this.isTokenSeen) return this.navCtrl.setRoot(this.pages.dashboard);
    await this.navCtrl.push(this.pages['habilitar-token']);
    this.isTokenSeen = true;
  }
}
