import { Component, input, model } from '@angular/core';

/** A question with two answers, gathered as "true" or "false". */
@Component({
  selector: 'either-or',
  host: { class: 'contents' },
  template: `
    <fieldset class="field-group choices" data-name="questionnarie" data-type="radio" required>
      <legend>{{ question() }}</legend>
      @for (option of [true, false]; track option) {
        <label>
          <input
            class="field"
            type="radio"
            name="question"
            [value]="option"
            [checked]="option === value()"
            (change)="value.set(option)"
          />
          {{ option ? yes() : no() }}
        </label>
      }
    </fieldset>
  `,
})
export class EitherOr {
  readonly question = input.required<string>();
  readonly yes = input.required<string>();
  readonly no = input.required<string>();
  readonly value = model<boolean>();
}
