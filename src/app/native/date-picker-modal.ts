import { CUSTOM_ELEMENTS_SCHEMA, Component, input } from '@angular/core';
import { defineCustomElement } from '@ionic/core/components/ion-datetime.js';
import type { DateChoice } from './date-picker';
import { ModalCtrl } from './modal-ctrl';

// Not the wrapper of @ionic/angular: importing it anywhere would load the calendar at start.
defineCustomElement();

@Component({
  selector: 'date-picker',
  schemas: [CUSTOM_ELEMENTS_SCHEMA],
  template: `
    <ion-datetime
      #calendar
      presentation="date"
      locale="pt-BR"
      size="cover"
      [value]="navParams().date"
      [min]="navParams().min"
      [max]="navParams().max"
    ></ion-datetime>
    <div class="actions">
      <div class="action"><button type="button" (click)="modalCtrl.close(calendar.value)">Selecionar</button></div>
      <div class="action action-cancel"><button type="button" (click)="modalCtrl.close()">Cancelar</button></div>
    </div>
  `,
})
export class DatePickerModal {
  readonly navParams = input.required<DateChoice>();

  constructor(readonly modalCtrl: ModalCtrl) {}
}
