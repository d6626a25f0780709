import { Component, computed, input, signal } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { QUIET } from '@core/api-types';
import { clock } from '@core/clock';
import type { UserInfo } from '@core/user-info';
import { formatDate } from '@kit/dates';
import { accountDocument } from '@kit/documents';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { FormStep } from '@kit/forms/form-step';
import { AccountTransfer } from '@kit/money/account-transfer';
import { receiverRows } from '@kit/money/transfer-receipt';
import { NavCtrl } from '@kit/nav-ctrl';
import { Once } from '@kit/once';
import { PasswordField } from '@kit/password/password-field';
import { reais } from '@kit/text';
import { type DetailRow, DetailRows } from '@kit/views/detail-rows';
import { Storage } from '@native/storage';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../../tabs/tabs.component';
import { CashbackTransfer } from '../cashback-transfer';

/** Asks for confirmation and the password, then makes the withdrawal. */
@Component({
  selector: 'page-dashboard-consultas-cashback-resgate-confirmacao',
  imports: [PAGE_FRAME, DashboardTabsComponent, DetailRows, FormStep, PasswordField],
  template: `
    <page-header title="Cash-Back" />
    <ion-content>
      <h2>Confirmação de resgate<br />de Cash-Back</h2>
      <form-step
        formKey="resgatar-cashback-confirmacao"
        submit="Confirmar"
        second="Alterar valor"
        (submitted)="action__handleSubmit($event)"
        (secondTapped)="action__changeAmount()"
      >
        <detail-rows heading="Transferência entre contas" [rows]="rows()" />
        <password-field label="Digite sua senha" />
      </form-step>
    </ion-content>
    <dashboard-tabs active="home" />
  `,
})
export class DashboardConsultasCashbackResgateConfirmacaoPage {
  readonly pages = { comprovante: screens.DashboardConsultasCashbackResgateComprovantePage };
  readonly navParams = input.required<{ amount: number }>();
  private readonly userData = signal<UserInfo | null>(null);

  readonly rows = computed<DetailRow[]>(() => {
    const [name, document] = this.receiver();
    return [
      { ...name, label: 'Destinatário:' },
      document,
      { label: 'Valor a ser transferido:', value: reais(this.navParams().amount), strong: true },
    ];
  });
  private readonly receiver = computed(() => {
    const user = this.userData();
    return receiverRows(user ? user.socialname || user.fullname : '', user ? accountDocument(user) : '');
  });

  constructor(
    private readonly accountTransfer: AccountTransfer,
    private readonly apiCtrl: ApiCtrl,
    private readonly cashbackTransfer: CashbackTransfer,
    private readonly navCtrl: NavCtrl,
    private readonly once: Once,
    storage: Storage,
  ) {
    void storage.get('general:data:user_info').then((user) => this.userData.set(user));
  }

  async action__changeAmount() {
    await this.navCtrl.pop();
  }

  async action__handleSubmit({ password }: { password: string }) {
    const { amount } = this.navParams();
    const sent = await this.once.send(this, {
      name: `cashback withdrawal ${amount.toFixed(2)}`,
      proof: this.cashbackTransfer.proof,
      next: this.pages.comprovante,
      send: async () => {
        const request = { amount, now: formatDate('YMD', new Date()), password };
        const result = await this.apiCtrl.c('transfers:WithdrawCashback', request, QUIET);
        if (result.status === 'error') return result;
        const transferId = result.data.transferId || undefined;
        const date = transferId
          ? await this.accountTransfer.dateOf('internal', transferId)
          : new Date(clock.now()).toISOString();
        return { status: 'success' as const, data: { transferId, date, amount: result.data.amount ?? amount } };
      },
    });
    if (!sent) return;
    await this.navCtrl.pushAndDrop(this.pages.comprovante, { ...sent.data, receiver: this.receiver() }, [
      screens.DashboardConsultasCashbackResgateDadosPage,
      screens.DashboardConsultasCashbackResgateConfirmacaoPage,
    ]);
  }
}
