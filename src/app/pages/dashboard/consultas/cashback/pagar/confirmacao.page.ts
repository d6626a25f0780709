import { Component, type OnInit, input, signal } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { QUIET, isUnanswered } from '@core/api-types';
import { UtilAlerts } from '@core/util-alerts';
import { Busy } from '@kit/busy';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { AmountField } from '@kit/forms/amount-field';
import { FormStep } from '@kit/forms/form-step';
import { NO_ANSWER } from '@kit/forms/look-ups';
import { Gates } from '@kit/gates';
import { NavCtrl } from '@kit/nav-ctrl';
import { DetailRows } from '@kit/views/detail-rows';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../../tabs/tabs.component';
import { CashbackParties, type CashbackParty, partyRows } from '../cashback-parties';
import { type CashbackPaymentTarget, receiverOf } from './payment-target';

/** Shows who is paid with cashback, and how much. */
@Component({
  selector: 'page-dashboard-consultas-cashback-pagar-confirmacao',
  templateUrl: './confirmacao.page.html',
  imports: [PAGE_FRAME, AmountField, DashboardTabsComponent, DetailRows, FormStep],
})
export class DashboardConsultasCashbackPagarConfirmacaoPage implements OnInit {
  readonly pages = { senha: screens.DashboardConsultasCashbackPagarSenhaPage };
  readonly navParams = input.required<CashbackPaymentTarget>();

  readonly receiverData = signal<CashbackParty | undefined>(undefined);
  readonly userInfo = signal<CashbackParty | undefined>(undefined);
  readonly rows = partyRows;

  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly busy: Busy,
    private readonly gates: Gates,
    private readonly navCtrl: NavCtrl,
    private readonly parties: CashbackParties,
    private readonly utilAlerts: UtilAlerts,
  ) {}

  async ngOnInit() {
    await this.busy.run(this, () => this.setTransactionData());
  }

  private async setTransactionData() {
    const [payer, receiver] = await Promise.all([this.parties.payer(), this.getReceiver()]);
    this.userInfo.set(payer);
    this.receiverData.set(receiver);
  }

  private async getReceiver(): Promise<CashbackParty | undefined> {
    const who = receiverOf(this.navParams());
    if (!who) return this.refuse('Ops, não conseguimos processar esta operação, QRCode inválido.');
    const found = await this.parties.find(who);
    if (found.status === 'error') {
      // Without a response, it is unknown whether the customer exists.
      if (isUnanswered(found)) return this.refuse(NO_ANSWER);
      return this.refuse(
        'id' in who
          ? 'Erro na leitura do QRCode. Usuário recebedor não encontrado.'
          : 'Ops, não conseguimos processar esta operação, usuário não cadastrado.',
      );
    }
    const receiver = await this.parties.admit(found.data, 'pagar');
    if (!receiver) {
      const leave = this.navCtrl.leaving();
      // The page may still be opening.
      await this.navCtrl.settled();
      await leave();
    }
    return receiver;
  }

  private refuse(message: string): undefined {
    this.utilAlerts.create({ message, okButton: { label: 'Entendi', action: this.navCtrl.leaving() } });
  }

  async handleSubmit({ amount }: { amount: number }) {
    const receiverData = this.receiverData();
    if (!receiverData) return;
    await this.busy.run(this, async () => {
      if (!(await this.gates.limit({ kind: 'cashback-payment', amount }))) return;
      const balance = await this.apiCtrl.c('userdata:GetAccountBalance', undefined, QUIET);
      if (balance.status === 'error') return;
      if ((balance.data.cashbackBalance ?? 0) < amount) {
        this.utilAlerts.create({
          message: 'Ops, não conseguimos processar esta operação, saldo insuficiente em conta.',
          okButton: { label: 'Entendi' },
        });
        return;
      }
      const { hash, cashbackQrCodeDynamic } = this.navParams();
      await this.navCtrl.push(this.pages.senha, {
        transferData: {
          amount,
          customerId: receiverData.id,
          saveContact: false,
          isQrCode: true,
          description: '',
          ...cashbackQrCodeDynamic,
          hash,
        },
        receiverData,
      });
    });
  }
}
