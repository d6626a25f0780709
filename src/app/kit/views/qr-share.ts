import { Component, effect, input, linkedSignal, output } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { VectorComponent } from '../elements/vector.component';
import { Share } from '../share';

/**
 * A payment code to show, copy and share, as its page's whole content. What the page projects into it appears below the
 * picture, or above it when marked with `above`.
 */
@Component({
  selector: 'qr-share',
  imports: [IonContent, VectorComponent],
  host: { class: 'contents' },
  template: `
    <ion-content>
      <ng-content select="[above]" />
      <div class="notice">
        @if (text()) {
          <div class="frame">
            <!-- Keeps the text below visible on a short screen. -->
            <img style="width: min(12rem, 22vh); aspect-ratio: 1" [src]="picture()" [alt]="name()" />
          </div>
        }
        <ng-content />
      </div>
      <div class="actions">
        <div class="row">
          @if (copy()) {
            <div class="action action-cancel">
              <button type="button" (click)="action__copy()">
                <vector src="pages/dashboard/pix/copy" /> {{ copy() }}
              </button>
            </div>
          }
          <div class="action" [class.action-cancel]="copy() || main()">
            <button type="button" [disabled]="!picture()" (click)="action__share()">
              <vector src="pages/dashboard/pix/share" /> {{ button() }}
            </button>
          </div>
        </div>
        @if (main()) {
          <div class="action">
            <button type="button" (click)="mainTapped.emit()">{{ main() }}</button>
          </div>
        }
        @if (second()) {
          <div class="action action-cancel">
            <button type="button" (click)="secondTapped.emit()">{{ second() }}</button>
          </div>
        }
      </div>
    </ion-content>
  `,
})
export class QrShare {
  /** The content of the code; empty until it is known. */
  readonly text = input.required<string>();
  /** The server's picture of the code, as a data URL. Without it, the code is drawn here. */
  readonly image = input<string>();
  /** The text shared with the picture. */
  readonly message = input.required<string>();
  /** What toasts and screen readers call the code. */
  readonly name = input('QRCode');
  /** The label of the share button. */
  readonly button = input('Compartilhar');
  /** The label of the copy button. */
  readonly copy = input<string>();
  /** The label of the main button, on pages where that is not the share button. */
  readonly main = input<string>();
  readonly second = input<string>();
  readonly mainTapped = output();
  readonly secondTapped = output();
  /** Called before sharing. If it resolves with false, it has already told the customer why. */
  readonly mayShare = input<() => Promise<boolean>>();

  readonly picture = linkedSignal(() => this.image() ?? '');

  constructor(private readonly share: Share) {
    effect(async () => {
      const text = this.text();
      if (this.image() || !text) return;
      const { qrImage } = await import('./qr-image');
      if (text === this.text()) this.picture.set(qrImage(text));
    });
  }

  async action__copy() {
    await this.share.copy(this.text(), 'Link do QRCode copiado com sucesso!');
  }

  async action__share() {
    if ((await this.mayShare()?.()) === false) return;
    await this.share.document({
      url: this.picture(),
      message: this.message(),
      done: `${this.name()} compartilhado com sucesso!`,
      failed: `Ocorreu algo de errado no compartilhamento de seu ${this.name()}. Por favor, tente novamente mais tarde.`,
    });
  }
}
