import { Component, ElementRef, input, output, signal } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { Storage } from '@native/storage';
import { Busy } from '../busy';
import { announce } from '../nav-ctrl';
import { PasswordStep } from '../password/password-step';
import { Notice } from '../views/notice';
import type { LimitRequest } from './limit-request-form';

/** The whole content of a page that takes the password for a limit request, sends it and says what follows. */
@Component({
  selector: 'limit-request-password',
  imports: [Notice, PasswordStep],
  host: { class: 'contents' },
  template: `
    @if (success()) {
      <notice [picture]="picture()" [headings]="['Sua solicitação foi enviada com sucesso.']">
        <p>
          Pronto, agora é só aguardar que
          @if (request().sla_time; as days) {
            em até <b>{{ days }} dias</b>,
          }
          você será notificado via e-mail ou pode acompanhar o retorno aqui no APP!
        </p>
        <p>A solicitação no aumento de limite será concedido conforme suas movimentações em conta.</p>
      </notice>
    } @else {
      <password-step
        formKey="solicitacao-limite-password"
        second="Cancelar"
        (submitted)="action__handleSubmit($event)"
        (secondTapped)="cancelled.emit()"
      />
    }
  `,
})
export class LimitRequestPassword {
  readonly request = input.required<LimitRequest>();
  /** Shown above the success message. */
  readonly picture = input.required<string>();
  readonly cancelled = output();

  readonly success = signal(false);

  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly busy: Busy,
    private readonly element: ElementRef<HTMLElement>,
    private readonly storage: Storage,
  ) {}

  async action__handleSubmit({ password }: { password: string }) {
    await this.busy.run(this, async () => {
      const user = await this.storage.get('general:data:user_info');
      if (!user) return;
      const { formData, ...errorMessageParams } = this.request();
      const result = await this.apiCtrl.c('plan:LimitRequest', {
        formData: { ...formData, customerId: user.id, password },
        errorMessageParams,
      });
      if (result.status !== 'success') return;
      this.success.set(true);
      // If the screen reader said nothing, the customer would repeat the request. The message takes a moment to appear.
      setTimeout(() => announce(this.element.nativeElement.querySelector('h2')!), 100);
    });
  }
}
