import { Component } from '@angular/core';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { NavCtrl } from '@kit/nav-ctrl';
import { PasswordField } from '@kit/password/password-field';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import { CancelStep } from './cancel-step';

/** Asks for the password, but neither checks nor sends it. */
@Component({
  selector: 'page-dashboard-servicos-cancelar-conta-04-senha',
  imports: [PAGE_FRAME, CancelStep, DashboardTabsComponent, PasswordField],
  template: `
    <page-header title="Cancelar Conta" />
    <cancel-step (continued)="action__continue()">
      <password-field label="Digite a sua senha" name="senha" />
    </cancel-step>
    <dashboard-tabs active="servicos" />
  `,
})
export class DashboardServicosCancelarConta04SenhaPage {
  readonly pages = { sucesso: screens.DashboardServicosCancelarConta05SucessoPage };

  constructor(private readonly navCtrl: NavCtrl) {}

  /** Closes this page, which still holds the password. */
  action__continue() {
    return this.navCtrl.pushAndDrop(this.pages.sucesso, undefined, 1);
  }
}
