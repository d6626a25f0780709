import { Component } from '@angular/core';
import { Busy } from '@kit/busy';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { Gates } from '@kit/gates';
import { NavCtrl, menuOf } from '@kit/nav-ctrl';
import { type MenuEntry, MenuList } from '@kit/views/menu-list';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../../tabs/tabs.component';
import { CashbackDocuments, TO_MOVE, TO_PAY } from '../conditions';
import { Withdrawal } from '../withdrawal';

/** The entries that require approved documents, with the purpose that the alert names. */
const NEEDS_DOCUMENTS: Partial<Record<string, string>> = {
  resgate: 'resgatar dinheiro',
  transfer: 'transferir',
  comprar: 'comprar',
  pagar: 'pagar com',
};

/** The menu of everything that the customer can do with cashback. */
@Component({
  selector: 'page-dashboard-consultas-cashback-menu',
  imports: [PAGE_FRAME, DashboardTabsComponent, MenuList],
  template: `
    <page-header title="Cashback" />
    <ion-content><menu-list [entries]="menuItems" (go)="go($event)" /></ion-content>
    <dashboard-tabs active="home" />
  `,
})
export class DashboardConsultasCashbackMenuPage {
  readonly pages = {
    transfer: screens.DashboardCorventoCashbackTransferPage,
    comprar: screens.DashboardConsultasCashbackComprarPage,
    pagar: screens.DashboardConsultasCashbackPagarPage,
    extrato: screens.DashboardConsultasCashbackExtratoPage,
    saldo: screens.DashboardConsultasCashbackSaldoPage,
    'cashback-por-indicacao': screens.DashboardConsultasCashbackPorIndicacaoPage,
  };
  readonly menuItems: MenuEntry<keyof typeof this.pages | 'resgate'>[] = [
    { title: 'Resgatar Cashback', key: 'resgate' },
    { title: 'Transferir Cashback', key: 'transfer' },
    { title: 'Comprar Cashback', key: 'comprar' },
    { title: 'Pagar com Cashback', key: 'pagar' },
    { title: 'Extrato de Cashback', key: 'extrato' },
    { title: 'Saldo', key: 'saldo' },
    { title: 'Cashback por Indicação', key: 'cashback-por-indicacao' },
  ];

  /** Requested when the page opens. An early tap waits for the response. */
  private validDocuments: Promise<boolean | undefined>;

  constructor(
    private readonly busy: Busy,
    private readonly documents: CashbackDocuments,
    private readonly gates: Gates,
    private readonly navCtrl: NavCtrl,
    private readonly withdrawal: Withdrawal,
  ) {
    this.validDocuments = gates.documentsState();
  }

  async go(key: keyof typeof this.pages | 'resgate') {
    await this.busy.run(this, async () => {
      const purpose = NEEDS_DOCUMENTS[key];
      // Checked first: nobody should enrol a soft token only to be refused afterwards.
      if (purpose && !(await this.gates.permission(key === 'pagar' ? TO_PAY : TO_MOVE))) return;
      if (!(await this.check__softToken()) || !(await this.check__documents(purpose))) return;
      await (key === 'resgate' ? this.withdrawal.open('Cancelar') : this.navCtrl.push(menuOf(this.pages)[key]));
    });
  }

  private check__softToken() {
    return this.gates.softToken({
      message: 'Você precisa habilitar o seu Token para acessar as funcionalidades de cashback.',
      testerPasses: false,
    });
  }

  private async check__documents(purpose?: string): Promise<boolean> {
    if (!purpose) return true;
    // Only an approval is final: missing documents may have been approved since, and a failed check may work now.
    if (!(await this.validDocuments)) this.validDocuments = this.gates.documentsState();
    const isValid = await this.validDocuments;
    if (isValid === undefined) this.documents.tellUnknown();
    else if (!isValid) this.documents.tellMissing(purpose);
    return !!isValid;
  }
}
