import { CUSTOM_ELEMENTS_SCHEMA, Component, ElementRef, afterNextRender, input, viewChild } from '@angular/core';
import { defineCustomElement } from '@ionic/core/components/ion-datetime.js';
import type { DateChoice } from './date-picker';
import { ModalCtrl } from './modal-ctrl';

// Uses the element itself: importing its wrapper from @ionic/angular anywhere would load the calendar at start.
defineCustomElement();

/** Labels that the calendar gives to screen readers in English, whatever its locale. */
const WORDS = new Map([
  ['Today', 'Hoje'],
  ['Show year picker', 'Escolher o mês e o ano'],
  ['Hide year picker', 'Escolher o dia'],
  ['Select a month', 'Mês'],
  ['Select a year', 'Ano'],
]);
const MONTHS = ['Mês anterior', 'Próximo mês'];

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
  private readonly calendar = viewChild.required<ElementRef<HTMLElement>>('calendar');

  constructor(readonly modalCtrl: ModalCtrl) {
    afterNextRender(() => translate(this.calendar().nativeElement.shadowRoot!));
  }
}

function translate(calendar: ShadowRoot) {
  const say = (piece: Element, label: string) => {
    if (piece.getAttribute('aria-label') !== label) piece.setAttribute('aria-label', label);
  };
  const translateAll = () => {
    calendar.querySelectorAll('ion-button').forEach((turn, index) => say(turn, MONTHS[index]));
    for (const piece of calendar.querySelectorAll('[aria-label]')) {
      const label = piece.getAttribute('aria-label')!;
      const [english] = label.split(',');
      say(piece, label.replace(english, WORDS.get(english) ?? english));
    }
  };
  // The calendar renders late, and again whenever the customer turns to another month.
  new MutationObserver(translateAll).observe(calendar, {
    subtree: true,
    childList: true,
    attributeFilter: ['aria-label'],
  });
  translateAll();
}
