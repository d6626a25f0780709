import { Component, computed, input, signal } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { UtilToasts } from '@core/util-toasts';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { ConsentBox } from '@kit/forms/consent-box';
import { NavCtrl } from '@kit/nav-ctrl';
import { PasswordCheck } from '@kit/password/password-check';
import { PasswordStep } from '@kit/password/password-step';
import { reais } from '@kit/text';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';

interface SaleDecision {
  requestValue: 'accepted' | 'refused';
  buySellId: string;
  /** What the buyer pays outside the app. */
  amount: number;
  customerName?: string | null;
}

/** Asks for the password that confirms the merchant's decision on a sale. */
@Component({
  selector: 'page-dashboard-cashback-vendas-aprovar-vendas-senha',
  imports: [PAGE_FRAME, ConsentBox, DashboardTabsComponent, PasswordStep],
  template: `
    <page-header title="Aprovação de Vendas" />
    <password-step formKey="transfer-approve" label="Senha de 6 dígitos numéricos" (submitted)="handleSubmit($event)">
      <h2>Segurança</h2>
      @if (hasToBePaid()) {
        <consent-box [(checked)]="allowReceiver">
          Confirmo que recebi o pagamento de <b>{{ received() }}</b> pela {{ purchase() }}
        </consent-box>
      } @else {
        <p>Você está {{ isApproval() ? 'aprovando' : 'reprovando' }} a {{ purchase() }}.</p>
      }
    </password-step>
    <dashboard-tabs active="home" />
  `,
})
export class Dashboard__CashbackVendas__AprovarVendas_SenhaPage {
  readonly navParams = input.required<SaleDecision>();
  readonly pages = {
    'aprovacoes-vendas': screens.DashboardCashbackVendasAprovarVendasPage,
    'sell-transfer': screens.DashboardCashbackVendasPage,
  };
  readonly isApproval = computed(() => this.navParams().requestValue === 'accepted');
  /** Whether the merchant has to confirm a payment received outside the app. */
  readonly hasToBePaid = computed(() => this.isApproval() && this.navParams().amount > 0);
  readonly purchase = computed(() => ['compra', this.navParams().customerName].filter(Boolean).join(' de '));
  readonly received = computed(() => reais(this.navParams().amount));
  readonly allowReceiver = signal(false);

  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly navCtrl: NavCtrl,
    private readonly passwordCheck: PasswordCheck,
    private readonly utilToasts: UtilToasts,
  ) {}

  async handleSubmit({ password }: { password: string }) {
    const { buySellId } = this.navParams();
    const isApproval = this.isApproval();
    if (this.hasToBePaid() && !this.allowReceiver()) {
      const message = 'Para prosseguir, você deve confirmar que recebeu o valor da transferência.';
      return void this.utilToasts.say('error', message);
    }
    const isDone = await this.passwordCheck.send(this, {
      // One name for both decisions, so that a refusal also warns of an earlier approval of unknown outcome.
      name: `sale decision ${buySellId}`,
      proof: { where: 'as suas aprovações pendentes', label: 'Ver aprovações', open: () => this.reopenList() },
      next: this.pages['aprovacoes-vendas'],
      password,
      send: () =>
        this.apiCtrl.c(`transfers:${isApproval ? 'ApproveBuySellTransfer' : 'RefuseBuySellTransfer'}`, {
          password,
          buySellId,
        }),
    });
    if (!isDone) return;
    if (isApproval) await this.navCtrl.rootThenPush(this.pages['sell-transfer'], this.pages['aprovacoes-vendas']);
    else await this.reopenList();
  }

  /** Replaces the old list, which still shows the sale that was decided. */
  private reopenList() {
    const list = this.pages['aprovacoes-vendas'];
    return this.navCtrl.pushAndDrop(list, undefined, [
      list,
      screens.Dashboard__CashbackVendas__AprovarVendas_SenhaPage,
    ]);
  }
}
