import { Component } from '@angular/core';
import { NavCtrl } from '@kit/nav-ctrl';
import { Notice } from '@kit/views/notice';
import { screens } from '@screens';

/** Tells the customer that the documents were approved; the soft token comes next. */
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

  /** Opens the soft token's page only once: a customer who comes back has enabled the token, or wants none now. */
  async proceed() {
    if (this.isTokenSeen) return this.navCtrl.setRoot(this.pages.dashboard);
    await this.navCtrl.push(this.pages['habilitar-token']);
    this.isTokenSeen = true;
  }
}
