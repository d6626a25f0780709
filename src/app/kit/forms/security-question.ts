import { Component, booleanAttribute, computed, input } from '@angular/core';
import { uniqueId } from '../unique-id';

/** The customer's own security question and its answer, each with a help text. */
@Component({
  selector: 'security-question',
  host: { class: 'contents' },
  template: `
    @for (field of fields(); track field.name) {
      <div class="field-group" required [attr.data-name]="field.name" [attr.valid]="field.rule">
        <label [attr.for]="field.id">{{ field.label }}</label>
        <button type="button" class="help" [attr.aria-label]="field.help" (click)="tip.classList.toggle('show')">
          ?
        </button>
        <p #tip class="explain" role="status">{{ field.tip }}</p>
        <input class="field" autocomplete="off" maxlength="140" [id]="field.id" [placeholder]="field.placeholder" />
      </div>
    }
  `,
})
export class SecurityQuestionFields {
  readonly id = uniqueId('security');
  /** Whether the customer has had no security question before. */
  readonly first = input(false, { transform: booleanAttribute });
  /** Whether the fields replace the customer's current question and answer. */
  readonly renewal = input(false, { transform: booleanAttribute });
  readonly questionRule = input<'security-question'>();
  readonly fields = computed(() => [
    {
      id: this.id + 'question',
      name: 'securityQuestion',
      rule: this.questionRule(),
      label: this.renewal() ? 'Nova pergunta de Segurança' : 'Pergunta de Segurança',
      placeholder: this.first() ? 'Digite a pergunta' : 'Digite a nova pergunta',
      help: 'Sobre a pergunta',
      tip: 'A pergunta deve conter no máximo 140 caracteres e não é necessário utilizar o sinal de interrogação (?).',
    },
    {
      id: this.id + 'answer',
      name: 'securityAnswer',
      rule: 'security-answer',
      label: this.renewal() ? 'Nova resposta de Segurança' : 'Resposta de Segurança',
      placeholder: this.first() ? 'Digite a resposta' : 'Digite a nova resposta',
      help: 'Sobre a resposta',
      tip:
        'A resposta não deve conter caracteres especiais e deve ser respondida com o menor número de palavras ' +
        'possíveis. Lembre-se: Não há diferenciação entre caracteres maiúsculos e minúsculos.',
    },
  ]);
}
