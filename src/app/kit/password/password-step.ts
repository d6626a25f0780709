import { Component, input, output } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { FormStep } from '../forms/form-step';
import type { FormValues } from '../forms/util-forms';
import { PasswordField } from './password-field';

/** The password that confirms an operation, as its page's whole content; the page's words, rows and fields stand above it. */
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
  /** Text of a second button, which the page answers. */
  readonly second = input<string>();
  readonly disabled = input(false);
  /** The password, and what the page's own fields hold. */
  readonly submitted = output<FormValues>();
  readonly secondTapped = output();
}
