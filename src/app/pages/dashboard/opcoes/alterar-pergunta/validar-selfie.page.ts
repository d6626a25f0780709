import { Component } from '@angular/core';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { NavCtrl } from '@kit/nav-ctrl';
import { DOCUMENT_TIPS } from '@kit/photo/document-tips';
import { PhotoTips } from '@kit/photo/photo-tips';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';

/** Gives tips for a selfie with the identity document in hand, then opens the camera. */
@Component({
  selector: 'page-dashboard-opcoes-alterar-pergunta-validar-selfie',
  template: `
    <page-header title="Atualizar Dados" />
    <photo-tips button="Tirar Foto" next="" (taken)="action__continue($event)">
      <section document-tips><h2>Dicas para uma foto perfeita:</h2></section>
      <section framing-tip></section>
    </photo-tips>
    <dashboard-tabs active="opcoes" />
  `,
  imports: [PAGE_FRAME, DOCUMENT_TIPS, DashboardTabsComponent, PhotoTips],
})
export class DashboardOpcoesAlterarPerguntaValidarSelfiePage {
  readonly pages = { 'change-question': screens.DashboardAlterarPerguntaPage };

  constructor(private readonly navCtrl: NavCtrl) {}

  async action__continue(selfieWithDocument: string) {
    await this.navCtrl.push(this.pages['change-question'], { selfieWithDocument });
  }
}
