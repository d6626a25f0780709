import { Component, ElementRef, afterRenderEffect, signal, viewChild } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { SILENT, isUnanswered } from '@core/api-types';
import { EnvCtrl } from '@core/env-ctrl';
import { UtilToasts } from '@core/util-toasts';
import { Busy } from '@kit/busy';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { write } from '@kit/forms/fields';
import { FormStep } from '@kit/forms/form-step';
import { NO_ANSWER } from '@kit/forms/look-ups';
import { TextField } from '@kit/forms/text-field';
import { NavCtrl } from '@kit/nav-ctrl';
import { Scanner } from '@kit/scanner';
import { Clipboard } from '@native/clipboard';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';

/** Finds the merchant of a purchase by code or document. */
@Component({
  selector: 'cashback-compras-identificar-lojista',
  templateUrl: './identificar-lojista.page.html',
  imports: [PAGE_FRAME, DashboardTabsComponent, FormStep, TextField],
})
export class CashbackComprasIdentificarLojistaPage {
  readonly pages = { 'valor-compra': screens.CashbackComprasValorCompraPage };
  readonly ways = [
    { value: 'document', label: 'CPF/CNPJ do Parceiro' },
    { value: 'copyAndPaste', label: 'Código Copia e Cola' },
  ];
  /** Which of the two fields is on the page. The other one is removed, along with its text. */
  readonly shown = signal('');
  private readonly field = viewChild<unknown, ElementRef<HTMLElement>>('field', { read: ElementRef });

  constructor(
    readonly envCtrl: EnvCtrl,
    private readonly apiCtrl: ApiCtrl,
    private readonly busy: Busy,
    private readonly clipboard: Clipboard,
    private readonly navCtrl: NavCtrl,
    private readonly scanner: Scanner,
    private readonly utilToasts: UtilToasts,
  ) {
    // On a small phone the new field would be hidden behind the button.
    afterRenderEffect(() => this.field()?.nativeElement.scrollIntoView({ block: 'center', behavior: 'smooth' }));
  }

  showInput(way: string) {
    this.shown.set(way);
  }

  async pasteCode() {
    const text = await this.clipboard.paste().catch(() => '');
    const group = this.field()?.nativeElement;
    if (group) write(group, text);
  }

  async scanQRCode() {
    const hash = await this.scanner.read({ format: 'qr' });
    if (hash) await this.getMarketplaceInfo('', hash);
  }

  async handleSubmit({ 'cpf-cnpj': document = '', code = '' }: { 'cpf-cnpj'?: string; code?: string }) {
    if (document || code) return this.getMarketplaceInfo(document, code);
    this.refuse('Para prosseguir, insira um documento ou código Copia e Cola.');
  }

  /** Looks the merchant up by document, or by code if there is no document. */
  async getMarketplaceInfo(document: string, hash: string) {
    await this.busy.run(this, async () => {
      const result = document
        ? await this.apiCtrl.c('userdata:GetMarketplaceByCustomerDocument', document, SILENT)
        : await this.apiCtrl.c('userdata:GetMarketplaceByQRCode', hash, SILENT);
      if (result.status === 'error' && isUnanswered(result)) return this.refuse(NO_ANSWER);
      const { marketplace, customerReceiver, ...offer } = result.status === 'success' ? result.data : {};
      if (!marketplace || !customerReceiver) return this.refuse('Lojista não encontrado.');
      const marketplaceInfo = { ...offer, marketplace, customerReceiver, hash };
      await this.navCtrl.push(this.pages['valor-compra'], { marketplaceInfo });
    });
  }

  private refuse(message: string) {
    void this.utilToasts.say('error', message, 5000);
  }
}
