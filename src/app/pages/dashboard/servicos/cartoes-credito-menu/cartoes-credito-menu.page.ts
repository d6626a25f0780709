import { Component, DestroyRef, computed } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { QUIET } from '@core/api-types';
import type { CashInSplitTarget } from '@core/endpoints/creditcard';
import { EnvCtrl } from '@core/env-ctrl';
import { Events } from '@core/events';
import { UtilAlerts } from '@core/util-alerts';
import { UtilToasts } from '@core/util-toasts';
import { Busy } from '@kit/busy';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { Gates } from '@kit/gates';
import { NavCtrl } from '@kit/nav-ctrl';
import { type MenuEntry, MenuList } from '@kit/views/menu-list';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';

/** The menu for credit cards of other banks. No page leads here. */
@Component({
  selector: 'page-dashboard-servicos-cartoes-credito-menu',
  imports: [PAGE_FRAME, DashboardTabsComponent, MenuList],
  template: `
    <page-header title="Cartões de Crédito" />
    <ion-content><menu-list [entries]="menuItems()" (go)="go($event)" /></ion-content>
    <dashboard-tabs active="servicos" />
  `,
})
export class DashboardServicosCartoesCreditoMenuPage {
  readonly pages = {
    'register-credit-card': screens.DashboardOpcoesCadastrarCartaoPage,
    'cash-in': screens.DashboardServicosCashInPage,
  };
  readonly menuItems = computed((): MenuEntry<keyof typeof this.pages>[] => [
    { title: 'Cadastrar Cartão de Crédito', key: 'register-credit-card' },
    { title: 'Cash-in por Cartão', key: 'cash-in', shown: !this.envCtrl.isSubUser },
  ]);
  /** Who receives the money instead of the customer, if the last event named somebody. */
  private split?: CashInSplitTarget;

  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly busy: Busy,
    private readonly envCtrl: EnvCtrl,
    private readonly gates: Gates,
    private readonly navCtrl: NavCtrl,
    private readonly utilAlerts: UtilAlerts,
    private readonly utilToasts: UtilToasts,
    destroyRef: DestroyRef,
    events: Events,
  ) {
    const unsubscribe = events.subscribe('cartoes-credito:go', (key, split) => {
      this.split = split;
      return this.go(key);
    });
    destroyRef.onDestroy(unsubscribe);
  }

  async go(key: string) {
    if (key === 'cash-in') await this.busy.run(this, () => this.action__cashIn());
    else if (key === 'register-credit-card') await this.navCtrl.push(this.pages[key]);
  }

  private async action__cashIn() {
    // An event can also open an entry that the menu hides.
    if (!this.gates.holder()) return;
    const state = this.gates.documentsState();
    const message = 'Você precisa habilitar o seu Token para conseguir fazer cash-in.';
    if (!(await this.gates.softToken({ message, enable: 'push' })) || !(await this.gates.documents({ state }))) return;

    const result = await this.apiCtrl.c('creditcard:GetCreditCardList', undefined, QUIET);
    if (result.status === 'error') return;
    const mainCard = result.data.findLast(({ master }) => master);
    if (mainCard?.status === 'active') {
      await this.navCtrl.push(this.pages['cash-in'], { mainCard, split: this.split });
    } else if (mainCard) {
      this.utilAlerts.create({
        message: 'Você precisa validar seu cartão de crédito principal para utilizar esta funcionalidade.',
        okButton: { label: 'Validar meu cartão', action: () => this.go('register-credit-card') },
        cancelButton: { label: 'Cancelar' },
      });
    } else {
      void this.utilToasts.say(
        'tip',
        'Você precisa cadastrar e ativar um cartão de crédito para utilizar esta funcionalidade.',
        6000,
      );
    }
  }
}
