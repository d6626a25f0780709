import { Component, computed } from '@angular/core';
import { Platform } from '@ionic/angular/platform';
import { EnvCtrl } from '@core/env-ctrl';
import { Busy } from '@kit/busy';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { Gates } from '@kit/gates';
import { NavCtrl } from '@kit/nav-ctrl';
import { type MenuEntry, MenuList } from '@kit/views/menu-list';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../tabs/tabs.component';

/** Menu entries that need the soft token, with the purpose that the alert names. */
const NEEDS_SOFT_TOKEN = new Map([
  ['contatos', 'acessar a lista de contatos'],
  ['aprovacoes', 'conseguir acessar as aprovações'],
  ['folha-pagamento', 'conseguir acessar as folhas de pagamento'],
]);

/** The menu of account services. After `Gates.softToken`, going back from the soft-token page usually leads here. */
@Component({
  selector: 'page-dashboard-servicos',
  templateUrl: './servicos.page.html',
  imports: [PAGE_FRAME, DashboardTabsComponent, MenuList],
})
export class DashboardServicosPage {
  readonly pages = {
    'folha-pagamento': screens.DashboardServicosFolhaPagamentoPendentesPage,
    aprovacoes: screens.DashboardServicosAprovacoesPage,
    usuarios: screens.DashboardServicosUsuariosPage,
    'indicar-amigos': screens.DashboardServicosIndicarAmigos01DadosPage,
    contatos: screens.DashboardServicosContatosPage,
    token: screens.DashboardServicosToken00InicioPage,
    touch: screens.TouchPage,
    'cupom-transferencia': screens.DashboardCadastrarCupom02DadosPage,
  };
  readonly menuItems = computed((): MenuEntry<keyof typeof this.pages>[] => {
    const { activeFeatures, envAppCnpj, isSubUser, permissions } = this.envCtrl;
    // While `isSubUser` is undefined, neither the holder's nor the invited user's entries are shown.
    const isHolder = envAppCnpj && isSubUser === false;
    const onlyAsks = permissions.some((name) => /ask-for-(ted|payment)/.test(name));
    const mayApprove = isHolder || (envAppCnpj && isSubUser === true && !onlyAsks);
    return [
      { title: 'Folha de Pagamento', key: 'folha-pagamento', shown: isHolder },
      { title: 'Aprovações', key: 'aprovacoes', shown: mayApprove },
      { title: 'Meus Usuários', key: 'usuarios', shown: isHolder },
      { title: 'Indicar Amigos', key: 'indicar-amigos', shown: !this.platform.is('ios') },
      { title: 'Lista de Contatos', key: 'contatos', shown: true },
      { title: 'Habilitação de Token', key: 'token', shown: true },
      { title: 'Habilitação de Biometria', key: 'touch', shown: true },
      {
        title: 'Cupom de Transferência',
        key: 'cupom-transferencia',
        shown: activeFeatures.includes('transfer-coupon'),
      },
    ];
  });

  constructor(
    private readonly envCtrl: EnvCtrl,
    private readonly platform: Platform,
    private readonly navCtrl: NavCtrl,
    private readonly gates: Gates,
    private readonly busy: Busy,
  ) {}

  async go(key: keyof typeof this.pages) {
    if (!(await this.check__softToken(key))) return;
    if (key === 'contatos') await this.navCtrl.setRoot(this.pages.contatos);
    else await this.navCtrl.push(this.pages[key]);
  }

  private async check__softToken(key: string) {
    const purpose = NEEDS_SOFT_TOKEN.get(key);
    if (!purpose) return true;
    return this.busy.run(this, () =>
      this.gates.softToken({
        message: `Você precisa habilitar o seu Token para ${purpose}.`,
        testerPasses: key !== 'contatos',
        enable: 'push',
      }),
    );
  }
}
