import { Component, computed, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { type ApiFailure, isUnanswered } from '@core/api-types';
import { UtilToasts } from '@core/util-toasts';
import { Busy } from '../busy';
import { VectorComponent } from '../elements/vector.component';
import { CodeBoxes, WRONG_CODE } from './code-boxes';

/** Takes the code that proves who the customer is, from an e-mail or a text message, as its page's whole content. */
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
      <!-- A new code comes with empty boxes. -->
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
  /** Asks the server whether the code is right. */
  readonly check = input.required<(userCode: string) => Promise<ApiFailure | { status: 'success' }>>();
  /** Goes on after a right one. */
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
      // Without an answer nobody knows whether the code was right, and the client has said so.
      else if (!isUnanswered(result)) void this.utilToasts.create('error', WRONG_CODE);
    });
  }
}
