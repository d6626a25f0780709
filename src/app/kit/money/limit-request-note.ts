import { Component, input } from '@angular/core';

/** What becomes of a request for a higher limit; the page puts the beginning of the sentence inside. */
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
  /** Empty while nobody knows. */
  readonly days = input.required<string>();
}
