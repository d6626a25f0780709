import { Component, computed, input } from '@angular/core';
import type { PayrollBatch } from '@core/endpoints/transfers';
import { dayjs, formatDate } from '@kit/dates';
import { reais } from '@kit/text';

/** The summary of a payroll. Projected content, such as a button, appears beside the title. */
@Component({
  selector: 'payroll-card',
  host: { class: 'list' },
  template: `
    <div>
      <h2 class="text">{{ title() }}</h2>
      <ng-content />
      <div class="row">
        <dl class="details">
          @for (figure of figures(); track figure.label) {
            <div>
              <dt>{{ figure.label }}</dt>
              <dd>{{ figure.value }}</dd>
            </div>
          }
        </dl>
      </div>
    </div>
  `,
})
export class PayrollCard {
  readonly payroll = input.required<PayrollBatch>();
  /** Label for the names of those who approved or refused the payroll. Without a label, no names are shown. */
  readonly decidedBy = input<string>();

  /** "Folha de pagamento - Março" */
  readonly title = computed(() => {
    const month = dayjs(formatDate('YMD', this.payroll().createdAt)).format('MMMM');
    return `Folha de pagamento - ${month.charAt(0).toUpperCase()}${month.slice(1)}`;
  });
  readonly total = computed(() => reais(this.payroll().records.reduce((sum, { amount }) => sum + amount, 0)));
  readonly figures = computed(() => {
    const { createdByName, createdAt, approvedByNames = '', records } = this.payroll();
    const decidedBy = this.decidedBy();
    return [
      { label: 'Valor Total', value: this.total() },
      { label: 'N º de registros', value: records.length },
      { label: 'Data do cadastro', value: formatDate('DMY', createdAt) },
      { label: 'Cadastrada por:', value: createdByName },
      ...(decidedBy ? [{ label: decidedBy, value: approvedByNames }] : []),
    ];
  });
}
