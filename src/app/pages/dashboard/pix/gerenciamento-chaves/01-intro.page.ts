import { Component } from '@angular/core';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { HideableIntro } from '@kit/views/hideable-intro';
import { screens } from '@screens';

/** Explains the management of Pix keys. Each customer can hide this page. */
@Component({
  selector: 'page-dashboard-pix-gerenciamento-chaves-01-intro',
  imports: [PAGE_FRAME, HideableIntro],
  template: `
    <page-header title="Gerenciamento de Chaves" />
    <hideable-intro flag="gerenciamento-chave" [next]="pages.enderecamento">
      <h2>Gerenciamento<br />de Chaves</h2>
      <p>
        Traga suas chaves para o nosso app!<br />
        Aqui você pode registrar, gerenciar, fazer portabilidade de suas chaves de outros bancos e muito mais.
      </p>
    </hideable-intro>
  `,
})
export class DashboardPixGerenciamentoChaves01IntroPage {
  readonly pages = { enderecamento: screens.DashboardPixGerenciamentoChaves02EnderecamentoPage };
}
