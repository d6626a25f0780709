import { Component, input, linkedSignal, output } from '@angular/core';
import type { BuySellFilter } from '@core/endpoints/transfers';
import { EnvCtrl } from '@core/env-ctrl';
import type { Option } from '@kit/forms/select-field';
import { PeriodFilter } from '@kit/lists/period-filter';
import { type BuySellPeriod, FIRST_TAB } from './buy-sell';

/** Filters a list of purchases or sales, as the whole content of its page. */
@Component({
  selector: 'buy-sell-filter',
  imports: [PeriodFilter],
  host: { class: 'contents' },
  template: `
    <period-filter
      label="Forma de Pagamento"
      name="paymentWay"
      [first]="first"
      [options]="ways"
      [shown]="shown()"
      [(choice)]="paymentWay"
      (filtered)="filtered.emit({ ...$event, paymentWay: paymentWay() })"
    />
  `,
})
export class BuySellFilterForm {
  readonly shown = input.required<BuySellPeriod>();
  readonly filtered = output<BuySellPeriod>();

  readonly first = FIRST_TAB;
  readonly paymentWay = linkedSignal(() => this.shown().paymentWay);
  readonly ways: Option<NonNullable<BuySellFilter['paymentWay']>>[];

  constructor({ partnerShortName }: EnvCtrl) {
    this.ways = [
      { value: 'both', label: 'Ambos' },
      { value: 'other-ways', label: 'Outras Formas' },
      { value: 'account', label: partnerShortName },
      { value: 'account-and-other-ways', label: `${partnerShortName} e Outras Formas` },
    ];
  }
}
