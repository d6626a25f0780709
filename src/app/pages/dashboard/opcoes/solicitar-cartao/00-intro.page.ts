import { Component, type Signal, computed, signal } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { SILENT } from '@core/api-types';
import { UtilToasts } from '@core/util-toasts';
import { Busy } from '@kit/busy';
import { countUp } from '@kit/count-up';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { amountOf } from '@kit/forms/rules';
import { Fees } from '@kit/money/fees';
import { NavCtrl } from '@kit/nav-ctrl';
import { reais } from '@kit/text';
import { Notice } from '@kit/views/notice';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';

/** Introduces the physical card, and checks that the balance covers its fee. */
@Component({
  selector: 'page-dashboard-opcoes-solicitar-cartao-00-intro',
  templateUrl: './00-intro.page.html',
  imports: [PAGE_FRAME, DashboardTabsComponent, Notice],
})
export class DashboardOpcoesSolicitarCartao00IntroPage {
  readonly pages = { nome: screens.DashboardOpcoesSolicitarCartao01NomeCartaoPage };
  readonly fee = signal<string | undefined>(undefined);
  readonly balance = signal<{ amount: number; shown: Signal<number> } | undefined>(undefined);
  readonly text = computed(() => {
    const balance = this.balance();
    return balance ? reais(balance.shown()) : '…';
  });
  private loading?: Promise<unknown>;

  constructor(
    readonly navCtrl: NavCtrl,
    private readonly apiCtrl: ApiCtrl,
    private readonly busy: Busy,
    private readonly fees: Fees,
    private readonly utilToasts: UtilToasts,
  ) {}

  /** Reloads the fee and the balance on every visit: both may have changed. */
  ionViewWillEnter() {
    this.loading = this.setup__amounts();
  }

  private setup__amounts() {
    return Promise.all([this.setup__fee(), this.setup__balance()]);
  }

  private async setup__fee() {
    const taxes = await this.fees.ofCustomer({ anew: true });
    this.fee.set(taxes?.['tax-card-request']?.toString());
  }

  private async setup__balance() {
    const result = await this.apiCtrl.c('userdata:GetAccountBalance', undefined, SILENT);
    const amount = result.status === 'success' ? result.data.balance : undefined;
    this.balance.set(amount === undefined ? undefined : { amount, shown: countUp(amount) });
  }

  async action__goto() {
    await this.busy.run(this, async () => {
      await this.loading;
      if (!this.fee() || !this.balance()) await this.setup__amounts();
      const [fee, balance] = [this.fee(), this.balance()];
      if (!fee || !balance) return void this.utilToasts.create('serverError');
      if (balance.amount < amountOf(fee)) {
        return void this.utilToasts.say('error', 'Saldo insuficiente para realizar a solicitação do cartão.');
      }
      await this.navCtrl.push(this.pages.nome);
    });
  }
}
