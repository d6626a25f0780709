import { Component, input, output } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { FormStep } from '../forms/form-step';
import type { FormValues } from '../forms/util-forms';
import { PasswordField } from './password-field';

/** The whole content of a page that confirms an operation by password. The page's own content goes above the field. */
@Component({
  selector: 'password-step',
  imports: [FormStep, IonContent, PasswordField],
  host: { class: 'contents' },
  template: `
    <ion-content>
      <form-step
        [formKey]="formKey()"
        [submit]="submit()"
        [second]="second()"
        [disabled]="disabled()"
        (submitted)="submitted.emit($event)"
        (secondTapped)="secondTapped.emit()"
      >
        <ng-content />
        <password-field [label]="label()" />
      </form-step>
    </ion-content>
  `,
})
export class PasswordStep {
  readonly formKey = input.required<string>();
  readonly label = input('Digite sua senha');
  readonly submit = input('Confirmar');
  /** Text of a second button, whose taps the page handles. */
  readonly second = input<string>();
  readonly disabled = input(false);
  /** The password, and the values of the page's own fields. */
  readonly submitted = output<FormValues>();
  readonly secondTapped = output();
}
