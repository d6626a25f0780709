import { Component, computed, input } from '@angular/core';
import type { CommonQrCode } from '@core/endpoints/userdata';
import { EnvCtrl } from '@core/env-ctrl';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { Share } from '@kit/share';
import { reais } from '@kit/text';
import { QrShare } from '@kit/views/qr-share';
import { DashboardTabsComponent } from '../../tabs/tabs.component';

/** Shows the new QR code, to be scanned, copied or shared. */
@Component({
  selector: 'page-dashboard-opcoes-meu-qrcode-02-compartilhar',
  imports: [PAGE_FRAME, DashboardTabsComponent, QrShare],
  template: `
    <page-header title="Meu QRCode" />
    <qr-share button="Compartilhar QRCode" [text]="hashQrCode()" [message]="message">
      <h2>QrCode criado com sucesso!</h2>
      <p>
        Valor: <b>{{ displayedValue() }}</b>
      </p>
      <p>O pagamento também pode ser feito copiando e colando o código do QRCode abaixo:</p>
      <div class="list">
        <div>
          <span class="text">{{ hashQrCode() }}</span>
          <button type="button" class="link" (click)="copyHashQrCode()">copiar</button>
        </div>
      </div>
    </qr-share>
    <dashboard-tabs active="opcoes" />
  `,
})
export class DashboardOpcoesMeuQrcode02CompartilharPage {
  readonly navParams = input.required<{ qrCode: CommonQrCode }>();

  readonly hashQrCode = computed(() => this.navParams().qrCode.hash);
  readonly displayedValue = computed(() => {
    const { amount } = this.navParams().qrCode;
    return amount ? reais(amount) : 'será definido pelo pagador';
  });
  readonly message: string;

  constructor(
    private readonly share: Share,
    { appName }: EnvCtrl,
  ) {
    this.message = `Este é meu QRCode para você adicionar como contato na sua Carteira Digital ${appName}`;
  }

  copyHashQrCode() {
    return this.share.copy(this.hashQrCode(), 'Código do QrCode copiado com sucesso!');
  }
}
