import { Component, input } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { QUIET } from '@core/api-types';
import type { TransferVoucherRequest } from '@core/endpoints/transfers';
import { screens } from '@screens';
import { NavCtrl, type PageRef } from '../nav-ctrl';
import { Share } from '../share';
import { Notice } from '../views/notice';

/** The whole content of a page that confirms a movement of cashback. The page's own text goes below the headline. */
@Component({
  selector: 'cashback-done',
  imports: [Notice],
  host: { class: 'contents' },
  template: `
    <notice
      [picture]="picture()"
      [headings]="[headline()]"
      [main]="voucher() ? share() : menu()"
      [second]="voucher() ? menu() : undefined"
      (mainTapped)="voucher() ? action__generateVoucher() : action__goToMenu()"
      (secondTapped)="action__goToMenu()"
    >
      <ng-content />
    </notice>
  `,
})
export class CashbackDone {
  readonly headline = input.required<string>();
  readonly picture = input('pages/dashboard/corvento/archive-box');
  /** The transfer whose receipt can be shared, if there is one. */
  readonly voucher = input<TransferVoucherRequest>();
  readonly share = input('compartilhar comprovante');
  readonly menu = input('Voltar para o menu');
  /** The page to go back to. */
  readonly start = input<PageRef>(screens.DashboardConsultasCashbackMenuPage);

  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly navCtrl: NavCtrl,
    private readonly sharing: Share,
  ) {}

  async action__generateVoucher() {
    const voucher = this.voucher()!;
    await this.sharing.document({ url: () => this.apiCtrl.c('transfers:GenerateVoucherV2', voucher, QUIET) });
  }

  async action__goToMenu() {
    await this.navCtrl.backTo(this.start());
  }
}
