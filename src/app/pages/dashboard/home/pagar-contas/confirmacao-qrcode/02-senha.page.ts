import { Component, input } from '@angular/core';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { AccountTransfer } from '@kit/money/account-transfer';
import type { Payee } from '@kit/money/payment-code';
import { NavCtrl } from '@kit/nav-ctrl';
import { PasswordStep } from '@kit/password/password-step';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../../tabs/tabs.component';

/** Takes the password, and pays another customer's payment code. */
@Component({
  selector: 'page-dashboard-pagar-contas-b-confirmacao-qrcode-02-senha',
  imports: [PAGE_FRAME, DashboardTabsComponent, PasswordStep],
  template: `
    <page-header title="Pagamento de Contas" />
    <password-step
      formKey="pagar-contas-qrcode-confirmacao"
      submit="Confirmar Pagamento"
      second="Cancelar Pagamento"
      (submitted)="action__handleSubmit($event)"
      (secondTapped)="action__cancel()"
    >
      <h2>Segurança</h2>
    </password-step>
    <dashboard-tabs active="home" />
  `,
})
export class DashboardPagarContasBConfirmacaoQrcode02SenhaPage {
  readonly pages = { comprovante: screens.DashboardPagarContasBConfirmacaoQrcode03ComprovantePage };
  readonly navParams = input.required<{
    transferData: { amount: number; hash?: string };
    receiverData: Payee;
    description: string;
  }>();

  constructor(
    private readonly accountTransfer: AccountTransfer,
    private readonly navCtrl: NavCtrl,
  ) {}

  action__cancel() {
    return this.navCtrl.popToRoot();
  }

  async action__handleSubmit({ password }: { password: string }) {
    const { transferData, receiverData, description } = this.navParams();
    const { name, document: receiver, walletId } = receiverData;
    const paymentData = { userName: name, amount: transferData.amount };
    await this.accountTransfer.send(
      this,
      { ...transferData, receiver, walletId, description, saveContact: false, isQrCode: true, password },
      {
        page: this.pages.comprovante,
        params: ({ id, date }) => ({ paymentId: id, paymentDate: date, paymentData, description }),
        drop: [
          screens.DashboardPagarContas01CEscanearQrcodePage,
          screens.DashboardPagarContasBConfirmacaoQrcode01ConfirmacaoPage,
          screens.DashboardPagarContasBConfirmacaoQrcode02SenhaPage,
        ],
      },
    );
  }
}
