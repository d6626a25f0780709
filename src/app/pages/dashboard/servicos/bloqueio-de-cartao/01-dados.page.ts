import { Component, ElementRef, afterNextRender } from '@angular/core';
import { UtilAlerts } from '@core/util-alerts';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { TextField } from '@kit/forms/text-field';
import { UtilForms } from '@kit/forms/util-forms';
import { NavCtrl } from '@kit/nav-ctrl';
import { PasswordField } from '@kit/password/password-field';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';

/** A mock-up of blocking a card: it sends nothing and ignores what is typed. No page leads here. */
@Component({
  selector: 'page-dashboard-servicos-bloqueio-de-cartao-01-dados',
  templateUrl: './01-dados.page.html',
  imports: [PAGE_FRAME, DashboardTabsComponent, PasswordField, TextField],
})
export class DashboardServicosBloqueioDeCartao01DadosPage {
  readonly pages = { sucesso: screens.DashboardServicosBloqueioDeCartao02SucessoPage };
  private cardIs__created = false;
  private cardIs__enabled = false;

  constructor(
    readonly navCtrl: NavCtrl,
    private readonly utilAlerts: UtilAlerts,
    { nativeElement }: ElementRef<HTMLElement>,
    utilForms: UtilForms,
  ) {
    afterNextRender(() => utilForms.setup(nativeElement));
  }

  changeCardState() {
    if (!this.cardIs__created) {
      this.utilAlerts.create({
        message: 'Você não possui um cartão físico!',
        okButton: { label: 'Solicitar agora', action: () => (this.cardIs__created = true) },
        cancelButton: { label: 'Voltar' },
      });
    } else if (!this.cardIs__enabled) {
      this.utilAlerts.create({
        message: 'Você precisa habilitar o<br> seu cartão para uso!',
        okButton: { label: 'Habilitar agora', action: () => (this.cardIs__enabled = true) },
        cancelButton: { label: 'Voltar' },
      });
    } else void this.navCtrl.push(this.pages.sucesso, { isBlocked: true });
  }
}
