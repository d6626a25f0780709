import { Component, type ElementRef, input, viewChild } from '@angular/core';
import { Busy } from '@kit/busy';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { FormStep } from '@kit/forms/form-step';
import { TextField } from '@kit/forms/text-field';
import { BillLookup } from '@kit/money/bill-lookup';
import { FeeNote } from '@kit/money/fee-note';
import { NavCtrl } from '@kit/nav-ctrl';
import { Clipboard } from '@native/clipboard';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';

/** Takes the digitable line of a bill, typed or pasted. */
@Component({
  selector: 'page-dashboard-pagar-contas-01-b-digitar-codigo',
  templateUrl: './01-b-digitar-codigo.page.html',
  imports: [PAGE_FRAME, DashboardTabsComponent, FeeNote, FormStep, TextField],
})
export class DashboardPagarContas01BDigitarCodigoPage {
  readonly pages = { confirmacao: screens.DashboardPagarContasAConfirmacaoBoleto01ConfirmacaoPage };
  readonly navParams = input.required<{
    isSchedule: boolean;
    /** The digits that the camera has read, to be corrected. */
    localClipboard?: string;
  }>();

  private readonly line = viewChild.required<ElementRef<HTMLTextAreaElement>>('line');

  constructor(
    private readonly billLookup: BillLookup,
    private readonly busy: Busy,
    private readonly clipboard: Clipboard,
    private readonly navCtrl: NavCtrl,
  ) {}

  async pasteCode() {
    const text = await this.clipboard.paste().catch(() => '');
    if (!text) return; // what was typed stays
    const field = this.line().nativeElement;
    field.value = text;
    field.dispatchEvent(new Event('input'));
    field.dispatchEvent(new Event('change'));
  }

  async action__handleSubmit({ digitableLine, description }: { digitableLine: string; description: string }) {
    const result = await this.busy.run(this, () => this.billLookup.find(digitableLine));
    if (result?.status !== 'success') return;
    const { isSchedule } = this.navParams();
    await this.navCtrl.push(this.pages.confirmacao, { paymentData: result.data, description, isSchedule });
  }
}
