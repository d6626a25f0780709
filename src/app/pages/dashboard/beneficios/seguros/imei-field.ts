import { Component, input } from '@angular/core';
import { Platform } from '@ionic/angular/platform';
import { uniqueId } from '@kit/unique-id';

const HELP = {
  ios: 'O número IMEI é um código de identificação única para cada dispositivo. Para adquirir seu número IMEI, acesse Ajustes > Geral > Sobre. Basta tocar e manter o IMEI pressionado para copiá-lo. iPhones e iPads também possuem seus números nas partes traseiras do aparelho, e em suas bandejas para o cartão SIM.',
  android:
    'O número IMEI é um código de identificação única para cada dispositivo. Para adquirir seu número IMEI, basta abrir o discador de seu telefone e digitar o código *#06#.',
};

/** Asks for a phone's IMEI, and explains where to find it. The value keeps its hyphens. */
@Component({
  selector: 'imei-field',
  host: { class: 'field-group', 'data-name': 'imei', valid: 'imei', required: '' },
  template: `
    <label [attr.for]="id">IMEI</label>
    <button type="button" class="help" aria-label="Sobre o IMEI" (click)="tip.classList.toggle('show')">?</button>
    <p #tip class="explain" role="status">{{ help }}</p>
    <input
      class="field"
      inputmode="numeric"
      autocomplete="off"
      placeholder="00-000000-000000-0"
      [id]="id"
      [value]="value()"
    />
  `,
})
export class ImeiField {
  readonly value = input('');

  readonly id = uniqueId('imei');
  readonly help: string;

  constructor(platform: Platform) {
    this.help = HELP[platform.is('ios') ? 'ios' : 'android'];
  }
}
