import { Component, computed, input } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { NavCtrl } from '@kit/nav-ctrl';
import { IdentityCode } from '@kit/password/identity-code';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';

/** Asks for the code from the e-mail, then replaces itself with a page for the code from the SMS. */
@Component({
  selector: 'page-dashboard-opcoes-alterar-senha-cartao-00-validar-token-page',
  template: `
    <page-header title="Validar Token" />
    <identity-code
      [tokenType]="tokenType()"
      [resend]="action__handleSendToken"
      [check]="action__handleSubmit"
      [next]="continue"
    />
    <dashboard-tabs active="servicos" />
  `,
  imports: [PAGE_FRAME, DashboardTabsComponent, IdentityCode],
})
export class DashboardOpcoesAlterarPerguntaValidarTokenPage {
  readonly navParams = input<{ tokenType?: 'sms' }>();
  readonly pages = { 'selfie-intro': screens.DashboardOpcoesAlterarPerguntaValidarSelfieIntroPage };
  readonly tokenType = computed(() => this.navParams()?.tokenType ?? 'email');

  constructor(
    private readonly navCtrl: NavCtrl,
    private readonly apiCtrl: ApiCtrl,
  ) {}

  readonly action__handleSendToken = (confirmationType: 'email' | 'sms' = this.tokenType()) =>
    this.apiCtrl.c('userdata:SendTokenToChangeSecurityQuestion', { confirmationType });

  readonly action__handleSubmit = (userCode: string) => this.apiCtrl.c('userdata:ValidateTokenValue', { userCode });

  /** Replaces this page with the next one, so that the code does not stay in it. */
  readonly continue = async () => {
    if (this.tokenType() === 'sms') return this.navCtrl.pushAndDrop(this.pages['selfie-intro'], undefined, 1);
    await this.action__handleSendToken('sms');
    await this.navCtrl.pushAndDrop(screens.DashboardOpcoesAlterarPerguntaValidarTokenPage, { tokenType: 'sms' }, 1);
  };
}
