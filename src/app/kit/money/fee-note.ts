import { Component, input, signal } from '@angular/core';
import { Fees } from './fees';

/** Shows a fee by its key in the fee map, or nothing while the fee is unknown. */
@Component({
  selector: 'fee-note',
  host: { class: 'note' },
  template: '@if (taxes()?.[fee()]; as text) {{{ label() }} {{ text }}}',
})
export class FeeNote {
  readonly fee = input.required<string>();
  readonly label = input('Tarifa:');
  readonly taxes = signal<Awaited<ReturnType<Fees['ofCustomer']>>>(undefined);

  constructor(fees: Fees) {
    void fees.ofCustomer().then((taxes) => this.taxes.set(taxes));
  }
}
