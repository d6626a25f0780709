import { Component, signal } from '@angular/core';
import { Busy } from '@kit/busy';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { Gates } from '@kit/gates';
import { DashboardTabsComponent } from '../../../tabs/tabs.component';
import { BalanceAmount } from '../../balance-amount';
import { CashbackDocuments, TO_MOVE } from '../conditions';
import { Withdrawal } from '../withdrawal';

/** The cashback balance, and the way to turn it into money. */
@Component({
  selector: 'page-dashboard-consultas-cashback-saldo',
  imports: [PAGE_FRAME, BalanceAmount, DashboardTabsComponent],
  template: `
    <page-header title="Cash-Back" />
    <ion-content>
      <balance-amount [value]="balance()" />
      <div class="actions">
        <div class="action"><button type="button" (click)="action__withdraw()">Resgatar agora!</button></div>
      </div>
    </ion-content>
    <dashboard-tabs active="home" />
  `,
})
export class DashboardConsultasCashbackSaldoPage {
  readonly balance = signal<number | undefined>(undefined);

  constructor(
    private readonly busy: Busy,
    private readonly documents: CashbackDocuments,
    private readonly gates: Gates,
    private readonly withdrawal: Withdrawal,
  ) {}

  /** Reloads the balance each time, as the customer may come back from a withdrawal. */
  async ionViewWillEnter() {
    this.balance.set(undefined);
    await this.action__getAccountBalance();
  }

  async action__getAccountBalance() {
    const balances = await this.gates.balance();
    if (balances) this.balance.set(balances.cashbackBalance ?? 0);
  }

  async action__withdraw() {
    await this.busy.run(this, async () => {
      if (!(await this.gates.permission(TO_MOVE))) return;
      // A failed check stops nobody here: the server decides in the end.
      if ((await this.gates.documentsState()) === false) return this.documents.tellMissing('resgatar dinheiro');
      const balance = await this.withdrawal.open('Entendi');
      // A refusal is based on the current balance, so the page shows the same.
      if (balance !== undefined) this.balance.set(balance);
    });
  }
}
