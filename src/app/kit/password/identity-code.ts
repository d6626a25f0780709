import { Component, computed, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { type ApiFailure, isUnanswered } from '@core/api-types';
import { UtilToasts } from '@core/util-toasts';
import { Busy } from '../busy';
import { VectorComponent } from '../elements/vector.component';
import { CodeBoxes, WRONG_CODE } from './code-boxes';

/** The whole content of a page that verifies the customer's identity with a code from an e-mail or SMS. */
@Component({
  selector: 'identity-code',
  imports: [CodeBoxes, IonContent, VectorComponent],
  host: { class: 'contents' },
  template: `
    <ion-content>
      <div class="notice">
        <h2>{{ heading() }}</h2>
        <vector
          [src]="'pages/dashboard/opcoes/alterar-pergunta/' + (tokenType() === 'email' ? 'letter' : 'cellphone')"
        />
      </div>
      <!-- Rendered again, with empty boxes, for each kind of code. -->
      @for (type of [tokenType()]; track type) {
        <code-boxes
          label="Digitar o código de validação."
          submit="Continuar"
          [resend]="resend()"
          (code)="action__handleSubmit($event)"
        />
      }
    </ion-content>
  `,
})
export class IdentityCode {
  readonly tokenType = input.required<'email' | 'sms'>();
  readonly resend = input.required<() => Promise<unknown>>();
  /** Asks the server whether the code is valid. */
  readonly check = input.required<(userCode: string) => Promise<ApiFailure | { status: 'success' }>>();
  /** Continues after a valid code. */
  readonly next = input.required<() => Promise<unknown>>();

  readonly heading = computed(() =>
    this.tokenType() === 'email'
      ? 'Informe o código de verificação enviado para o e-mail cadastrado.'
      : 'Quase lá, digite o código de verificação enviado por SMS para o celular cadastrado.',
  );

  constructor(
    private readonly busy: Busy,
    private readonly utilToasts: UtilToasts,
  ) {}

  async action__handleSubmit(userCode: string) {
    await this.busy.run(this, async () => {
      const result = await this.check()(userCode);
      if (result.status === 'success') await this.next()();
      // Without a response, the code may still be valid, and the API client has already shown the failure.
      else if (!isUnanswered(result)) void this.utilToasts.create('error', WRONG_CODE);
    });
  }
}
