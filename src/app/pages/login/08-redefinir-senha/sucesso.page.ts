import { Component, type OnInit, signal } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { SILENT } from '@core/api-types';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { Session } from '@kit/session/session';
import { Notice } from '@kit/views/notice';

/** Says that the new password was requested, and when it will be valid. */
@Component({
  selector: 'login-08-redefinir-senha-sucesso',
  imports: [PAGE_FRAME, Notice],
  template: `
    <page-header title="Atualizar Dados" [back]="false" />
    <notice
      picture="pages/dashboard/opcoes/alterar-pergunta/success"
      main="Sair"
      [headings]="['Sua solicitação foi enviada!']"
      (mainTapped)="session.end()"
    >
      @if (requestTime() !== undefined) {
        <p>Em até {{ requestTime() }}h úteis, sua senha será alterada.</p>
      }
    </notice>
  `,
})
export class Login08RedefinirSenhaSucessoPage implements OnInit {
  /** Business hours. */
  readonly requestTime = signal<number | undefined>(undefined);

  constructor(
    private readonly apiCtrl: ApiCtrl,
    readonly session: Session,
  ) {}

  async ngOnInit() {
    const result = await this.apiCtrl.c('userdata:CheckPasswordRequestTime', undefined, SILENT);
    if (result.status === 'success') this.requestTime.set(result.data.value);
  }
}
