import { Component, viewChild } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { Busy } from '@kit/busy';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { TextField } from '@kit/forms/text-field';
import { Gates } from '@kit/gates';
import { NavCtrl } from '@kit/nav-ctrl';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import { ReceiveForm, type ReceiveValues } from './receive-form';

interface ChargeValues extends ReceiveValues {
  /** The payer's name. Like the document, it may be empty. */
  name: string;
  /** Digits. */
  cpfCnpj: string;
}

/** Makes a charge, whose code is paid once. */
@Component({
  selector: 'page-dashboard-pix-recebimento-qrcode-02b-recebimento-dinamico',
  imports: [PAGE_FRAME, DashboardTabsComponent, ReceiveForm, TextField],
  template: `
    <page-header title="Recebimento por QRCode PIX" />
    <receive-form
      submit="Criar QRCode PIX Dinâmico"
      second="Cancelar"
      other="QRCode PIX Estático"
      (submitted)="action__handleSubmit($event)"
      (secondTapped)="action__back()"
      (otherTapped)="action__back()"
    >
      <div class="field-group" data-name="name" data-type="full-name" valid="full-name">
        <label for="debtor-name">Nome do devedor:</label>
        <input class="field" id="debtor-name" autocomplete="off" autocapitalize="words" />
      </div>
      <text-field label="CPF/CNPJ do devedor:" name="cpfCnpj" rule="cpf-cnpj" optional />
    </receive-form>
    <dashboard-tabs active="pix" />
  `,
})
export class DashboardPixRecebimentoQrcode02bRecebimentoDinamicoPage {
  readonly pages = { qrcode: screens.DashboardPixRecebimentoQrcode03bQrcodeDinamicoGeradoPage };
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

  action__back() {
    return this.navCtrl.pop();
  }

  async action__handleSubmit(values: ChargeValues) {
    await this.busy.run(this, () => this.action__createCode(values));
  }

  private async action__createCode({ key, amount, name, cpfCnpj, additionalInformation: content }: ChargeValues) {
    if (!(await this.gates.pixBounds('pix-credit', amount))) return;
    const result = await this.apiCtrl.c('pix:CreateDynamicBRCodeV2', {
      data: {
        key,
        payerRequestInformation: 'request some information',
        dynamicQRCodeType: 'IMMEDIATE',
        immediate: { paymentValue: { documentValue: amount }, payerInformation: { cpfCnpj, name } },
        additionalInformation: content ? [{ content }] : [],
      },
    });
    if (result.status === 'error') return;
    await this.navCtrl.pushAndDrop(this.pages.qrcode, { qrCodeData: result.data.data }, 2);
  }
}
