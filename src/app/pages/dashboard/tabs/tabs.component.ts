import { Component, computed, input } from '@angular/core';
import { EnvCtrl } from '@core/env-ctrl';
import { Busy } from '@kit/busy';
import { VectorComponent } from '@kit/elements/vector.component';
import { Gates } from '@kit/gates';
import { NavCtrl } from '@kit/nav-ctrl';
import { Storage } from '@native/storage';
import { screens } from '@screens';

const TABS = {
  home: { label: 'Home', page: screens.DashboardHomePage },
  opcoes: { label: 'Opções', page: screens.DashboardOpcoesPage },
  pix: { label: 'Pix', page: screens.MenuAmbientePixPage },
  servicos: { label: 'Serviços', page: screens.DashboardServicosPage },
  contatos: { label: 'Contatos', page: screens.DashboardServicosContatosPage },
  atendimento: { label: 'Atendimento', page: screens.DashboardAtendimento01DadosPage },
};
type Tab = keyof typeof TABS;

/** The tab bar at the bottom of the signed-in pages. Each tab starts a new page stack. */
@Component({
  selector: 'dashboard-tabs',
  imports: [VectorComponent],
  template: `
    <nav aria-label="Menu principal">
      @for (key of keys(); track key) {
        <button
          type="button"
          [attr.aria-label]="tabs[key].label"
          [attr.aria-current]="key === active() ? 'page' : null"
          (click)="go(key)"
        >
          <vector [src]="'pages/dashboard/tabs/' + key + (key === active() ? '-active' : '')" />
        </button>
      }
    </nav>
  `,
})
export class DashboardTabsComponent {
  /** The tab to highlight; none on pages that belong to no tab. */
  readonly active = input<string>();
  readonly tabs = TABS;
  readonly keys = computed<Tab[]>(() => [
    'home',
    'opcoes',
    ...(this.envCtrl.activeFeatures.includes('pix')
      ? (['pix', 'servicos'] as const)
      : (['servicos', 'contatos'] as const)),
    'atendimento',
  ]);

  constructor(
    private readonly envCtrl: EnvCtrl,
    private readonly navCtrl: NavCtrl,
    private readonly gates: Gates,
    private readonly busy: Busy,
    private readonly storage: Storage,
  ) {}

  async go(key: Tab) {
    // A minor who looks up the responsible adult sees the bar too, and has no session yet.
    if (!(await this.storage.get('general:data:session_token'))) {
      await this.navCtrl.setRoot(screens.Login01LoginPage);
      return;
    }
    if (key !== 'contatos' || (await this.check__softToken())) await this.navCtrl.setRoot(this.tabs[key].page);
  }

  private check__softToken() {
    return this.busy.run(this, () =>
      this.gates.softToken({
        message: 'Você precisa habilitar o seu Token para acessar a lista de contatos.',
        testerPasses: false,
      }),
    );
  }
}
