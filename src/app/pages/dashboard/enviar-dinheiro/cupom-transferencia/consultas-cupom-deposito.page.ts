import { Component, type OnInit, computed, signal, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { ApiCtrl } from '@core/api-ctrl';
import { QUIET } from '@core/api-types';
import type { TicketTransferRecord } from '@core/endpoints/customs';
import { UtilToasts } from '@core/util-toasts';
import { Busy } from '@kit/busy';
import { addDays, dayjs } from '@kit/dates';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { groupByDay } from '@kit/lists/group-by-day';
import { RecordList } from '@kit/lists/record-list';
import { formatCurrency, formatDocument } from '@kit/text';
import { Storage } from '@native/storage';
import { DashboardTabsComponent } from '../../tabs/tabs.component';

type Filter = 'active' | 'expired';

/** The transfers that the customer has announced. */
@Component({
  selector: 'page-dashboard-consultas-cupom-deposito',
  templateUrl: './consultas-cupom-deposito.page.html',
  imports: [PAGE_FRAME, DashboardTabsComponent, RecordList],
})
export class DashboardConsultasCupomDepositoPage implements OnInit {
  readonly tabs: { filter: Filter; title: string }[] = [
    { filter: 'active', title: 'Ativos' },
    { filter: 'expired', title: 'Expirados' },
  ];
  readonly filterType = signal<Filter>('active');
  readonly state = signal<'waiting' | 'failed' | 'ready'>('waiting');
  readonly entries = computed(() => {
    const isWanted = ({ status }: TicketTransferRecord) =>
      ['active', 'waiting'].includes(status) === (this.filterType() === 'active');
    return groupByDay(this.coupons().filter(isWanted), dayOf).map((day) => ({ ...day, list: day.list.map(entryOf) }));
  });
  private readonly coupons = signal<TicketTransferRecord[]>([]);
  private readonly content = viewChild.required(IonContent);

  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly busy: Busy,
    private readonly storage: Storage,
    private readonly utilToasts: UtilToasts,
  ) {}

  async ngOnInit() {
    await this.setup__filters();
  }

  async setup__filters() {
    this.state.set('waiting');
    await this.action__getTicketTransfers();
  }

  /** Keeps the old list visible until the new one has loaded. */
  private async action__getTicketTransfers() {
    const user = await this.storage.get('general:data:user_info');
    const result = await this.apiCtrl.c('customs:GetTicketTransferInfo', { customerId: user?.id ?? '' }, QUIET);
    if (result.status === 'success') this.coupons.set(result.data);
    this.state.set(result.status === 'success' ? 'ready' : 'failed');
  }

  /** The server moves coupons from one tab to the other, so each tap loads them again. */
  async action__openTab(filter: Filter) {
    if (filter === this.filterType() || this.state() === 'waiting') return;
    this.filterType.set(filter);
    void this.content().scrollToTop(300);
    await this.setup__filters();
  }

  async action__deleteExpired(id: string) {
    await this.busy.run(this, async () => {
      const result = await this.apiCtrl.c('customs:DeleteTicketTransfer', id, QUIET);
      if (result.status === 'error') return;
      void this.utilToasts.say('success', 'Cupom de transferência excluído com sucesso');
      await this.action__getTicketTransfers();
    });
  }
}

/** The server sends a day as midnight UTC, which is still the evening before in Brazil. */
const dayOf = ({ createdAt }: TicketTransferRecord) => addDays(1, new Date(createdAt));

const entryOf = (coupon: TicketTransferRecord) => ({
  ...coupon,
  amount: `R$${formatCurrency(coupon.amount)}`,
  customerName: coupon.customerName.trim(),
  customerDocument: formatDocument(coupon.customerDocument),
  createdAt: dayjs(dayOf(coupon)).format('DD/MM/YYYY'),
});
