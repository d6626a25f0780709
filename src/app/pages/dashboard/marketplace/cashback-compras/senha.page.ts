import { Component, computed, input } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { QUIET } from '@core/api-types';
import { EnvCtrl } from '@core/env-ctrl';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { FormStep } from '@kit/forms/form-step';
import { NavCtrl } from '@kit/nav-ctrl';
import { daysSince, payment } from '@kit/once';
import { PasswordCheck } from '@kit/password/password-check';
import { PasswordField } from '@kit/password/password-field';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import { type PurchaseWith, amountsOf, cashbackOf } from './purchase';

/** The pages to close once the purchase is made. */
const FLOW = [
  screens.Dashboard__CashbackCompras_PagarComParceiroPage,
  screens.CashbackComprasIdentificarLojistaPage,
  screens.CashbackComprasValorCompraPage,
  screens.CashbackComprasFormaPagamentoPage,
  screens.CashbackComprasValorAPagarPage,
  screens.CashbackComprasResumoCompraPage,
  screens.CashbackComprasSenhaPage,
];

/** Asks for the password, then makes the purchase, which the merchant still has to approve. */
@Component({
  selector: 'cashback-compras-senha',
  imports: [PAGE_FRAME, DashboardTabsComponent, FormStep, PasswordField],
  template: `
    <page-header [title]="envCtrl.partnerShortName" />
    <ion-content>
      <h2>Segurança</h2>
      <form-step formKey="cashback-compras-senha" submit="Continuar" (submitted)="handleSubmit($event)">
        <password-field label="Senha de 6 dígitos numéricos" />
        <p>
          Ao continuar, enviaremos um token de confirmação para o estabelecimento. Aguarde para concluir{{
            cashback() ? ' e ganhar cashback' : ''
          }}!
        </p>
      </form-step>
    </ion-content>
    <dashboard-tabs active="home" />
  `,
})
export class CashbackComprasSenhaPage {
  readonly pages = {
    'aguardando-aprovacao': screens.CashbackComprasAguardandoAprovacaoPage,
    'minhas-compras': screens.DashboardCashbackComprasMinhasComprasPage,
  };
  readonly navParams = input.required<PurchaseWith<'total' | 'paymentWay'>>();
  readonly cashback = computed(() => cashbackOf(this.navParams().marketplaceInfo, this.navParams().total));

  constructor(
    readonly envCtrl: EnvCtrl,
    private readonly apiCtrl: ApiCtrl,
    private readonly navCtrl: NavCtrl,
    private readonly passwordCheck: PasswordCheck,
  ) {}

  async handleSubmit({ password }: { password: string }) {
    const { marketplaceInfo, total } = this.navParams();
    const { marketplace, cashbackRuleId, customerReceiver, hash } = marketplaceInfo;
    const { balance, cashback, external } = amountsOf(this.navParams());
    const next = this.pages['aguardando-aprovacao'];
    const isMade = await this.passwordCheck.send(this, {
      name: payment(customerReceiver.cnpj || customerReceiver.cpf || customerReceiver.id, total),
      proof: {
        where: 'as suas compras',
        label: 'Ver compras',
        open: (sentAt) => this.navCtrl.push(this.pages['minhas-compras'], daysSince(sentAt)),
      },
      next,
      password,
      check: 'all',
      send: () =>
        this.apiCtrl.c(
          'transfers:CreateBuySellTransfer',
          {
            amount: total,
            cashbackAmount: this.cashback(),
            amountPaidCurrentAccount: balance,
            amountPaidCashback: cashback,
            amountPaidOtherWays: external,
            marketplaceId: marketplace.id,
            cashbackRuleId,
            customerReceiverId: customerReceiver.id,
            hash,
            password,
          },
          QUIET,
        ),
    });
    if (isMade) await this.navCtrl.pushAndDrop(next, { cashback: this.cashback() }, FLOW);
  }
}
