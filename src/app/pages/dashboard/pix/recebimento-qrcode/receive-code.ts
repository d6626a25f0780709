import { Component, computed, input } from '@angular/core';
import type { PixCode } from '@core/endpoints/pix';
import { EnvCtrl } from '@core/env-ctrl';
import { VectorComponent } from '@kit/elements/vector.component';
import { NavCtrl } from '@kit/nav-ctrl';
import { QrShare } from '@kit/views/qr-share';

/** Shows a new code to copy or share. Fills its page. */
@Component({
  selector: 'receive-code',
  imports: [QrShare, VectorComponent],
  host: { class: 'contents' },
  template: `
    <qr-share
      copy="Copiar Link"
      main="Novo Recebimento"
      [name]="name()"
      [text]="code().textContent"
      [image]="image()"
      [message]="message()"
      (mainTapped)="action__startOver()"
    >
      <vector src="pages/dashboard/pix/pix" />
      <h2>{{ title() }}<br />criados com sucesso</h2>
      <p>Os dados ficarão visíveis ao serem lidos pelo pagador.</p>
    </qr-share>
  `,
})
export class ReceiveCode {
  readonly code = input.required<PixCode>();
  /** The name of the code in toasts. */
  readonly name = input.required<string>();
  readonly title = input.required<string>();
  /** The first line of the message that is shared. */
  readonly greeting = input.required<string>();

  readonly image = computed(() => {
    const { mimeType, imageContent } = this.code().generatedImage ?? {};
    return imageContent ? `data:${mimeType ?? 'image/png'};base64,${imageContent}` : undefined;
  });
  readonly message = computed(() =>
    [
      this.greeting(),
      'uma transferência PIX para minha Carteira Digital ',
      `${this.envCtrl.appName}: ${this.code().textContent}`,
    ].join('\n      '),
  );

  constructor(
    private readonly envCtrl: EnvCtrl,
    private readonly navCtrl: NavCtrl,
  ) {}

  /** The forms are already closed: going back leads to the page that opened them. */
  action__startOver() {
    return this.navCtrl.pop();
  }
}
