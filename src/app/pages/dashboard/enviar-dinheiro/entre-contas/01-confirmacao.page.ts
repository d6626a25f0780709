import { Component, type OnInit, computed, input, signal } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { SILENT } from '@core/api-types';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { ViewBalanceComponent } from '@kit/elements/view-balance.component';
import { FormStep } from '@kit/forms/form-step';
import { SaveContactBox } from '@kit/forms/save-contact';
import { TextField } from '@kit/forms/text-field';
import { AccountTransfer } from '@kit/money/account-transfer';
import { FeeNote } from '@kit/money/fee-note';
import { receiverRows } from '@kit/money/transfer-receipt';
import { NavCtrl } from '@kit/nav-ctrl';
import { PasswordField } from '@kit/password/password-field';
import { formatCurrency } from '@kit/text';
import { type DetailRow, DetailRows } from '@kit/views/detail-rows';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';

export interface AccountTransferData {
  /** In reais. */
  amount: number;
  /** The receiver's. */
  walletId: string;
  documentNumber: string;
  userName: string;
}

/** Asks for confirmation and the password, then sends money to another customer. */
@Component({
  selector: 'page-dashboard-enviar-dinheiro-02-a-entre-contas-01-confirmacao',
  templateUrl: './01-confirmacao.page.html',
  imports: [
    PAGE_FRAME,
    DashboardTabsComponent,
    DetailRows,
    FeeNote,
    FormStep,
    PasswordField,
    SaveContactBox,
    TextField,
    ViewBalanceComponent,
  ],
})
export class Dashboard__EnviarDinheiro__02__A__EntreContas__01__ConfirmacaoPage implements OnInit {
  readonly pages = { comprovante: screens.DashboardEnviarDinheiro02AEntreContas02ComprovantePage };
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
  /** False until the contacts are known. */
  readonly isntContact = signal(false);
  readonly saveContact = signal(false);

  constructor(
    private readonly accountTransfer: AccountTransfer,
    private readonly apiCtrl: ApiCtrl,
    private readonly navCtrl: NavCtrl,
  ) {}

  async ngOnInit() {
    await this.checkIfDestinationIsContact();
  }

  private async checkIfDestinationIsContact() {
    // Silent: a late error about contacts would look like one about the transfer.
    const result = await this.apiCtrl.c('userdata:GetContacts', undefined, SILENT);
    if (result.status === 'error') return;
    const { documentNumber } = this.navParams().transferData;
    this.isntContact.set(!result.data.some(({ cpf, cnpj }) => (cpf || cnpj) === documentNumber));
  }

  async action__changeAmount() {
    await this.navCtrl.pop();
  }

  async action__handleSubmit({ password, description }: { password: string; description: string }) {
    const { transferData } = this.navParams();
    const { amount, walletId, documentNumber: receiver } = transferData;
    const request = { receiver, amount, description, walletId, saveContact: this.saveContact(), password };
    await this.accountTransfer.send(this, request, {
      page: this.pages.comprovante,
      params: ({ id, date }) => ({
        transferId: id,
        transferDate: date,
        transferData: { ...transferData, description },
      }),
      drop: 2,
    });
  }
}
