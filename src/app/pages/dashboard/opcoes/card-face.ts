import { Component, computed, effect, input } from '@angular/core';
import { EnvCtrl } from '@core/env-ctrl';
import { PrivacyScreen } from '@native/privacy-screen';

/** Draws a payment card with the partner's picture, if there is one. Projected content is printed on the card. */
@Component({
  selector: 'card-face',
  host: { class: 'plastic' },
  template: `
    <div class="picture" [style.background-image]="picture"></div>
    @if (isWhole()) {
      <b>{{ number() }}</b>
    } @else {
      <b role="img" [attr.aria-label]="number() ? 'Cartão final ' + number() : 'Cartão'">XXXX XXXX XXXX {{ end() }}</b>
    }
    <ng-content />
  `,
})
export class CardFace {
  /** The last digits, empty if unknown, or the full number in groups of four. */
  readonly number = input.required({ transform: (text?: string | null) => text ?? '' });

  readonly isWhole = computed(() => this.number().length > 4);
  readonly end = computed(() => this.number().padEnd(4, 'X'));
  readonly picture: string;

  constructor({ links, partnerID }: EnvCtrl, privacyScreen: PrivacyScreen) {
    this.picture = `url("${links.cardPictures}virtual-cards-templates/${partnerID}.png")`;
    effect((onCleanup) => {
      if (this.isWhole()) onCleanup(privacyScreen.cover());
    });
  }
}
