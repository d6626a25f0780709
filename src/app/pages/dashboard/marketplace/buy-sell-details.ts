import { Component, type OnInit, input, signal } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { SILENT } from '@core/api-types';
import { IonContent } from '@ionic/angular/ion-content';
import { DetailRows } from '@kit/views/detail-rows';
import type { ReceiptSection } from '@kit/views/receipt';

/** The details of a purchase or a sale, as the whole content of its page. */
@Component({
  selector: 'buy-sell-details',
  imports: [DetailRows, IonContent],
  host: { class: 'contents' },
  template: `
    <ion-content>
      @if (partnerLogo(); as logo) {
        <div class="notice"><img [src]="logo" alt="" /></div>
      }
      @for (section of sections(); track $index) {
        <!-- Focusable, so that a keyboard can scroll the page. -->
        <detail-rows
          tabindex="0"
          role="group"
          [attr.aria-label]="section.heading"
          [heading]="section.heading"
          [rows]="section.rows"
        />
      }
      <p class="note">Código interno de autenticação<br />{{ id() }}</p>
      <p class="note">Em caso de dúvida ou necessidade de suporte entre em contato com a Central de Relacionamento</p>
    </ion-content>
  `,
})
export class BuySellDetails implements OnInit {
  readonly sections = input.required<readonly ReceiptSection[]>();
  readonly id = input.required<string>();
  readonly partnerLogo = signal<string | undefined>(undefined);

  constructor(private readonly apiCtrl: ApiCtrl) {}

  ngOnInit() {
    void this.getPartnerLogo();
  }

  /** Silent on failure: the page works without the logo. */
  async getPartnerLogo() {
    const result = await this.apiCtrl.c('userdata:GetParameterByName', 'partner-logo-url', SILENT);
    if (result.status === 'success') this.partnerLogo.set(result.data.value);
  }
}
