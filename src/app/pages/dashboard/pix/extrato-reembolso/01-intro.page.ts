import { Component } from '@angular/core';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { HideableIntro } from '@kit/views/hideable-intro';
import { screens } from '@screens';

/** Explains the Pix statement. Each customer can hide this page. */
@Component({
  selector: 'page-dashboard-pix-extrato-reembolso-01-intro',
  imports: [PAGE_FRAME, HideableIntro],
  template: `
    <page-header title="Extrato" />
    <hideable-intro flag="extrato-reembolso" [next]="pages.filtro">
      <h2>Extrato</h2>
      <p>
        Aqui você pode ver suas transferências feitas com PIX. Clique nelas para saber mais, baixar o comprovante ou
        relatar um ocorrido.
      </p>
    </hideable-intro>
  `,
})
export class DashboardPixExtratoReembolso01IntroPage {
  readonly pages = { filtro: screens.DashboardPixExtratoReembolso02aFiltroPeriodoPage };
}
