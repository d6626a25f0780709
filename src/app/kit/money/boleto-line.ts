import { Component, booleanAttribute, computed, input } from '@angular/core';
import type { CreatedBillet } from '@core/endpoints/boleto';
import { Share } from '../share';
import { formatMask } from '../text';

/** The digits of a boleto's line, in their usual groups. */
export const lineText = (digits: string) =>
  formatMask(digits, '99999.99999 99999.999999 99999.999999 9 99999999999999');

/** An issued boleto, with buttons to copy its line and to share its document. */
@Component({
  selector: 'boleto-line',
  host: { class: 'contents' },
  template: `
    <div>
      <b>Linha digitável</b>
      <p>{{ line() }}</p>
    </div>
    <div class="row">
      <div class="action action-cancel">
        <button type="button" (click)="action__copyDigitableLine()">Copiar</button>
      </div>
      <div class="action" [class.action-cancel]="!main()">
        <button type="button" (click)="action__generateVoucher()">Gerar PDF</button>
      </div>
    </div>
  `,
})
export class BoletoLine {
  readonly boleto = input.required<CreatedBillet>();
  /** Highlights the button for the document. */
  readonly main = input(false, { transform: booleanAttribute });
  readonly line = computed(() => lineText(this.boleto().digitableLine));

  constructor(private readonly share: Share) {}

  async action__copyDigitableLine() {
    await this.share.copy(this.line(), 'Linha digitável copiada com sucesso!');
  }

  async action__generateVoucher() {
    await this.share.document({ url: this.boleto().billet ?? '' });
  }
}
