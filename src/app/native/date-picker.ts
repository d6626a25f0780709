import { Injectable } from '@angular/core';
import { ModalController } from '@ionic/angular';

/** The phone's date dialog; dates are texts "YYYY-MM-DD". Null when the customer cancels. */
@Injectable({ providedIn: 'root' })
export class DatePicker {
  constructor(private readonly modalCtrl: ModalController) {}
  async show(componentProps: { date: string; min?: string; max?: string }): Promise<string | null> {
    const { DatePickerComponent } = await import('./date-picker-modal');
    const modal = await this.modalCtrl.create({
      component: DatePickerComponent,
      componentProps,
      cssClass: 'date-picker',
    });
    await modal.present();
    const { data, role } = await modal.onDidDismiss<string>();
    return role === 'done' && data ? data.slice(0, 10) : null;
  }
}
