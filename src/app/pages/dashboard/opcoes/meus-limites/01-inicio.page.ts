import { Component, type OnInit, computed, signal } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import type { PartnerTaxes } from '@core/api-types';
import { EnvCtrl } from '@core/env-ctrl';
import { Busy } from '@kit/busy';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { Fees } from '@kit/money/fees';
import { NavCtrl } from '@kit/nav-ctrl';
import { reais } from '@kit/text';
import { DetailRows } from '@kit/views/detail-rows';
import { Storage } from '@native/storage';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import { limitTypes, loadLimitTypes } from './limit-types';

/** Shows the minimum and maximum amount per transaction, for each kind. */
@Component({
  selector: 'page-dashboard-opcoes-meus-limites-inicio-01',
  imports: [PAGE_FRAME, DashboardTabsComponent, DetailRows],
  template: `
    <page-header title="Limites ativos/diários" />
    <ion-content>
      <h2>Limites diários</h2>
      @if (failed()) {
        <button type="button" class="link" (click)="action__loadLimits()">Tentar novamente</button>
      }
      @for (card of cards(); track card.title) {
        <detail-rows [heading]="card.title" [rows]="card.rows" />
      }
      @if (!envCtrl.isSubUser) {
        <div class="actions">
          <div class="action">
            <button type="button" (click)="action__go()">Solicitar aumento de limite</button>
          </div>
        </div>
      }
    </ion-content>
    <dashboard-tabs active="opcoes" />
  `,
})
export class DashboardOpcoesMeusLimitesInicio01Page implements OnInit {
  readonly pages = { solicitacao: screens.DashboardOpcoesMeusLimitesSolicitacao02Page };
  readonly taxes = signal(limitTypes());
  readonly limits = signal<PartnerTaxes | undefined>(undefined);
  readonly failed = signal(false);
  readonly cards = computed(() => {
    const limits = this.limits();
    // An unknown limit must not appear as R$ 0,00.
    const text = (bound: string) => (limits ? reais(limits[bound] || 0) : '–');
    return this.taxes().map(({ title, key }) => ({
      title,
      rows: [
        { label: 'Valor mínimo por transação', value: text(`${key}-min`) },
        { label: 'Valor máximo por transação', value: text(`${key}-max`) },
      ],
    }));
  });

  constructor(
    readonly envCtrl: EnvCtrl,
    private readonly apiCtrl: ApiCtrl,
    private readonly busy: Busy,
    private readonly fees: Fees,
    private readonly navCtrl: NavCtrl,
    private readonly storage: Storage,
  ) {}

  async ngOnInit() {
    await Promise.all([this.action__loadLimits(), this.action__GetPlanData()]);
  }

  async action__loadLimits() {
    await this.busy.run(this, async () => this.limits.set(await this.fees.get()));
    this.failed.set(!this.limits());
  }

  async action__GetPlanData() {
    this.taxes.set((await loadLimitTypes(this.apiCtrl, this.storage)) ?? limitTypes());
  }

  action__go() {
    return this.navCtrl.push(this.pages.solicitacao);
  }
}
