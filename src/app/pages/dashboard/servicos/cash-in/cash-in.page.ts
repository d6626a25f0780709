import { Component, type OnInit, computed, input, signal } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { QUIET } from '@core/api-types';
import type { CashInSplitTarget, CreditCard } from '@core/endpoints/creditcard';
import { Busy } from '@kit/busy';
import { callByDocument } from '@kit/documents';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { AmountField } from '@kit/forms/amount-field';
import { FormStep } from '@kit/forms/form-step';
import { Gates } from '@kit/gates';
import { Fees } from '@kit/money/fees';
import { NavCtrl } from '@kit/nav-ctrl';
import { uniqueId } from '@kit/unique-id';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';

/** A credit card charge, as passed from page to page. */
export interface CardCashInDetails {
  amount: number;
  cardInfo: CreditCard;
  description: string;
  /** Who receives the money; the customer, if missing. */
  split?: CashInSplitTarget;
}

/** Asks how much money to add to the account from the main credit card. */
@Component({
  selector: 'page-dashboard-servicos-cash-in',
  templateUrl: './cash-in.page.html',
  imports: [PAGE_FRAME, AmountField, DashboardTabsComponent, FormStep],
})
export class DashboardServicosCashInPage implements OnInit {
  readonly pages = { senha: screens.DashboardServicosCashIn01SenhaPage };
  readonly navParams = input.required<{ mainCard: CreditCard; split?: CashInSplitTarget }>();

  readonly id = uniqueId('description');
  readonly digits = computed(() => this.navParams().mainCard.lastDigits.slice(-4));
  /** The name of the customer in `split`, once loaded. */
  readonly receiver = signal('');
  readonly fee = signal<string | undefined>(undefined);
  /** Changes when the customer leaves, so that each visit starts with empty fields. */
  readonly visit = signal({});

  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly busy: Busy,
    private readonly fees: Fees,
    private readonly gates: Gates,
    private readonly navCtrl: NavCtrl,
  ) {}

  ngOnInit() {
    void this.setup__receiver();
  }

  ionViewDidLeave() {
    this.visit.set({});
  }

  async ionViewWillEnter() {
    // Loaded on each visit: the plan's fee may only apply to a limited number of operations.
    this.fee.set((await this.fees.ofCustomer())?.['tax-cash-in'] as string | undefined);
  }

  private async setup__receiver() {
    const userLogin = this.navParams().split?.documentNumber;
    if (!userLogin) return;
    const result = await this.apiCtrl.c(callByDocument(userLogin), { userLogin }, QUIET);
    if (result.status === 'error') return;
    const { socialname, fullname } = result.data;
    this.receiver.set((socialname ?? fullname ?? '').trim().toUpperCase());
  }

  async action__handleSubmit({ amount, description }: { amount: number; description: string }) {
    await this.busy.run(this, async () => {
      if (!(await this.gates.limit({ kind: 'card-cash-in', amount }))) return;
      const { mainCard: cardInfo, split } = this.navParams();
      await this.navCtrl.push(this.pages.senha, {
        cardInfo: { amount, cardInfo, description, ...(split && { split }) },
      });
    });
  }
}
