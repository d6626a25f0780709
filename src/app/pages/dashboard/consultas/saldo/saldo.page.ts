import { Component, type OnInit, signal } from '@angular/core';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { Gates } from '@kit/gates';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import { BalanceAmount } from '../balance-amount';

/** The account's balance. */
@Component({
  selector: 'page-dashboard-consultas-saldo',
  imports: [PAGE_FRAME, BalanceAmount, DashboardTabsComponent],
  template: `
    <page-header title="Saldo" />
    <ion-content><balance-amount [value]="balance()" /></ion-content>
    <dashboard-tabs active="home" />
  `,
})
export class DashboardConsultasSaldoPage implements OnInit {
  readonly balance = signal<number | undefined>(undefined);

  constructor(private readonly gates: Gates) {}

  async ngOnInit() {
    await this.action__getAccountBalance();
  }

  async action__getAccountBalance() {
    this.balance.set((await this.gates.balance())?.balance);
  }
}
