import { Component, booleanAttribute, input, output } from '@angular/core';
import { RecordList } from '@kit/lists/record-list';
import { Policies, type PolicyEntry } from './policies';

interface PolicyRow {
  label: string;
  value: string;
  /** Needs a line of its own. */
  wide?: boolean;
}
/** The details that a page shows of a policy: groups of rows, some below a title. */
export type PolicyDetails = (entry: PolicyEntry) => { title?: string; rows: PolicyRow[] }[];

/** Lists the insured phones that the page has loaded into its `Policies`. */
@Component({
  selector: 'policy-list',
  imports: [RecordList],
  host: { class: 'contents' },
  template: `
    <record-list
      [state]="policies.state()"
      [rows]="policies.insuranceEntries()"
      empty="Nenhum seguro ativo registrado."
      (retry)="policies.action__getActiveInsurances()"
    >
      <div class="list">
        @for (entry of policies.insuranceEntries(); track entry.id) {
          <!-- Focusable unless it contains a button, so that a keyboard can scroll the page. -->
          <div
            [attr.tabindex]="cancelable() ? null : 0"
            role="group"
            [attr.aria-label]="entry.brand + ' ' + entry.model"
          >
            <span class="text">Seguro proteção de celular</span>
            <b [class]="entry.tone">{{ entry.display.status }}</b>
            @for (group of details()(entry); track $index) {
              <div class="row">
                <div>
                  @if (group.title) {
                    <b>{{ group.title }}</b>
                  }
                  <dl class="details">
                    @for (row of group.rows; track row.label) {
                      <div [class.wide]="row.wide">
                        <dt>{{ row.label }}</dt>
                        <dd>{{ row.value }}</dd>
                      </div>
                    }
                  </dl>
                </div>
              </div>
            }
            @if (cancelable()) {
              <div class="row">
                <div class="action action-danger">
                  <button
                    type="button"
                    [attr.aria-label]="'Cancelar: ' + entry.brand + ' ' + entry.model"
                    (click)="canceled.emit(entry)"
                  >
                    Cancelar
                  </button>
                </div>
              </div>
            }
          </div>
        }
      </div>
    </record-list>
  `,
})
export class PolicyList {
  readonly details = input.required<PolicyDetails>();
  readonly cancelable = input(false, { transform: booleanAttribute });
  readonly canceled = output<PolicyEntry>();

  constructor(readonly policies: Policies) {}
}
