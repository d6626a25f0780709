import { Component } from '@angular/core';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { NavCtrl } from '@kit/nav-ctrl';
import { Notice } from '@kit/views/notice';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';

/** Explains, once both codes are accepted, what the selfie has to show. */
@Component({
  selector: 'page-dashboard-opcoes-alterar-pergunta-validar-selfie-intro',
  imports: [PAGE_FRAME, DashboardTabsComponent, Notice],
  template: `
    <page-header title="Atualizar Dados" />
    <notice
      picture="pages/dashboard/opcoes/alterar-pergunta/selfie"
      main="Vamos lá"
      [headings]="[
        'Tudo certo... Agora só precisamos que você nos envie uma selfie de você segurando seu documento (identidade ou CNH).',
      ]"
      (mainTapped)="navCtrl.push(pages.selfie)"
    />
    <dashboard-tabs active="opcoes" />
  `,
})
export class DashboardOpcoesAlterarPerguntaValidarSelfieIntroPage {
  readonly pages = { selfie: screens.DashboardOpcoesAlterarPerguntaValidarSelfiePage };

  constructor(readonly navCtrl: NavCtrl) {}
}
