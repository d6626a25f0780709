import { Injectable } from '@angular/core';
import { ModalCtrl } from './modal-ctrl';

export interface DateChoice {
  date: string;
  min?: string;
  max?: string;
}

/** The date dialog; dates are texts "YYYY-MM-DD". Null when the customer cancels. */
@Injectable({ providedIn: 'root' })
export class DatePicker {
  constructor(private readonly modalCtrl: ModalCtrl) {}

  async show(choice: DateChoice): Promise<string | null> {
    const { DatePickerModal } = await import('./date-picker-modal');
    // For a day out of range, the calendar would mark one day and return another.
    const { min = choice.date, max = choice.date } = choice;
    const date = choice.date < min ? min : choice.date > max ? max : choice.date;
    const answer = await this.modalCtrl.open<string>(DatePickerModal, { ...choice, date }, 'date-picker', 'Calendário');
    return answer?.slice(0, 10) ?? null;
  }
}
