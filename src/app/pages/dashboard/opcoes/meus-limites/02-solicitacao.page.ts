import { Component, type OnInit, computed, signal } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { UtilToasts } from '@core/util-toasts';
import { Busy } from '@kit/busy';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { type LimitRequest, LimitRequestForm } from '@kit/money/limit-request-form';
import { NavCtrl } from '@kit/nav-ctrl';
import { Storage } from '@native/storage';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import { type LimitTypeEntry, limitTypes, loadLimitTypes } from './limit-types';

/** The form for requesting a higher limit for one kind of transaction. */
@Component({
  selector: 'page-dashboard-opcoes-meus-limites-solicitacao-02',
  imports: [PAGE_FRAME, DashboardTabsComponent, LimitRequestForm],
  template: `
    <page-header title="Solicitação aumento de limite" />
    <limit-request-form field="maximumValue" [kinds]="kinds()" (submitted)="action__handleSubmit($event)" />
    <dashboard-tabs active="opcoes" />
  `,
})
export class DashboardOpcoesMeusLimitesSolicitacao02Page implements OnInit {
  readonly pages = { confirmacao: screens.DashboardOpcoesMeusLimitesConfirmacao03Page };
  /** Undefined until the customer's plan, which has the ids, is loaded. */
  readonly taxes = signal<LimitTypeEntry[] | undefined>(undefined);
  /** Options by name, not id: the customer may choose one before the ids are loaded. */
  readonly kinds = computed(() =>
    (this.taxes() ?? limitTypes()).map(({ key, title }) => ({ value: key, label: title })),
  );

  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly busy: Busy,
    private readonly navCtrl: NavCtrl,
    private readonly storage: Storage,
    private readonly utilToasts: UtilToasts,
  ) {}

  async ngOnInit() {
    await this.action__GetPlanData();
  }

  async action__GetPlanData() {
    this.taxes.set(await loadLimitTypes(this.apiCtrl, this.storage));
    return this.taxes();
  }

  async action__handleSubmit(request: LimitRequest) {
    await this.busy.run(this, async () => {
      const taxes = this.taxes() ?? (await this.action__GetPlanData());
      if (!taxes) return;
      const { formData } = request;
      const chosen = taxes.find(({ key }) => key === formData.transactionTypeCostId);
      if (!chosen) {
        void this.utilToasts.say('error', 'Por favor, selecione outro tipo de transação.');
        return;
      }
      const withId = { ...request, formData: { ...formData, transactionTypeCostId: String(chosen.id) } };
      await this.navCtrl.pushAndDrop(this.pages.confirmacao, withId, 1);
    });
  }
}
