import { Component } from '@angular/core';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { Gates } from '@kit/gates';
import { NavCtrl } from '@kit/nav-ctrl';
import { Notice } from '@kit/views/notice';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';

/** Introduces donations, and leads to the first step. */
@Component({
  selector: 'page-dashboard-servicos-realizar-doacoes',
  imports: [PAGE_FRAME, DashboardTabsComponent, Notice],
  template: `
    <page-header title="Transferência do Bem" />
    <notice
      picture="pages/dashboard/servicos/doacoes/doe.png"
      main="Realizar Transferência"
      (mainTapped)="action__continue()"
    >
      <p>Acreditamos que todos podem contribuir para um mundo melhor.</p>
      <p>
        Nesta área você vai encontrar instituições sem fins lucrativos que defendem causas ligadas ao meio ambiente,
        proteção animal e amparo humanitário.
      </p>
      <p>Conheça e escolha uma instituição para transferir qualquer valor. Este serviço não é tarifado.</p>
    </notice>
    <dashboard-tabs active="servicos" />
  `,
})
export class DashboardServicosRealizarDoacoesPage {
  readonly pages = { instituicao: screens.DashboardServicosRealizarDoacoes01InstituicaoPage };

  constructor(
    private readonly gates: Gates,
    private readonly navCtrl: NavCtrl,
  ) {
    void this.setup__gates();
  }

  /** Checks one gate after the other, so that only one of them closes the page. */
  private async setup__gates() {
    const state = this.gates.documentsState({ displayToasts: true });
    const message = 'Você precisa habilitar o seu Token para conseguir fazer uma transferência.';
    if (await this.gates.softToken({ message, back: 'leave' })) await this.gates.documents({ state, ok: 'leave' });
  }

  async action__continue() {
    await this.navCtrl.push(this.pages.instituicao);
  }
}
