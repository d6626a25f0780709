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
    const date = await this.modalCtrl.open<string>(DatePickerModal, choice, 'date-picker');
    return date?.slice(0, 10) ?? null;
  }
}
