import { Component, input } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { NavCtrl } from '@kit/nav-ctrl';
import { Once } from '@kit/once';
import { PasswordStep } from '@kit/password/password-step';
import { Storage } from '@native/storage';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import type { Coupon } from './02-dados.page';

/** Asks for the password and announces a transfer from another bank. */
@Component({
  selector: 'page-dashboard-cadastrar-cupom-02-senha',
  imports: [PAGE_FRAME, DashboardTabsComponent, PasswordStep],
  template: `
    <page-header title="Cupom de Transferência" />
    <password-step
      formKey="cadastrar-cupom-seguranca"
      submit="Confirmar Solicitação"
      second="Cancelar"
      (submitted)="action__handleSubmit($event)"
      (secondTapped)="action__cancel()"
    >
      <h2>Confirmação da solicitação</h2>
    </password-step>
    <dashboard-tabs active="servicos" />
  `,
})
export class DashboardCadastrarCupom02SenhaPage {
  readonly pages = { solicitacao: screens.DashboardCupomTransferencia03SolicitacaoPage };
  readonly navParams = input.required<{ transferData: Coupon }>();

  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly navCtrl: NavCtrl,
    private readonly once: Once,
    private readonly storage: Storage,
  ) {}

  async action__handleSubmit({ password }: { password: string }) {
    const { transferData } = this.navParams();
    const { bankCode, bankBranch, bankAccount, bankAccountDigit, amount } = transferData;
    let isRefused = false;
    const isAnnounced = await this.once.send(this, {
      name: `coupon ${bankCode} ${bankBranch} ${bankAccount} ${bankAccountDigit} ${amount}`,
      proof: {
        where: 'os seus cupons de transferência',
        label: 'Ver cupons',
        open: () => this.navCtrl.push(screens.DashboardConsultasCupomDepositoPage),
      },
      next: this.pages.solicitacao,
      send: async () => {
        const user = await this.storage.get('general:data:user_info');
        const result = await this.apiCtrl.c('customs:UserTicketTransfer', {
          id: user?.id ?? '',
          ...transferData,
          password,
        });
        isRefused = result.status === 'error' && !result.uncertain;
        return result;
      },
    });
    if (isAnnounced) await this.navCtrl.pushAndDrop(this.pages.solicitacao, { transferData }, 2);
    // Back to the form, where the customer can correct the data.
    else if (isRefused) await this.navCtrl.pop();
  }

  async action__cancel() {
    await this.navCtrl.popToRoot();
  }
}
