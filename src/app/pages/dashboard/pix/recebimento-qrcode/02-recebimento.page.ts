import { Component, viewChild } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { Busy } from '@kit/busy';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { Gates } from '@kit/gates';
import { NavCtrl } from '@kit/nav-ctrl';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import { ReceiveForm, type ReceiveValues } from './receive-form';

/** Makes a static code, which can be paid again and again. */
@Component({
  selector: 'page-dashboard-pix-recebimento-qrcode-02-recebimento',
  imports: [PAGE_FRAME, DashboardTabsComponent, ReceiveForm],
  template: `
    <page-header title="Recebimento por QRCode PIX" />
    <receive-form
      submit="Criar QRCode PIX Estático"
      other="QRCode PIX Dinâmico"
      (submitted)="action__handleSubmit($event)"
      (otherTapped)="go()"
    />
    <dashboard-tabs active="pix" />
  `,
})
export class DashboardPixRecebimentoQrcode02RecebimentoPage {
  readonly pages = {
    dinamico: screens.DashboardPixRecebimentoQrcode02bRecebimentoDinamicoPage,
    qrcode: screens.DashboardPixRecebimentoQrcode03QrcodeGeradoPage,
  };
  private readonly form = viewChild.required(ReceiveForm);

  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly busy: Busy,
    private readonly gates: Gates,
    private readonly navCtrl: NavCtrl,
  ) {}

  async ionViewWillEnter() {
    await this.form().setup__loadKeys();
  }

  go() {
    return this.navCtrl.push(this.pages.dinamico);
  }

  async action__handleSubmit(values: ReceiveValues) {
    await this.busy.run(this, () => this.action__createCode(values));
  }

  private async action__createCode({ key, amount, additionalInformation: description }: ReceiveValues) {
    if (!(await this.gates.pixBounds('pix-credit', amount))) return;
    const result = await this.apiCtrl.c('pix:CreateStaticBRCode', {
      key,
      ...(description && { description }),
      ...(amount > 0 && { amount }),
    });
    if (result.status === 'success') await this.navCtrl.pushAndDrop(this.pages.qrcode, { qrCodeData: result.data }, 1);
  }
}
