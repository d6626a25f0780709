import { Component, computed, input } from '@angular/core';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { countUp } from '@kit/count-up';
import { dayjs } from '@kit/dates';
import { VectorComponent } from '@kit/elements/vector.component';
import { reais } from '@kit/text';

/** A balance, with the time at which it was read. */
@Component({
  selector: 'balance-amount',
  imports: [IonSpinner, VectorComponent],
  host: { class: 'notice', role: 'status' },
  template: `
    <vector src="pages/dashboard/consultas/saldo/saldo" style="font-size: 2.5rem" />
    @if (reading(); as reading) {
      <!-- Screen readers say only the final amount, not those on the way up to it. -->
      <p class="amount" role="img" [attr.aria-label]="reais(value()!)">
        <span aria-hidden="true">{{ reais(reading.shown()) }}</span>
      </p>
      <p class="note">Atualizado em {{ reading.time }}</p>
    } @else {
      <ion-spinner name="crescent" role="img" aria-label="Carregando..." />
    }
  `,
})
export class BalanceAmount {
  /** In reais; undefined while it loads. */
  readonly value = input.required<number | undefined>();

  readonly reading = computed(() => {
    const value = this.value();
    return value === undefined ? undefined : { shown: countUp(value), time: dayjs().format('DD/MM/YYYY - HH:mm') };
  });
  readonly reais = reais;
}
