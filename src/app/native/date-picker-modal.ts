import { Component, CUSTOM_ELEMENTS_SCHEMA, input } from '@angular/core';
import { ModalController } from '@ionic/angular';
import { defineCustomElement } from '@ionic/core/components/ion-datetime.js';

defineCustomElement(); // not IonDatetime of @ionic/angular: that would join the start bundle (45 kB)

@Component({
  selector: 'kit-date-picker',
  schemas: [CUSTOM_ELEMENTS_SCHEMA],
  template: `<ion-datetime
    presentation="date"
    locale="pt-BR"
    show-default-buttons="true"
    done-text="Selecionar"
    cancel-text="Cancelar"
    [value]="date()"
    [min]="min()"
    [max]="max()"
    (ionChange)="modalCtrl.dismiss($any($event).detail.value, 'done')"
    (ionCancel)="modalCtrl.dismiss(null, 'cancel')"
  ></ion-datetime>`,
})
export class DatePickerComponent {
  readonly date = input<string>();
  readonly min = input<string>();
  readonly max = input<string>();
  constructor(readonly modalCtrl: ModalController) {}
}
