import { Component, input } from '@angular/core';
import type { PixCode } from '@core/endpoints/pix';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import { ReceiveCode } from './receive-code';

/** A static code, to be shown or shared. */
@Component({
  selector: 'page-dashboard-pix-recebimento-qrcode-03-qrcode-gerado',
  imports: [PAGE_FRAME, DashboardTabsComponent, ReceiveCode],
  template: `
    <page-header title="Recebimento por QRCode PIX" />
    <receive-code
      name="QRCode PIX"
      title="QRCode PIX e Link"
      greeting="Este é meu QRCode PIX para você fazer "
      [code]="navParams().qrCodeData"
    />
    <dashboard-tabs active="pix" />
  `,
})
export class DashboardPixRecebimentoQrcode03QrcodeGeradoPage {
  readonly navParams = input.required<{ qrCodeData: PixCode }>();
}
