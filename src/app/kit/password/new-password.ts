import { Component, ElementRef, computed, input, signal } from '@angular/core';
import { VectorComponent } from '../elements/vector.component';
import { PasswordField } from './password-field';
import { type PasswordStrength, passwordStrength } from './strength';

/** The fields for a new account password and its repetition, and the rules that it has to meet. */
@Component({
  selector: 'new-password',
  imports: [PasswordField, VectorComponent],
  host: { class: 'contents' },
  template: `
    <password-field label="Senha com 6 dígitos numéricos" [attr.data-fault]="fault()" (input)="action__check()" />
    <password-field label="Repetir Senha" confirms="password" />
    <div>
      <h2>Para criar sua senha lembre-se:</h2>
      <ul class="checks" aria-live="polite">
        @for (rule of rules(); track rule.text) {
          <li aria-atomic="true" [class]="rule.failed ? 'expense' : 'income'">
            @if (rule.failed !== undefined) {
              <vector [src]="'general/forms/' + (rule.failed ? 'wrong' : 'right')" />
              <span class="spoken">{{ rule.failed ? 'Não cumprida' : 'Cumprida' }}:</span>
            }
            <span class="text">
              {{ rule.text }}
              @if (rule.tip) {
                <small>{{ rule.tip }}</small>
              }
            </span>
          </li>
        }
      </ul>
    </div>
  `,
})
export class NewPassword {
  readonly birthDate = input.required<string>();

  private readonly errors = signal<Partial<PasswordStrength>>({});
  readonly rules = computed(() => {
    const { sequentialNumbersError, birthDateError, differentNumbersError } = this.errors();
    return [
      { text: 'Ela não deve conter números sequenciais.', tip: 'Ex: 123456', failed: sequentialNumbersError },
      { text: 'Deve ser diferente da sua data de nascimento.', failed: birthDateError },
      { text: 'Deve ter pelo menos 5 números diferentes.', failed: differentNumbersError },
    ];
  });

  /** The form's error for a password that breaks a rule. */
  readonly fault = computed(() => this.rules().find(({ failed }) => failed)?.text);

  constructor(private readonly element: ElementRef<HTMLElement>) {}

  action__check() {
    const { value } = this.element.nativeElement.querySelector('input')!;
    this.errors.set(value.length === 6 ? passwordStrength(value, this.birthDate()) : {});
  }
}
