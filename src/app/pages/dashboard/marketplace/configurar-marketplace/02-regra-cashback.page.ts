import { Component, type OnInit, computed, input, signal } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { QUIET } from '@core/api-types';
import type { CashbackRule, Marketplace } from '@core/endpoints/userdata';
import { UtilAlerts } from '@core/util-alerts';
import { UtilToasts } from '@core/util-toasts';
import { Busy } from '@kit/busy';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { FormStep } from '@kit/forms/form-step';
import { SelectField } from '@kit/forms/select-field';
import { RecordList } from '@kit/lists/record-list';
import { NavCtrl } from '@kit/nav-ctrl';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';

/** The last step of opening a shop: its cashback rule. */
@Component({
  selector: 'page-dashboard-opcoes-configurar-marketplace-02-regra-cashback',
  templateUrl: './02-regra-cashback.page.html',
  imports: [PAGE_FRAME, DashboardTabsComponent, FormStep, RecordList, SelectField],
})
export class DashboardOpcoesConfigurarMarketplace02RegraCashbackPage implements OnInit {
  readonly navParams = input.required<{ marketplace: Marketplace }>();
  readonly pages = {
    opcoes: screens.DashboardOpcoesPage,
    'aprovacoes-vendas': screens.DashboardCashbackVendasAprovarVendasPage,
    'detalhes-marketplace': screens.DashboardOpcoesConfigurarMarketplaceDetalhesMarketplacePage,
  };
  readonly state = signal<'waiting' | 'failed' | 'ready'>('waiting');
  private readonly rules = signal<CashbackRule[]>([]);
  readonly options = computed(() => this.rules().map(({ id, display }) => ({ value: id, label: display })));
  /** The shop's rule, if it is still offered. */
  readonly current = signal<string | undefined>(undefined);
  /** Sales that await approval were made under the current rule, so it can't be changed yet. */
  readonly hasSaleToApproved = signal(false);

  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly busy: Busy,
    private readonly navCtrl: NavCtrl,
    private readonly utilAlerts: UtilAlerts,
    private readonly utilToasts: UtilToasts,
  ) {}

  async ngOnInit() {
    await this.setup__loadRules();
  }

  /** Fails if any request fails: the page might otherwise offer a choice that the shop doesn't have. */
  async setup__loadRules() {
    this.state.set('waiting');
    const [rules, own, sales] = await Promise.all([
      this.apiCtrl.c('userdata:GetActivesCashbackRules', undefined, QUIET),
      this.apiCtrl.c('userdata:GetCashbackRuleOfMarketplace', this.navParams().marketplace.id, QUIET),
      this.apiCtrl.c('transfers:GetSalesListForApproval', undefined, QUIET),
    ]);
    if (rules.status === 'error' || own.status === 'error' || sales.status === 'error') {
      this.state.set('failed');
      return;
    }
    const current = rules.data.find(({ id }) => id === own.data.id)?.id;
    this.rules.set(rules.data);
    this.current.set(current);
    this.hasSaleToApproved.set(Boolean(current && sales.data.length));
    this.state.set('ready');
    if (!own.data.id || current) return;
    this.utilAlerts.create({
      message:
        'Ops! A regra de cashback escolhida anteriormente não está mais ativa. Escolha outra para continuar ofertando cashback.',
      okButton: { label: 'Entendi' },
    });
  }

  cancel() {
    return this.navCtrl.setRoot(this.pages.opcoes);
  }

  async openSaleApprove() {
    await this.navCtrl.ask(this.pages['aprovacoes-vendas']);
    await this.setup__loadRules();
  }

  async handleSubmit({ cashbackRule: cashbackRulesId }: { cashbackRule: string }) {
    const { marketplace } = this.navParams();
    await this.busy.run(this, async () => {
      const body = { cashbackRulesId, marketplaceId: marketplace.id };
      const result = await this.apiCtrl.c('userdata:SetCashbackRuleToMarketplace', body);
      if (result.status === 'error') return;
      void this.utilToasts.say('success', 'Regra de cashback salva com sucesso!', 3500);
      await this.navCtrl.rootThenPush(this.pages.opcoes, this.pages['detalhes-marketplace'], { marketplace });
    });
  }
}
