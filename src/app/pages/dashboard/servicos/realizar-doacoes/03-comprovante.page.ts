import { Component, computed, input } from '@angular/core';
import { EnvCtrl } from '@core/env-ctrl';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { TransferReceipt, receiverRows } from '@kit/money/transfer-receipt';
import { formatCurrency } from '@kit/text';
import { InAppBrowser } from '@native/browser';
import { screens } from '@screens';
import type { AccountTransferData } from '../../enviar-dinheiro/entre-contas/01-confirmacao.page';
import { DashboardTabsComponent } from '../../tabs/tabs.component';

/** The receipt of a donation. */
@Component({
  selector: 'page-dashboard-servicos-realizar-doacoes-03-comprovante',
  imports: [PAGE_FRAME, DashboardTabsComponent, TransferReceipt],
  template: `
    <page-header title="Transferência do Bem" />
    <transfer-receipt
      kind="internal"
      headline="Transferência do Bem realizada! Obrigado!"
      again="Nova Transferência do Bem"
      [start]="pages['realizar-doacoes']"
      [id]="navParams().transferId"
      [date]="navParams().transferDate"
      [summary]="[{ label: 'Tipo de transferência:', value: 'Entre contas' }]"
      [receiver]="receiver()"
      [amount]="amount()"
    >
      <div class="notice">
        <img src="assets/imgs/pages/dashboard/servicos/doacoes/doe.png" alt="" />
        <p>O valor transferido já está disponível para a instituição.</p>
        <p>
          <b>
            O que você acha de incentivar sua rede de contatos usar este método de boa ação? Compartilhe a ideia e vamos
            ajudar aqueles que mais precisam.
          </b>
        </p>
      </div>
      <p class="note">
        Serviço oferecido gratuitamente pela plataforma:
        <button type="button" class="link" (click)="action__openLink()">{{ appName }}</button>
      </p>
    </transfer-receipt>
    <dashboard-tabs active="home" />
  `,
})
export class DashboardServicosRealizarDoacoes03ComprovantePage {
  readonly pages = { 'realizar-doacoes': screens.DashboardServicosRealizarDoacoesPage };
  readonly navParams = input.required<{
    transferId: string;
    transferDate: string;
    transferData: AccountTransferData;
  }>();

  /** The platform's web address, shown as its name. */
  readonly appName: string;
  readonly receiver = computed(() => {
    const { userName, documentNumber } = this.navParams().transferData;
    return receiverRows(userName, documentNumber);
  });
  readonly amount = computed(() => [
    { label: 'Valor transferido:', value: formatCurrency(this.navParams().transferData.amount), strong: true },
  ]);

  constructor(
    private readonly iab: InAppBrowser,
    { links }: EnvCtrl,
  ) {
    this.appName = links.donations;
  }

  async action__openLink() {
    await this.iab.create(this.appName, '_blank');
  }
}
