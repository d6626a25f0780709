import { Component, input } from '@angular/core';
import type { CashbackTransferRequest } from '@core/endpoints/transfers';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { NavCtrl } from '@kit/nav-ctrl';
import { reais } from '@kit/text';
import { DetailRows } from '@kit/views/detail-rows';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../../tabs/tabs.component';
import { type CashbackParty, partyRows } from '../cashback-parties';

export interface CashbackGift {
  transferData: CashbackTransferRequest;
  receiverData: CashbackParty;
  senderData: CashbackParty;
}

/** Shows a transfer of cashback before the password is asked for. */
@Component({
  selector: 'page-dashboard-corvento-cashback-transfer-01-confirm',
  imports: [PAGE_FRAME, DashboardTabsComponent, DetailRows],
  template: `
    <page-header title="Transferir Cashback" />
    <ion-content>
      <h2>Dados da Transação</h2>
      <detail-rows
        [rows]="[{ label: 'Valor de cashback', value: text(navParams().transferData.amount), strong: true }]"
      />
      <detail-rows heading="Informações do destinatário" [rows]="rows(navParams().receiverData)" />
      <detail-rows heading="Informações do pagador" [rows]="rows(navParams().senderData)" />
      <div class="actions">
        <div class="action"><button type="button" (click)="nextPage()">Continuar</button></div>
      </div>
    </ion-content>
    <dashboard-tabs active="home" />
  `,
})
export class DashboardCorventoCashbackTransfer01ConfirmPage {
  readonly pages = { senha: screens.DashboardCorventoCashbackTransfer02SenhaPage };
  readonly navParams = input.required<CashbackGift>();
  readonly rows = partyRows;
  readonly text = reais;

  constructor(private readonly navCtrl: NavCtrl) {}

  nextPage() {
    return this.navCtrl.push(this.pages.senha, this.navParams());
  }
}
