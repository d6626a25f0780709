import { Component, type OnInit, computed, signal } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { QUIET } from '@core/api-types';
import type { CustomerPlan } from '@core/endpoints/plan';
import { dayjs, formatDate } from '@kit/dates';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { RecordList } from '@kit/lists/record-list';
import { NavCtrl } from '@kit/nav-ctrl';
import { DetailRows } from '@kit/views/detail-rows';
import { Storage } from '@native/storage';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import { usageOf } from './plan-usage';

/** How much of their plan the customer has used this month. */
@Component({
  selector: 'page-dashboard-consultas-consumo-plano',
  templateUrl: './consumo-plano.page.html',
  imports: [PAGE_FRAME, RecordList, DetailRows, DashboardTabsComponent],
})
export class DashboardConsultasConsumoPlanoPage implements OnInit {
  readonly state = signal<'waiting' | 'failed' | 'ready'>('waiting');
  readonly data = signal<CustomerPlan | undefined>(undefined);
  readonly displayData = computed(() => {
    const data = this.data();
    if (!data) return undefined;
    const day = formatDate('YMD', data.transactionsCustomer.dateTerm);
    return {
      ...data.plan,
      about: [
        { label: 'Descrição:', value: data.plan?.description },
        { label: 'Mês de referência:', value: dayjs(day).format('MMMM') },
      ],
      transactionTypes: usageOf(data),
    };
  });

  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly storage: Storage,
    readonly navCtrl: NavCtrl,
  ) {}

  async ngOnInit() {
    await this.action__GetPlanData();
  }

  async action__GetPlanData() {
    this.state.set('waiting');
    const user = await this.storage.get('general:data:user_info');
    const result = user && (await this.apiCtrl.c('plan:GetPlanData', { clientId: user.id }, QUIET));
    if (result?.status === 'success') this.data.set(result.data);
    this.state.set(result?.status === 'success' ? 'ready' : 'failed');
  }
}
