import { Component, computed, input } from '@angular/core';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { FormStep } from '@kit/forms/form-step';
import { AccountTransfer } from '@kit/money/account-transfer';
import { FeeNote } from '@kit/money/fee-note';
import { receiverRows } from '@kit/money/transfer-receipt';
import { NavCtrl } from '@kit/nav-ctrl';
import { PasswordField } from '@kit/password/password-field';
import { formatCurrency } from '@kit/text';
import { type DetailRow, DetailRows } from '@kit/views/detail-rows';
import { screens } from '@screens';
import type { AccountTransferData } from '../../enviar-dinheiro/entre-contas/01-confirmacao.page';
import { DashboardTabsComponent } from '../../tabs/tabs.component';

/** Shows the donation for review, and asks for the password to send it. */
@Component({
  selector: 'page-dashboard-servicos-realizar-doacoes-02-senha',
  imports: [PAGE_FRAME, DashboardTabsComponent, DetailRows, FeeNote, FormStep, PasswordField],
  template: `
    <page-header title="Transferência do Bem" />
    <ion-content>
      <h2>Confirmação da<br />Transferência do Bem</h2>
      <form-step
        formKey="enviar-dinheiro-confirmacao"
        submit="Confirmar"
        second="Alterar valor"
        (submitted)="action__handleSubmit($event)"
        (secondTapped)="action__changeAmount()"
      >
        <detail-rows heading="Transferência entre contas" [rows]="rows()" />
        <password-field label="Digite sua senha" />
        <fee-note fee="tax-internal-transfer" />
      </form-step>
    </ion-content>
    <dashboard-tabs active="home" />
  `,
})
export class DashboardServicosRealizarDoacoes02SenhaPage {
  readonly pages = { comprovante: screens.DashboardServicosRealizarDoacoes03ComprovantePage };
  readonly navParams = input.required<{ transferData: AccountTransferData }>();

  readonly rows = computed<DetailRow[]>(() => {
    const { userName, documentNumber, amount } = this.navParams().transferData;
    const [name, document] = receiverRows(userName, documentNumber);
    return [
      { ...name, label: 'Destinatário:' },
      document,
      { label: 'Valor a ser transferido:', value: formatCurrency(amount), strong: true },
    ];
  });

  constructor(
    private readonly accountTransfer: AccountTransfer,
    private readonly navCtrl: NavCtrl,
  ) {}

  async action__changeAmount() {
    await this.navCtrl.pop();
  }

  async action__handleSubmit({ password }: { password: string }) {
    const { transferData } = this.navParams();
    const { amount, walletId, documentNumber: receiver } = transferData;
    const request = { receiver, amount, walletId, saveContact: false, password };
    await this.accountTransfer.send(this, request, {
      page: this.pages.comprovante,
      params: ({ id, date }) => ({ transferId: id, transferDate: date, transferData }),
      drop: 3,
    });
  }
}
