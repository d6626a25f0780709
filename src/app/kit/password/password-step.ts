import { Component, input, output } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { FormStep } from '../forms/form-step';
import { PasswordField } from './password-field';

/** The password that confirms an operation, as its page's whole content; the page's own words stand above it. */
@Component({
  selector: 'password-step',
  imports: [FormStep, IonContent, PasswordField],
  host: { class: 'contents' },
  template: `
    <ion-content>
      <ng-content />
      <kit-form-step
        submit="Confirmar"
        [formKey]="formKey()"
        [second]="second()"
        (submitted)="submitted.emit($event)"
        (secondTapped)="secondTapped.emit()"
      >
        <kit-password-field label="Digite sua senha" />
      </kit-form-step>
    </ion-content>
  `,
})
export class PasswordStep {
  readonly formKey = input.required<string>();
  /** Text of a second button, which the page answers. */
  readonly second = input<string>();
  readonly submitted = output<{ password: string }>();
  readonly secondTapped = output();
}
