import { Component } from '@angular/core';
import { EnvCtrl } from '@core/env-ctrl';
import { UtilToasts } from '@core/util-toasts';
import { Busy } from '@kit/busy';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { Gates } from '@kit/gates';
import { NavCtrl, menuOf } from '@kit/nav-ctrl';
import { type MenuEntry, MenuList } from '@kit/views/menu-list';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../tabs/tabs.component';

/** The menu of the balance, the statement, and the lists of payments, transfers and schedules. */
@Component({
  selector: 'page-dashboard-consultas',
  templateUrl: './consultas.page.html',
  imports: [PAGE_FRAME, DashboardTabsComponent, MenuList],
})
export class DashboardConsultasPage {
  readonly pages = {
    saldo: screens.DashboardConsultasSaldoPage,
    extrato: screens.DashboardConsultasExtratoPage,
    'boletos-emitidos': screens.DashboardConsultasBoletosEmitidos01EscolherPeriodoPage,
    'pagamentos-realizados': screens.DashboardConsultasPagamentosRealizadosPage,
    'transferencias-realizadas': screens.DashboardConsultasTransferenciasRealizadasPage,
    'cash-back': screens.DashboardConsultasCashbackMenuPage,
    'consumo-plano': screens.DashboardConsultasConsumoPlanoPage,
    'cupom-transferencia': screens.DashboardConsultasCupomDepositoPage,
    agendamentos: screens.DashboardConsultasAgendamentosPage,
  };
  readonly menuItems: MenuEntry<keyof typeof this.pages>[];

  constructor(
    envCtrl: EnvCtrl,
    private readonly navCtrl: NavCtrl,
    private readonly gates: Gates,
    private readonly busy: Busy,
    private readonly utilToasts: UtilToasts,
  ) {
    this.menuItems = [
      { title: 'Saldo', key: 'saldo' },
      { title: 'Extrato', key: 'extrato' },
      { title: 'Boletos bancários emitidos', key: 'boletos-emitidos' },
      { title: 'Pagamentos realizados', key: 'pagamentos-realizados' },
      { title: 'Transferências realizadas', key: 'transferencias-realizadas' },
      { title: 'Cash-back', key: 'cash-back', extra: 'Dinheiro de volta' },
      { title: 'Consumo plano', key: 'consumo-plano' },
      {
        title: 'Cupom de transferência',
        key: 'cupom-transferencia',
        shown: envCtrl.activeFeatures.includes('transfer-coupon'),
      },
      { title: 'Meus agendamentos', key: 'agendamentos' },
    ];
  }

  async go(key: keyof typeof this.pages) {
    if (!Object.hasOwn(this.pages, key)) {
      const message = 'Esta página ainda não está disponível.';
      return void this.utilToasts.say('error', message, 2000);
    }
    if (key === 'agendamentos' && !(await this.busy.run(this, () => this.check__softToken()))) return;
    await this.navCtrl.push(menuOf(this.pages)[key]);
  }

  private check__softToken() {
    return this.gates.softToken({
      message: 'Você precisa habilitar o seu Token para acessar seus agendamentos.',
      testerPasses: false,
    });
  }
}
