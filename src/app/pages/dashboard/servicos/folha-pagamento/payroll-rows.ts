import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, input, output } from '@angular/core';
import type { Dayjs } from 'dayjs';
import type { PayrollRecord } from '@core/endpoints/transfers';
import { formatDate } from '@kit/dates';
import { VectorComponent } from '@kit/elements/vector.component';
import { ConsentBox } from '@kit/forms/consent-box';
import { Rows } from '@kit/lists/rows';
import { formatDocument, reais } from '@kit/text';
import type { RowSelection } from './row-selection';

/** Search criteria. Empty texts, an amount of 0 and invalid dates match every payment. */
export interface PayrollFilter {
  document: string;
  name: string;
  amount?: number;
  date?: Dayjs;
}

const plain = (text: string) => text.toLowerCase().replace(/\s/g, '');

function filterPayments(
  payments: readonly PayrollRecord[],
  { document, name, amount, date }: PayrollFilter,
  dayOf: (payment: PayrollRecord) => string,
): readonly PayrollRecord[] {
  const wanted = plain(name);
  const day = date?.isValid() && date.format('DD/MM/YYYY');
  return payments.filter(
    (payment) =>
      payment.destinationDocument.includes(document) &&
      plain(payment.customerName).includes(wanted) &&
      (!amount || payment.amount === amount) &&
      (!day || dayOf(payment) === day),
  );
}

/** The payments of a payroll, possibly thousands. With a `selection`, they can be approved or refused. */
@Component({
  selector: 'payroll-rows',
  imports: [ConsentBox, NgTemplateOutlet, Rows, VectorComponent],
  template: `
    <ng-template #payment let-row>
      <vector src="pages/dashboard/consultas/menu-pagamentos-realizados" />
      <span class="text">
        {{ row.customerName }}
        <small>{{ formatDocument(row.destinationDocument) }}</small>
        @if (dateLabel(); as label) {
          <small>{{ label }} {{ dayOf(row) }}</small>
        }
        <strong>{{ reais(row.amount) }}</strong>
      </span>
    </ng-template>
    <div class="row">
      @if (selection(); as selection) {
        <consent-box [checked]="selection.isAll()" (checkedChange)="selection.tickAll($event)">
          Selecionar todos
        </consent-box>
      }
      <ng-content />
    </div>
    @if (shown().length) {
      <div class="list">
        @if (selection(); as selection) {
          <label *kitRows="let row of shown()">
            <ng-container [ngTemplateOutlet]="payment" [ngTemplateOutletContext]="{ $implicit: row }" />
            <input
              #box
              class="field"
              type="checkbox"
              [checked]="selection.has(row)"
              (change)="selection.tick(row, box.checked)"
            />
          </label>
        } @else {
          <div *kitRows="let row of shown()">
            <ng-container [ngTemplateOutlet]="payment" [ngTemplateOutletContext]="{ $implicit: row }" />
          </div>
        }
      </div>
    } @else {
      <p class="empty-message">Nenhum registro encontrado.</p>
    }
    @if (selection()?.ticked(); as ticked) {
      <div class="actions">
        <p class="note" role="status">{{ ticked.length }} registros selecionados</p>
        @if (ticked.length) {
          <div class="row">
            <div class="action">
              <button type="button" [attr.aria-label]="named(accept())" (click)="decided.emit('accepted')">
                {{ accept() }}
              </button>
            </div>
            <div class="action action-danger">
              <button type="button" [attr.aria-label]="named(refuse())" (click)="decided.emit('refused')">
                {{ refuse() }}
              </button>
            </div>
          </div>
        }
      </div>
    }
  `,
})
export class PayrollRows {
  readonly rows = input.required<readonly PayrollRecord[]>();
  /** Names the payroll for screen readers, on pages that show several. */
  readonly title = input<string>();
  readonly filter = input<PayrollFilter>();
  /** Label of each payment's date. Without it, no date is shown. */
  readonly dateLabel = input<string>();
  /** The date to show and to search by. On a refused payment, `transactionDate` is the day it was due. */
  readonly day = input<'transactionDate' | 'approvalDate'>('transactionDate');
  readonly selection = input<RowSelection<PayrollRecord>>();
  readonly accept = input('Aprovar selecionados');
  readonly refuse = input('Recusar selecionados');
  readonly decided = output<'accepted' | 'refused'>();

  readonly shown = computed(() => {
    const filter = this.filter();
    return filter ? filterPayments(this.rows(), filter, this.dayOf) : this.rows();
  });
  readonly dayOf = (payment: PayrollRecord) => formatDate('DMY', payment[this.day()] ?? '');
  readonly formatDocument = formatDocument;
  readonly reais = reais;

  /** Tells screen-reader users which payroll a button is about. */
  named(label: string): string {
    const title = this.title();
    return title ? `${label}: ${title}` : label;
  }
}
