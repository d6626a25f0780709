import { Component, input } from '@angular/core';

/** Says what happens after a request for a higher limit. Its content is the beginning of the sentence. */
@Component({
  selector: 'limit-request-note',
  template: `
    <p>
      <ng-content />, o qual será analisado e disponibilizado para seu próprio controle em sua conta. Após a
      solicitação, é só aguardar
      @if (days()) {
        por até <b>{{ days() }} dias</b>
      }
      o retorno do nosso time de compliance.
    </p>
  `,
})
export class LimitRequestNote {
  /** Empty while unknown. */
  readonly days = input.required<string>();
}
