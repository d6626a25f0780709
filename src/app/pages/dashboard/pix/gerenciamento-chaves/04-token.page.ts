import { Component, computed, input } from '@angular/core';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { FormStep } from '@kit/forms/form-step';
import { NavCtrl } from '@kit/nav-ctrl';
import { uniqueId } from '@kit/unique-id';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import type { KeyRequest } from './key-registration';

/**
 * Asks for the code sent to the phone number or e-mail address that is to become a key. The server checks the code
 * later, together with the password.
 */
@Component({
  selector: 'page-dashboard-pix-gerenciamento-chaves-04-token',
  templateUrl: './04-token.page.html',
  imports: [PAGE_FRAME, DashboardTabsComponent, FormStep],
})
export class DashboardPixGerenciamentoChaves04TokenPage {
  readonly pages = {
    portabilidade: screens.DashboardPixGerenciamentoChaves06SolicitacaoPortabilidadePage,
    senha: screens.DashboardPixGerenciamentoChaves05SenhaPage,
  };
  readonly navParams = input.required<{ requestData: KeyRequest; isPortability?: boolean }>();
  readonly id = uniqueId('token');
  /** The kind of key, and how the code was sent. */
  readonly displayData = computed(() =>
    this.navParams().requestData.keyType === 'EMAIL' ? ['e-mail', 'e-mail'] : ['telefone', 'sms'],
  );

  constructor(private readonly navCtrl: NavCtrl) {}

  async action__handleSubmit({ pixToken }: { pixToken: string }) {
    const { isPortability, ...params } = this.navParams();
    const requestData = { ...params.requestData, pixToken };
    if (isPortability) {
      await this.navCtrl.push(this.pages.portabilidade, { requestData });
    } else {
      await this.navCtrl.push(this.pages.senha, { requestData, action: 'create' });
    }
  }
}
