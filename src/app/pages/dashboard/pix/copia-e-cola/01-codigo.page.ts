import { type AfterViewInit, Component, type ElementRef, viewChild } from '@angular/core';
import type { DecodedBRCode } from '@core/endpoints/pix';
import { UtilToasts } from '@core/util-toasts';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { type Entry, PASTED, RETURN_KEY, enter, liveLookup } from '@kit/forms/live-lookup';
import { NavCtrl } from '@kit/nav-ctrl';
import { Clipboard } from '@native/clipboard';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import { PixCodes } from '../pix-code';

/** Codes are rarely this short. A shorter one is only read after the keyboard's submit key. */
const TOO_SHORT = 100;

/** Takes a code as text, and opens its payment as soon as the code can be read. */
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
      (text, entry) => this.action__read(text, entry),
      (code) => code && this.handleSubmit(code),
    );
  }

  async pasteCode() {
    enter(this.code().nativeElement, PASTED, await this.clipboard.paste().catch(() => ''));
  }

  /** Handles the keyboard's submit key. */
  action__submit(event: Event) {
    event.preventDefault();
    enter(this.code().nativeElement, RETURN_KEY);
  }

  async handleSubmit(pixData: DecodedBRCode) {
    await this.navCtrl.push(this.pages.confirmacao, { pixData });
  }

  private action__read(text: string, { inputType, pause }: Entry): Promise<DecodedBRCode | undefined> | undefined {
    // Closes the keyboard: on iPhones it would cover the error toast.
    if ([PASTED, RETURN_KEY].includes(inputType)) this.code().nativeElement.blur();
    if (inputType === RETURN_KEY) return text ? this.pixCodes.decode(text) : undefined;
    const isPasted = inputType === PASTED;
    if (text.length > TOO_SHORT) return isPasted ? this.readPasted(text) : this.readTyped(text, pause);
    if (isPasted) {
      const message = 'Por favor, verifique os dados informados e tente novamente.';
      void this.utilToasts.say('error', message);
    }
    return undefined;
  }

  private async readPasted(text: string) {
    const code = await this.pixCodes.decode(text);
    // Clears the field for the next attempt.
    if (!code) this.code().nativeElement.value = '';
    return code;
  }

  private async readTyped(text: string, pause: Entry['pause']) {
    return (await pause()) ? this.pixCodes.decode(text) : undefined;
  }
}
