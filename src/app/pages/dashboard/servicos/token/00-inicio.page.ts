import { Component, type OnInit, signal } from '@angular/core';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { ApiCtrl } from '@core/api-ctrl';
import type { SubUserSecurityRecord } from '@core/endpoints/userdata';
import { EnvCtrl } from '@core/env-ctrl';
import { Busy } from '@kit/busy';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { Gates } from '@kit/gates';
import { NavCtrl } from '@kit/nav-ctrl';
import { Notice } from '@kit/views/notice';
import { Storage } from '@native/storage';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';

interface Button {
  label: string;
  action: () => unknown;
}
interface Tab {
  picture?: string;
  heading: string;
  main: Button;
  second?: Button;
}

/** Shows whether the soft token is enabled on this phone, and leads to its registration. */
@Component({
  selector: 'page-dashboard-servicos-token-00-inicio',
  templateUrl: './00-inicio.page.html',
  imports: [PAGE_FRAME, DashboardTabsComponent, IonSpinner, Notice],
})
export class DashboardServicosToken00InicioPage implements OnInit {
  readonly pages = {
    habilitar: screens.DashboardServicosToken01HabilitarPage,
    'preencher-dados': screens.DashboardCriarPerguntaPage,
    dashboard: screens.DashboardHomePage,
  };
  private readonly back = () => this.navCtrl.popOr(this.pages.dashboard);
  private readonly later = { label: 'Habilitar depois', action: () => this.navCtrl.push(this.pages.dashboard) };
  private readonly tabs = {
    active: {
      picture: 'pages/dashboard/servicos/token/already-active-illustration.png',
      heading: 'Este dispositivo já está com o token habilitado!',
      main: { label: 'Voltar', action: this.back },
    },
    'active-2fa': {
      heading: 'Você não possui dados para ativar seu token!',
      main: {
        label: 'Preencher agora',
        action: () => this.navCtrl.push(this.pages['preencher-dados'], { activate2fa: true }),
      },
      second: { label: 'Preencher depois', action: this.back },
    },
    'not-active-subuser': {
      heading: 'Este dispositivo não está com o token habilitado!',
      main: {
        label: 'Habilitar agora',
        action: () =>
          this.navCtrl.push(this.pages.habilitar, { subquestion: this.customerHas2fa?.secretquestion ?? undefined }),
      },
      second: this.later,
    },
    'not-active': {
      heading: 'Você não possui um dispositivo com token habilitado!',
      main: { label: 'Habilitar agora', action: () => this.enableToken() },
      second: this.later,
    },
    'active-elsewhere': {
      heading: 'Você possui um outro dispositivo com o token habilitado!',
      main: { label: 'Habilitar neste dispositivo', action: () => this.enableToken() },
      second: { label: 'Voltar', action: this.back },
    },
    failed: {
      heading: 'Não foi possível verificar o token deste dispositivo.',
      main: { label: 'Tentar novamente', action: () => this.busy.run(this, () => this.setup()) },
      second: { label: 'Voltar', action: this.back },
    },
  } satisfies Record<string, Tab>;

  /** Undefined until the server has answered. */
  readonly tab = signal<Tab | undefined>(undefined);
  /** An invited user's security question. Without one, they can't register a token. */
  private customerHas2fa?: SubUserSecurityRecord;

  constructor(
    private readonly navCtrl: NavCtrl,
    private readonly apiCtrl: ApiCtrl,
    private readonly busy: Busy,
    private readonly envCtrl: EnvCtrl,
    private readonly storage: Storage,
    private readonly gates: Gates,
  ) {}

  async ngOnInit() {
    await this.setup();
  }

  private async setup() {
    if (!this.envCtrl.isSubUser || (await this.setup__subUser())) await this.action__checkStatus();
    else this.action__openTab('failed');
  }

  /** Loads an invited user's security question. False means that the request failed, not that there is none. */
  private async setup__subUser(): Promise<boolean> {
    const user = await this.storage.get('general:data:user_info');
    const result = user && (await this.apiCtrl.c('userdata:VerifyPJCustomerData', user.cpf));
    if (result?.status === 'success') this.customerHas2fa = result.data.find(({ secretquestion }) => secretquestion);
    return result?.status !== 'error';
  }

  async action__checkStatus() {
    const [user, { token, isValid, now }] = await Promise.all([
      this.storage.get('general:data:user_info'),
      this.apiCtrl.stoken__verifyTokenValidity(),
    ]);
    const isRegistered = user?.hasTwoFactorSecret;
    if (isRegistered && token && isValid) this.action__openTab('active');
    // This phone has a token, but its validity couldn't be checked.
    else if (!isValid && now === false) this.action__openTab('failed');
    else if (this.envCtrl.isSubUser) this.action__openTab(this.customerHas2fa ? 'not-active-subuser' : 'active-2fa');
    else this.action__openTab(isRegistered ? 'active-elsewhere' : 'not-active');
  }

  action__openTab(key: keyof typeof this.tabs) {
    this.tab.set(this.tabs[key]);
  }

  async enableToken() {
    await this.busy.run(this, async () => {
      if ((await this.gates.status()) === 'WatingApproved') this.gates.tellPending();
      else await this.navCtrl.push(this.pages.habilitar);
    });
  }
}
