import { type AfterViewInit, Component, type ElementRef, viewChild } from '@angular/core';
import type { DecodedBRCode } from '@core/endpoints/pix';
import { UtilToasts } from '@core/util-toasts';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { liveLookup } from '@kit/forms/live-lookup';
import { NavCtrl } from '@kit/nav-ctrl';
import { Clipboard } from '@native/clipboard';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import { PixCodes } from '../pix-code';

/** Hardly any code is this short; one that is can be sent off with the keyboard. */
const TOO_SHORT = 100;
/** In milliseconds: who types makes pauses, and a code has more than a hundred characters. */
const PAUSE = 1500;

/** How browsers call a paste, and the keyboard's return key. */
const [PASTED, SENT] = ['insertFromPaste', 'insertLineBreak'];

/** Takes a code as text, and goes on by itself as soon as it can be read. */
@Component({
  selector: 'page-dashboard-pix-copia-e-cola-01-codigo',
  templateUrl: './01-codigo.page.html',
  imports: [PAGE_FRAME, DashboardTabsComponent],
})
export class DashboardPixCopiaECola01CodigoPage implements AfterViewInit {
  readonly pages = { confirmacao: screens.DashboardPixCopiaECola02ConfirmacaoPage };

  private readonly code = viewChild.required<ElementRef<HTMLInputElement>>('code');

  constructor(
    private readonly clipboard: Clipboard,
    private readonly navCtrl: NavCtrl,
    private readonly pixCodes: PixCodes,
    private readonly utilToasts: UtilToasts,
  ) {}

  ngAfterViewInit() {
    liveLookup(
      this.code().nativeElement,
      (text, { inputType }) => this.action__read(text, inputType),
      (code) => code && this.handleSubmit(code),
    );
  }

  async pasteCode() {
    this.enter(await this.clipboard.paste().catch(() => ''), PASTED);
  }

  /** The keyboard's own button. */
  action__submit(event: Event) {
    event.preventDefault();
    this.enter(this.code().nativeElement.value, SENT);
  }

  async handleSubmit(pixData: DecodedBRCode) {
    await this.navCtrl.push(this.pages.confirmacao, { pixData });
  }

  private enter(text: string, inputType: string) {
    const field = this.code().nativeElement;
    field.value = text;
    field.dispatchEvent(new InputEvent('input', { inputType }));
  }

  private action__read(text: string, inputType: string): Promise<DecodedBRCode | undefined> | undefined {
    if (inputType === SENT) return text ? this.pixCodes.decode(text) : undefined;
    const isPasted = inputType === PASTED;
    if (text.length > TOO_SHORT) return isPasted ? this.readPasted(text) : this.readTyped(text);
    if (isPasted && text) {
      const message = 'Por favor, verifique os dados informados e tente novamente.';
      void this.utilToasts.say('error', message);
    }
    return undefined;
  }

  private async readPasted(text: string) {
    const code = await this.pixCodes.decode(text);
    if (!code) this.clear();
    return code;
  }

  private async readTyped(text: string) {
    await new Promise((resolve) => setTimeout(resolve, PAUSE));
    const field = this.code().nativeElement;
    return field.isConnected && field.value === text ? this.pixCodes.decode(text) : undefined;
  }

  /** Room for the next try. */
  private clear() {
    const field = this.code().nativeElement;
    field.value = '';
    field.blur();
  }
}
