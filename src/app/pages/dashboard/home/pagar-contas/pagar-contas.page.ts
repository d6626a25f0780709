import { Component, signal } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { UtilToasts } from '@core/util-toasts';
import { Busy } from '@kit/busy';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { ViewBalanceComponent } from '@kit/elements/view-balance.component';
import { Gates } from '@kit/gates';
import { isBill } from '@kit/money/bill-line';
import { BillLookup } from '@kit/money/bill-lookup';
import { Fees } from '@kit/money/fees';
import { NavCtrl } from '@kit/nav-ctrl';
import { Scanner } from '@kit/scanner';
import { type MenuEntry, MenuList } from '@kit/views/menu-list';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';

/** The ways to pay: by a bill's barcode, by its digitable line, or by another customer's payment code. */
@Component({
  selector: 'page-dashboard-pagar-contas',
  imports: [PAGE_FRAME, DashboardTabsComponent, MenuList, ViewBalanceComponent],
  template: `
    <page-header title="Pagamento de Contas" />
    <ion-content>
      <view-balance />
      <menu-list icons="pages/dashboard/home/pagar-contas/" [entries]="menuItems" (go)="action__goto($event)" />
      @if (endingTime(); as time) {
        <p class="note">Os pagamentos de boletos serão processados hoje, considerando até o horário das {{ time }}h.</p>
      }
    </ion-content>
    <dashboard-tabs active="home" />
  `,
})
export class DashboardPagarContasPage {
  readonly pages = {
    'digitar-codigo': screens.DashboardPagarContas01BDigitarCodigoPage,
    'digitos-nao-lidos': screens.DashboardPagarContas01CDigitosNaoLidosPage,
    'confirmacao-boleto': screens.DashboardPagarContasAConfirmacaoBoleto01ConfirmacaoPage,
    'escanear-qrcode': screens.DashboardPagarContas01CEscanearQrcodePage,
  };
  readonly menuItems: MenuEntry<'escanear-barcode' | 'digitar-codigo' | 'escanear-qrcode'>[] = [
    { title: 'Leitor de código de barras', key: 'escanear-barcode' },
    { title: 'Digitar código de barras', key: 'digitar-codigo' },
    { title: 'Pagar com QRCode', key: 'escanear-qrcode' },
  ];
  readonly endingTime = signal<string | undefined>(undefined);

  /** Whether the customer may use this menu, checked when the page opens. An early tap waits for the result. */
  private readonly mayPay: Promise<boolean>;

  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly billLookup: BillLookup,
    private readonly busy: Busy,
    private readonly gates: Gates,
    private readonly navCtrl: NavCtrl,
    private readonly scanner: Scanner,
    private readonly utilToasts: UtilToasts,
    fees: Fees,
  ) {
    this.mayPay = this.check__gates();
    void fees.hours().then((hours) => this.endingTime.set(hours['payment-ending-time']));
  }

  private async check__gates(): Promise<boolean> {
    const documents = this.gates.documentsState({ displayToasts: true });
    const check = this.apiCtrl.stoken__verifyTokenValidity();
    // Waits for the documents first, so that an alert about the soft token can replace their error toast.
    await documents;
    const message = 'Você precisa habilitar o seu Token para conseguir realizar pagamentos.';
    return (
      (await this.gates.softToken({ message, back: 'leave', check })) &&
      this.gates.documents({ state: documents, ok: 'leave' })
    );
  }

  async action__goto(key: 'escanear-barcode' | 'digitar-codigo' | 'escanear-qrcode') {
    if (!(await this.busy.run(this, () => this.mayPay))) return;
    if (key === 'escanear-qrcode') return this.navCtrl.push(this.pages[key]);
    const when = await this.gates.hours('payment');
    if (when === 'no') return;
    const isSchedule = when === 'schedule';
    if (key === 'digitar-codigo') await this.navCtrl.push(this.pages[key], { isSchedule });
    else await this.scanBarcode(isSchedule);
  }

  async scanBarcode(isSchedule: boolean) {
    const text = await this.scanner.read({ format: 'barcode', landscape: true });
    if (!text) return;
    // A utility bill's barcode lacks the check digits of its digitable line.
    if (/^8\d{43}$/.test(text)) {
      return this.navCtrl.push(this.pages['digitos-nao-lidos'], { digitableLine: text, isSchedule });
    }
    if (isBill(text)) return this.action__verifyBarcode(text, isSchedule);
    if (!/^\d{44}$/.test(text)) return this.billLookup.refuse();
    const message = 'Houve um erro na leitura do código de barras. Por favor, verifique se a numeração está correta.';
    void this.utilToasts.say('error', message);
    await this.navCtrl.push(this.pages['digitar-codigo'], { localClipboard: text, isSchedule });
  }

  async action__verifyBarcode(digitableLine: string, isSchedule: boolean) {
    const result = await this.busy.run(this, () => this.billLookup.find(digitableLine));
    if (result?.status !== 'success') return;
    await this.navCtrl.push(this.pages['confirmacao-boleto'], { paymentData: result.data, isSchedule });
  }
}
