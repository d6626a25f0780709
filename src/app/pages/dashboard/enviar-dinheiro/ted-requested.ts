import { Component, output } from '@angular/core';
import { Notice } from '@kit/views/notice';

/** Says that a TED waits for the administration's approval. Fills its page. */
@Component({
  selector: 'ted-requested',
  imports: [Notice],
  host: { class: 'contents' },
  template: `
    <notice
      picture="general/success"
      main="Nova transferência"
      [headings]="['Solicitação de envio de dinheiro realizado!']"
      (mainTapped)="restarted.emit()"
    >
      <p>Sua solicitação de transferência bancária foi <b>realizada com sucesso</b>!</p>
      <p>Aguarde aprovação.</p>
    </notice>
  `,
})
export class TedRequested {
  readonly restarted = output();
}
