import { Component, input, output } from '@angular/core';

export type PayrollStatus = 'waiting' | 'accepted' | 'refused';

/** Labels for the date of an approved or refused payment. */
export const DATE_LABELS = { accepted: 'Data do pagamento', refused: 'Data da recusa' };

const TABS: [PayrollStatus, string][] = [
  ['waiting', 'Pendente'],
  ['accepted', 'Aprovado'],
  ['refused', 'Reprovado'],
];

/** Switches between pending, approved and refused payrolls. */
@Component({
  selector: 'payroll-tabs',
  template: `
    <div class="tabs" role="group" aria-label="Situação">
      @for (tab of tabs; track tab[0]) {
        <button
          type="button"
          [class.active]="tab[0] === active()"
          [attr.aria-pressed]="tab[0] === active()"
          (click)="go.emit(tab[0])"
        >
          {{ tab[1] }}
        </button>
      }
    </div>
  `,
})
export class PayrollTabs {
  readonly active = input.required<PayrollStatus>();
  readonly go = output<PayrollStatus>();
  readonly tabs = TABS;
}
