import { Component, type OnInit, type WritableSignal, computed, signal } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { type ApiResult, type ApprovalDecision, type CallOptions, QUIET } from '@core/api-types';
import { EnvCtrl } from '@core/env-ctrl';
import { UtilToasts } from '@core/util-toasts';
import { dayjs } from '@kit/dates';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { Gates } from '@kit/gates';
import { type Decision, DecisionList } from '@kit/lists/decision-list';
import { RecordList } from '@kit/lists/record-list';
import { BillLookup } from '@kit/money/bill-lookup';
import { Once } from '@kit/once';
import { Position } from '@kit/position';
import { formatCurrency } from '@kit/text';
import { NetworkInterface } from '@native/network-interface';
import { Storage } from '@native/storage';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import { Decided } from '../decided';
import { type RequestItem, billItems, internalItems, pixItems, tedItems } from './requests';

/** A kind of payment that a company's invited users can request. */
interface Kind {
  heading: string;
  /** As named in the toast after a decision. */
  name: string;
  /** An invited user needs one of these permissions to decide, or its "approve-…" variant. */
  operations: readonly string[];
  load: (options: CallOptions) => Promise<ApiResult<RequestItem[]>>;
  send: (item: RequestItem, decision: ApprovalDecision) => Promise<ApiResult | undefined>;
}
interface Section extends Kind {
  items: WritableSignal<RequestItem[]>;
}

/** Approves or refuses what the company's invited users want to pay. Money moves only on approval. */
@Component({
  selector: 'page-dashboard-servicos-aprovacoes',
  templateUrl: './aprovacoes.page.html',
  imports: [PAGE_FRAME, DashboardTabsComponent, DecisionList, RecordList],
})
export class DashboardServicosAprovacoesPage implements OnInit {
  readonly state = signal<'waiting' | 'failed' | 'ready'>('waiting');
  readonly balanceAmount = signal('');
  private readonly kinds: Kind[] = [
    {
      heading: 'Pagamentos',
      name: 'pagamento',
      operations: ['payment'],
      load: async (options) =>
        mapped(await this.apiCtrl.c('payment:GetPaymentRequests', undefined, options), billItems),
      send: async ({ id, digitableLine }, requestData) => {
        // The bill may have been paid elsewhere meanwhile.
        const isPayable =
          requestData.value === 'refused' || (await this.billLookup.find(digitableLine!)).status === 'success';
        return isPayable ? this.apiCtrl.c('payment:RequestApproval', { requestId: id, requestData }) : undefined;
      },
    },
    {
      heading: 'Transferências Externas',
      name: 'transferência bancária',
      operations: ['ted'],
      load: async (options) =>
        mapped(await this.apiCtrl.c('transfers:GetExternalTransfersRequests', undefined, options), tedItems),
      send: ({ id }, requestData) => this.apiCtrl.c('transfers:RequestApproval', { requestId: id, requestData }),
    },
    {
      heading: 'Transferências Internas',
      name: 'transferência interna (entre contas)',
      operations: ['ted', 'payment'],
      load: async (options) =>
        mapped(await this.apiCtrl.c('transfers:getInternalTransfers', { type: 'internal' }, options), internalItems),
      send: ({ id: requestId }, { value, approveCustomerId = '' }) => {
        const approvalDate = dayjs().format('YYYY-MM-DD [00:00:00]');
        const requestData = [{ requestId, value, approvalDate, approveCustomerId }];
        return this.apiCtrl.c('transfers:ApproveInternalRequests', { requestData });
      },
    },
    {
      heading: 'PIX',
      name: 'transferência PIX',
      operations: ['pix-transfer'],
      load: async (options) =>
        mapped(await this.apiCtrl.c('pix:GetPIXTransfersRequests', undefined, options), pixItems),
      send: ({ id }, requestData) => this.apiCtrl.c('pix:RequestApproval', { requestId: id, requestData }),
    },
  ];
  readonly sections = this.kinds.map((kind): Section => ({ ...kind, items: signal([]) }));
  readonly isEmpty = computed(() => this.sections.every(({ items }) => !items().length));

  private customerLocation?: string;
  private customerIp?: string;

  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly billLookup: BillLookup,
    private readonly decided: Decided,
    private readonly envCtrl: EnvCtrl,
    private readonly gates: Gates,
    private readonly networkInterface: NetworkInterface,
    private readonly once: Once,
    private readonly position: Position,
    private readonly storage: Storage,
    private readonly utilToasts: UtilToasts,
  ) {}

  async ngOnInit() {
    await Promise.all([
      this.action__getUserLocation(),
      this.action__getUserIp(),
      this.action__getLists(),
      this.action__getAccountBalance(),
    ]);
  }

  /** Shows all lists at once: a late one would push another request under the customer's finger. */
  async action__getLists() {
    this.state.set('waiting');
    const loaded = await Promise.all(this.sections.map((one) => this.load(one, QUIET)));
    this.state.set(loaded.every(Boolean) ? 'ready' : 'failed');
  }

  async action__getAccountBalance() {
    const balances = await this.gates.balance();
    if (balances) this.balanceAmount.set(formatCurrency(balances.balance));
  }

  /** If the phone gives no location, decisions are sent without one. */
  async action__getUserLocation() {
    const options = { timeout: 10_000, enableHighAccuracy: true, maximumAge: 3600 };
    const position = await this.position.get({ options });
    if (position) this.customerLocation = `${position.lat}, ${position.lng}`;
  }

  async action__getUserIp() {
    this.customerIp = await this.networkInterface.getIPAddress();
  }

  mayDecide({ operations }: Section): boolean {
    return this.envCtrl.mayPay(...operations);
  }

  async action__decide(section: Section, { item, decision }: Decision<RequestItem>) {
    const isAccepted = decision === 'accepted';
    const done = await this.once.send(this, {
      name: `${section.name} request ${item.id}`,
      proof: {
        where: 'se a proposta ainda está na lista',
        label: 'Atualizar lista',
        open: () => Promise.all([this.action__getLists(), this.action__getAccountBalance()]),
      },
      send: async () => {
        const user = await this.storage.get('general:data:user_info');
        return section.send(item, {
          value: decision,
          approvalDate: String(Date.now()),
          approveCustomerId: user?.id,
          location: this.customerLocation,
          customerIp: this.customerIp,
          ...(!isAccepted && { refuseReason: 'No description provided' }),
        });
      },
    });
    if (done) {
      this.decided.add(section.name, [item.id]);
      const outcome = isAccepted ? 'APROVADA com sucesso!' : 'RECUSADA com sucesso.';
      void this.utilToasts.say('success', `A proposta de ${section.name} foi ${outcome}`, 6000);
    }
    // Reload after a failure, too: somebody else may have decided meanwhile.
    const isLoaded = await this.load(section, { displayToasts: false });
    if (done || isLoaded) await this.action__getAccountBalance();
  }

  private async load({ name, items, load }: Section, options: CallOptions): Promise<boolean> {
    const result = await load(options);
    if (result.status === 'success') items.set(result.data);
    items.update((all) => this.decided.leaveOut(name, all));
    return result.status === 'success';
  }
}

const mapped = <T, R>(result: ApiResult<T>, map: (data: T) => R): ApiResult<R> =>
  result.status === 'success' ? { ...result, data: map(result.data) } : result;
