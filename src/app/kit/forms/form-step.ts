import { Component, ElementRef, afterNextRender, input, output } from '@angular/core';
import { NavCtrl } from '../nav-ctrl';
import { type FormValues, UtilForms } from './util-forms';

/** A form with its buttons; the page puts the field groups inside. */
@Component({
  selector: 'form-step',
  host: { class: 'contents' },
  template: `
    <form class="form" [attr.data-key]="formKey()"><ng-content /></form>
    <div class="actions">
      <div class="action action-continue" [class.action-danger]="danger() === 'submit'" [attr.data-form]="formKey()">
        <button type="button" [disabled]="disabled()">{{ submit() }}</button>
      </div>
      @if (other(); as text) {
        <div class="action action-cancel action-continue" data-diff="other" [attr.data-form]="formKey()">
          <button type="button" [disabled]="disabled()">{{ text }}</button>
        </div>
      }
      @if (second(); as text) {
        <div class="action action-cancel" [class.action-danger]="danger() === 'second'">
          <button type="button" (click)="secondTapped.emit()">{{ text }}</button>
        </div>
      }
    </div>
  `,
})
export class FormStep {
  readonly formKey = input.required<string>();
  /** Text of the button that submits. */
  readonly submit = input.required<string>();
  /** Text of another submit button, which emits `otherSubmitted` instead. */
  readonly other = input<string>();
  /** Text of a button that does not submit, but emits `secondTapped`. */
  readonly second = input<string>();
  /** The button with a destructive action. */
  readonly danger = input<'submit' | 'second'>();
  readonly disabled = input(false);
  /** The gathered values of a valid form. */
  readonly submitted = output<FormValues>();
  readonly otherSubmitted = output<FormValues>();
  readonly secondTapped = output();
  readonly validated = output<boolean>();

  constructor({ nativeElement }: ElementRef<HTMLElement>, utilForms: UtilForms, navCtrl: NavCtrl) {
    afterNextRender(() => {
      const config = {
        key: this.formKey(),
        gatherData: true,
        onSubmit: (_form: HTMLElement, values: FormValues, choice?: string | false) =>
          (choice ? this.otherSubmitted : this.submitted).emit(values),
        onValidate: (isValid: boolean) => this.validated.emit(isValid),
      };
      utilForms.setup(nativeElement, [config], navCtrl);
    });
  }
}
