import { CUSTOM_ELEMENTS_SCHEMA, Component, input } from '@angular/core';
import { defineCustomElement } from '@ionic/core/components/ion-datetime.js';
import type { DateChoice } from './date-picker';
import { ModalCtrl } from './modal-ctrl';

// Not the wrapper of @ionic/angular: importing it anywhere would load the calendar at start.
defineCustomElement();

@Component({
  selector: 'kit-date-picker',
  schemas: [CUSTOM_ELEMENTS_SCHEMA],
  template: `<ion-datetime
    presentation="date"
    locale="pt-BR"
    show-default-buttons="true"
    done-text="Selecionar"
    cancel-text="Cancelar"
    [value]="navParams().date"
    [min]="navParams().min"
    [max]="navParams().max"
    (ionChange)="modalCtrl.close($any($event).detail.value)"
    (ionCancel)="modalCtrl.close()"
  />`,
})
export class DatePickerModal {
  readonly navParams = input.required<DateChoice>();

  constructor(readonly modalCtrl: ModalCtrl) {}
}
