import { Component, type OnInit, computed, input, signal } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { QUIET } from '@core/api-types';
import { EnvCtrl } from '@core/env-ctrl';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { RecordList } from '@kit/lists/record-list';
import { Fees } from '@kit/money/fees';
import { NavCtrl } from '@kit/nav-ctrl';
import { formatDocument, reais } from '@kit/text';
import { type DetailRow, DetailRows } from '@kit/views/detail-rows';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import type { Coupon } from './02-dados.page';

/** Shows from which account to which account the customer now has to send the money. */
@Component({
  selector: 'page-dashboard-cupom-transferencia-03-solicitacao',
  templateUrl: './03-solicitacao.page.html',
  imports: [PAGE_FRAME, DashboardTabsComponent, DetailRows, RecordList],
})
export class DashboardCupomTransferencia03SolicitacaoPage implements OnInit {
  readonly navParams = input.required<{ transferData: Coupon }>();
  readonly institutionName: string;

  readonly rows = computed<DetailRow[]>(() => {
    const { bankName, bankBranch, bankAccount, customerDocument, amount } = this.navParams().transferData;
    return [
      { label: 'Banco:', value: bankName },
      { label: 'Agência:', value: bankBranch },
      { label: 'Conta Corrente:', value: bankAccount },
      { label: 'CPF/CNPJ:', value: formatDocument(customerDocument) },
      { label: 'Valor Transferido:', value: reais(amount) },
      { label: 'Tarifa:', value: this.fee() },
    ];
  });
  /** Where the money has to go. */
  readonly partnerRows = signal<DetailRow[]>([]);
  readonly state = signal<'waiting' | 'failed' | 'ready'>('waiting');
  private readonly fee = signal<string | undefined>(undefined);

  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly navCtrl: NavCtrl,
    envCtrl: EnvCtrl,
    fees: Fees,
  ) {
    this.institutionName = envCtrl.institutionName;
    void fees.ofCustomer().then((taxes) => this.fee.set(taxes?.['tax-ticket-transfer']?.toString()));
  }

  async ngOnInit() {
    await this.action__getPartnerAccount();
  }

  async action__getPartnerAccount() {
    this.state.set('waiting');
    const result = await this.apiCtrl.c('userdata:GetPartnerAccount', undefined, QUIET);
    if (result.status === 'success') {
      const { bankName, bankBranch, bankAccount, bankAccountDigit, document, name } = result.data;
      this.partnerRows.set([
        { label: 'Banco:', value: bankName },
        { label: 'Agência:', value: bankBranch },
        { label: 'Conta Corrente:', value: bankAccountDigit ? `${bankAccount}-${bankAccountDigit}` : bankAccount },
        { label: 'CNPJ:', value: document },
        { label: 'Nome', value: name },
      ]);
    }
    this.state.set(result.status === 'success' ? 'ready' : 'failed');
  }

  async action__back() {
    await this.navCtrl.pop();
  }
}
