import { Component, type ElementRef, computed, input, signal, viewChildren } from '@angular/core';
import { Busy } from '@kit/busy';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { BillLookup } from '@kit/money/bill-lookup';
import { NavCtrl } from '@kit/nav-ctrl';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';

/** Asks for the check digits of a utility bill, which its digitable line has and its barcode lacks. */
@Component({
  selector: 'page-dashboard-pagar-contas-01-c-digitos-nao-lidos',
  templateUrl: './01-c-digitos-nao-lidos.page.html',
  imports: [PAGE_FRAME, DashboardTabsComponent],
})
export class DashboardPagarContas01CDigitosNaoLidosPage {
  readonly pages = {
    'digitar-codigo': screens.DashboardPagarContas01BDigitarCodigoPage,
    'confirmacao-boleto': screens.DashboardPagarContasAConfirmacaoBoleto01ConfirmacaoPage,
  };
  readonly navParams = input.required<{ digitableLine: string; isSchedule?: boolean }>();
  readonly segments = computed(() => this.navParams().digitableLine.match(/.{11}/g) ?? []);
  readonly digits = signal<readonly string[]>([]);

  private readonly inputs = viewChildren<ElementRef<HTMLInputElement>>('digit');

  constructor(
    private readonly billLookup: BillLookup,
    private readonly busy: Busy,
    private readonly navCtrl: NavCtrl,
  ) {}

  changeNextInput(index: number) {
    const fields = this.inputs().map(({ nativeElement }) => nativeElement);
    fields[index].value = fields[index].value.replace(/\D/g, '').slice(-1);
    if (fields[index].value) fields.at(index + 1)?.focus();
    this.digits.set(fields.map(({ value }) => value).filter(Boolean));
  }

  async handleSubmit(event: Event) {
    event.preventDefault();
    const line = this.segments().map((segment, index) => segment + this.digits()[index]);
    await this.verifyBarcode(line.join(''), this.navParams().isSchedule ?? false);
  }

  async verifyBarcode(digitableLine: string, isSchedule: boolean) {
    const result = await this.busy.run(this, () => this.billLookup.find(digitableLine));
    if (result?.status === 'success') {
      await this.navCtrl.push(this.pages['confirmacao-boleto'], { paymentData: result.data, isSchedule });
    } else if (result?.errorType === 'validation_error') {
      // The next page lets the customer correct the whole line.
      await this.navCtrl.push(this.pages['digitar-codigo'], { localClipboard: digitableLine, isSchedule });
    }
  }
}
