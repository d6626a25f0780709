import { Component } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import type { TokenCheck } from '@core/api-types';
import { Busy } from '@kit/busy';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { Gates } from '@kit/gates';
import { NavCtrl } from '@kit/nav-ctrl';
import { IntroFlag } from '@kit/session/intro-flag';
import { type MenuEntry, MenuList } from '@kit/views/menu-list';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';

/** The menu of everything that the customer can do with Pix. */
@Component({
  selector: 'menu-ambiente-pix',
  imports: [PAGE_FRAME, DashboardTabsComponent, MenuList],
  template: `
    <page-header title="Meu Ambiente PIX" />
    <ion-content>
      <menu-list icons="pages/dashboard/pix/" [entries]="menuItems" (go)="go($event)" />
    </ion-content>
    <dashboard-tabs active="pix" />
  `,
})
export class MenuAmbientePixPage {
  readonly pages = {
    'enviar-pix-chave-manual': screens.DashboardPixSelecionarKeyPage,
    'pagar-com-pix': screens.PagarComPixPage,
    'receber-pix': screens.DashboardPixRecebimentoQrcode01IntroPage,
    'receber-pix-sem-intro': screens.DashboardPixRecebimentoQrcode02RecebimentoPage,
    'extrato-reembolso': screens.DashboardPixExtratoReembolso01IntroPage,
    'extrato-reembolso-sem-intro': screens.DashboardPixExtratoReembolso02aFiltroPeriodoPage,
    'configuracoes-pix': screens.ConfiguracoesPixPage,
  };
  readonly menuItems: MenuEntry<keyof typeof this.pages>[] = [
    { title: 'Enviar PIX', key: 'enviar-pix-chave-manual' },
    { title: 'Pagar com PIX', key: 'pagar-com-pix' },
    { title: 'Receber PIX', key: 'receber-pix' },
    { title: 'Extrato PIX', key: 'extrato-reembolso' },
    { title: 'Configurações PIX', key: 'configuracoes-pix' },
  ];

  // Requested when the page opens. An early tap waits for the responses.
  private readonly tokenStatus: Promise<TokenCheck>;
  private readonly documents: Promise<boolean | undefined>;
  private dictKeys?: Promise<boolean>;

  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly busy: Busy,
    private readonly gates: Gates,
    private readonly introFlag: IntroFlag,
    private readonly navCtrl: NavCtrl,
  ) {
    this.tokenStatus = apiCtrl.stoken__verifyTokenValidity();
    this.documents = gates.documentsState();
    // Warns early if the balance cannot be loaded. The next pages load it themselves.
    void gates.balance();
  }

  ionViewWillEnter() {
    // Loaded again each time: the pages opened from here may have added or deleted keys.
    this.dictKeys = this.getDictKeys(!this.dictKeys);
  }

  private async getDictKeys(isFirst: boolean): Promise<boolean> {
    // Silent: the gates report what is missing once the customer taps an entry.
    const result = await this.apiCtrl.c('pix:GetDictKeys', undefined, { showLoader: isFirst, displayToasts: false });
    return result.status === 'success' && result.data.length > 0;
  }

  async go(key: keyof typeof this.pages) {
    if (!(await this.busy.run(this, () => this.check__gates(key)))) return;
    await this.navCtrl.push(await this.introFlag.pageOf(this.pages, key));
  }

  private async check__gates(key: string): Promise<boolean> {
    const isOpen =
      (await this.gates.softToken({
        message: 'Você precisa habilitar o seu Token para conseguir realizar transações e configurações PIX.',
        check: this.tokenStatus,
      })) && (await this.gates.documents({ state: this.documents }));
    if (!isOpen || key === 'configuracoes-pix') return isOpen;
    if (['enviar-pix-chave-manual', 'pagar-com-pix'].includes(key) && !this.gates.holder()) return false;
    return (
      !!(await this.dictKeys) ||
      this.gates.pixKey(
        'Você precisa cadastrar ao menos uma chave para conseguir realizar transações e configurações PIX.',
      )
    );
  }
}
