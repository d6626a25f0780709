import { Component } from '@angular/core';

/** Placeholder for the rows of a list while they load. */
@Component({
  selector: 'list-skeleton',
  template: `
    <div class="list skeleton" role="status" aria-label="Carregando...">
      @for (row of [1, 2, 3, 4, 5]; track row) {
        <div><i></i><span class="text"></span><b></b></div>
      }
    </div>
  `,
})
export class ListSkeleton {}
