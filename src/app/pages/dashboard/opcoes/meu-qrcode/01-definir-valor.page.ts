import { Component } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { EnvCtrl } from '@core/env-ctrl';
import { Busy } from '@kit/busy';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { AmountField } from '@kit/forms/amount-field';
import { FormStep } from '@kit/forms/form-step';
import { Gates } from '@kit/gates';
import { NavCtrl } from '@kit/nav-ctrl';
import { IntroFlag } from '@kit/session/intro-flag';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';

/** Creates a QR code for payments from other customers of the platform. */
@Component({
  selector: 'page-dashboard-opcoes-meu-qrcode-01-definir-valor',
  templateUrl: './01-definir-valor.page.html',
  imports: [PAGE_FRAME, AmountField, DashboardTabsComponent, FormStep],
})
export class DashboardOpcoesMeuQrcode01DefinirValorPage {
  readonly pages = {
    compartilhar: screens.DashboardOpcoesMeuQrcode02CompartilharPage,
    'receber-pix': screens.DashboardPixRecebimentoQrcode01IntroPage,
    'receber-pix-sem-intro': screens.DashboardPixRecebimentoQrcode02RecebimentoPage,
  };
  readonly appName: string;

  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly busy: Busy,
    private readonly gates: Gates,
    private readonly introFlag: IntroFlag,
    private readonly navCtrl: NavCtrl,
    { appName }: EnvCtrl,
  ) {
    this.appName = appName;
  }

  async handleSubmit({ amount }: { amount: number }) {
    await this.busy.run(this, async () => {
      const result = await this.apiCtrl.c('userdata:GenerateCommonQrCodePayment', { amount });
      if (result.status === 'success') await this.navCtrl.push(this.pages.compartilhar, { qrCode: result.data });
    });
  }

  /** Opens the Pix QR code, the only one that can be paid from other institutions. */
  async goToPix() {
    const message = 'Você precisa habilitar o seu Token para conseguir realizar transações e configurações PIX.';
    if (!(await this.busy.run(this, () => this.gates.softToken({ message })))) return;
    await this.navCtrl.push(await this.introFlag.pageOf(this.pages, 'receber-pix'));
  }
}
