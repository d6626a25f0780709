import { Component } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import type { ApiResult, Voucher } from '@core/api-types';
import type { CreatedBillet } from '@core/endpoints/boleto';
import { dayjs } from '@kit/dates';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { lineText } from '@kit/money/boleto-line';
import { Once } from '@kit/once';
import { Share } from '@kit/share';
import { type MenuEntry, MenuList } from '@kit/views/menu-list';
import { DashboardTabsComponent } from '../../../tabs/tabs.component';

/** The fixed instalment, and the investment that it is paid into. */
const INSTALMENT = {
  type: 'billing',
  skipPdf: false,
  message: 'Pagamento de seguro',
  amount: 35,
  investmentId: '187318371829371892371837913',
} as const;

/** Issues a boleto for an instalment of the earlier insurance on first request, then reuses it. No page leads here. */
@Component({
  selector: 'page-dashboard-seguros-historico-pagamentos-01-boletos',
  imports: [PAGE_FRAME, DashboardTabsComponent, MenuList],
  template: `
    <page-header title="Historico de pagamentos" />
    <ion-content>
      <p>Você pode gerar o boleto ou copiar o código de barras para realizar o pagamento da parcela.</p>
      <menu-list [entries]="menuItems" (go)="go($event)" />
    </ion-content>
    <dashboard-tabs active="beneficios" />
  `,
})
export class DashboardSegurosHistoricoPagamentos01BoletosPage {
  readonly menuItems: MenuEntry<'pdf' | 'line'>[] = [
    { title: 'Gerar Boleto para Pagamento', key: 'pdf' },
    { title: 'Copiar Código de Barras Boleto', key: 'line' },
  ];
  private boleto?: CreatedBillet;

  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly once: Once,
    private readonly share: Share,
  ) {}

  async go(key: 'pdf' | 'line') {
    await (key === 'pdf' ? this.action__downloadPDF() : this.action__copyDigitableLine());
  }

  async action__downloadPDF() {
    await this.share.document({
      url: () => this.voucher(),
      ask: 'Deseja baixar o PDF do boleto?',
      failed: 'Ocorreu um erro com a criação do PDF. Por favor, tente novamente mais tarde.',
    });
  }

  async action__copyDigitableLine() {
    const boleto = await this.action__createBillet();
    if (boleto) await this.share.copy(lineText(boleto.digitableLine), 'Linha digitável copiada com sucesso!');
  }

  private async voucher(): Promise<ApiResult<Voucher>> {
    const boleto = await this.action__createBillet();
    return boleto ? { status: 'success', data: { url: boleto.billet ?? '' } } : { status: 'error' };
  }

  /** Undefined after a failure, which has already been reported to the customer. */
  private async action__createBillet(): Promise<CreatedBillet | undefined> {
    const due_date = dayjs().add(3, 'day').format('YYYY-MM-DD');
    const issued =
      !this.boleto &&
      (await this.once.send(this, {
        name: `insurance boleto ${due_date}`,
        proof: { where: 'os seus boletos emitidos' },
        send: () => this.apiCtrl.c('boleto:CreateBilletInsurance', { ...INSTALMENT, due_date }),
      }));
    if (issued) this.boleto = issued.data;
    return this.boleto;
  }
}
