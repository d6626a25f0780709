import { Component, input } from '@angular/core';
import type { PixCode } from '@core/endpoints/pix';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import { ReceiveCode } from './receive-code';

/** The code of a charge, to be shown or shared. */
@Component({
  selector: 'page-dashboard-pix-recebimento-qrcode-03b-qrcode-dinamico-gerado',
  imports: [PAGE_FRAME, DashboardTabsComponent, ReceiveCode],
  template: `
    <page-header title="Recebimento por QRCode PIX" />
    <receive-code
      name="QRCode"
      title="QRCode Dinâmico e Link"
      greeting="Este é meu QRCode para você fazer"
      [code]="navParams().qrCodeData"
    />
    <dashboard-tabs active="pix" />
  `,
})
export class DashboardPixRecebimentoQrcode03bQrcodeDinamicoGeradoPage {
  readonly navParams = input.required<{ qrCodeData: PixCode }>();
}
