import { Component } from '@angular/core';
import type { PixChargePayload } from '@core/endpoints/pix';
import { Busy } from '@kit/busy';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { ViewBalanceComponent } from '@kit/elements/view-balance.component';
import { NavCtrl } from '@kit/nav-ctrl';
import { Scanner } from '@kit/scanner';
import { Storage } from '@native/storage';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import { PixCodes } from '../pix-code';

/** Scans a code and opens its payment. */
@Component({
  selector: 'page-dashboard-pix-pagamento-qrcode-02-pagamento',
  templateUrl: './02-pagamento.page.html',
  imports: [PAGE_FRAME, DashboardTabsComponent, ViewBalanceComponent],
})
export class DashboardPixPagamentoQrcode02PagamentoPage {
  readonly pages = {
    'confirmar-transacao-estatico': screens.QrCodeEstaticoConfirmarTransacaoPage,
    'confirmar-transacao-dinamico': screens.QrCodeDinamicoConfirmarTransacaoPage,
    'selecionar-chave-manual': screens.DashboardPixCopiaECola01CodigoPage,
  };

  constructor(
    private readonly busy: Busy,
    private readonly navCtrl: NavCtrl,
    private readonly pixCodes: PixCodes,
    private readonly scanner: Scanner,
    private readonly storage: Storage,
  ) {}

  go() {
    return this.navCtrl.push(this.pages['selecionar-chave-manual']);
  }

  action__cancel() {
    return this.navCtrl.pop();
  }

  async scanQRCode() {
    const text = await this.scanner.read({ format: 'qr' });
    if (text) await this.busy.run(this, () => this.action__open(text));
  }

  private async action__open(text: string) {
    const code = await this.pixCodes.decode(text);
    if (!code) return;
    const { brCodeData, keyData: receiver } = code;
    const { payload, ...brCode } = brCodeData.decodedData;
    if (brCodeData.type === 'DYNAMIC' && payload) {
      const charge = { ...brCode, payload: await this.withDebtor(payload) };
      await this.navCtrl.push(this.pages['confirmar-transacao-dinamico'], { brCode: charge, receiver });
    } else {
      await this.navCtrl.push(this.pages['confirmar-transacao-estatico'], { brCode: brCodeData.decodedData, receiver });
    }
  }

  /** Enters the customer as the payer of a charge that names none. */
  private async withDebtor(charge: PixChargePayload): Promise<PixChargePayload> {
    const user = await this.storage.get('general:data:user_info');
    if (charge.devedor || !user) return charge;
    const { cnpj, cpf, socialname, fullname } = user;
    return { ...charge, devedor: { cnpj: cnpj ?? undefined, cpf, nome: socialname || fullname } };
  }
}
