import { Component } from '@angular/core';
import { Busy } from '@kit/busy';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { Gates } from '@kit/gates';
import { NavCtrl } from '@kit/nav-ctrl';
import { IntroFlag } from '@kit/session/intro-flag';
import { type MenuEntry, MenuList } from '@kit/views/menu-list';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';

/** The menu of Pix keys, their portability, and the daily limit. */
@Component({
  selector: 'configuracoes-pix',
  imports: [PAGE_FRAME, DashboardTabsComponent, MenuList],
  template: `
    <page-header title="Configurações PIX" />
    <ion-content>
      <menu-list icons="pages/dashboard/pix/" [entries]="menuItems" (go)="go($event)" />
    </ion-content>
    <dashboard-tabs active="pix" />
  `,
})
export class ConfiguracoesPixPage {
  readonly pages = {
    'gerenciamento-chave': screens.DashboardPixGerenciamentoChaves01IntroPage,
    'gerenciamento-chave-sem-intro': screens.DashboardPixGerenciamentoChaves02EnderecamentoPage,
    'portabilidade-pix': screens.DashboardPortabilidadePage,
    'meus-limites': screens.DashboardPixMeusLimites01InicioPage,
  };
  readonly menuItems: MenuEntry<keyof typeof this.pages>[] = [
    { title: 'Gerenciamento de Chave', key: 'gerenciamento-chave' },
    { title: 'Portabilidade PIX', key: 'portabilidade-pix' },
    { title: 'Meus Limites PIX', key: 'meus-limites' },
  ];

  constructor(
    private readonly busy: Busy,
    private readonly gates: Gates,
    private readonly introFlag: IntroFlag,
    private readonly navCtrl: NavCtrl,
  ) {}

  async go(key: keyof typeof this.pages) {
    if (key === 'meus-limites' && !(await this.check__limits())) return;
    await this.navCtrl.push(await this.introFlag.pageOf(this.pages, key));
  }

  private async check__limits() {
    const message = 'Você precisa cadastrar ao menos uma chave para conseguir alterar seus limites PIX.';
    return this.gates.holder() && this.busy.run(this, () => this.gates.pixKey(message));
  }
}
