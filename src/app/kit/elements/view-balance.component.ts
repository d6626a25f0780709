import { Component, computed, effect, input, linkedSignal, signal } from '@angular/core';
import { QUIET } from '@core/api-types';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { ApiCtrl } from '@core/api-ctrl';
import { Loading } from '@core/loading';
import { PageLife } from '@core/page-life';
import { countUp } from '../count-up';
import { formatCurrency, reais } from '../text';
import { VectorComponent } from './vector.component';

const counting = (amount: number) => ({ shown: countUp(amount), final: reais(amount) });
type Amount = ReturnType<typeof counting>;

/** The account balance, hidden at first. Each tap loads and shows it, or hides it again. */
@Component({
  selector: 'view-balance',
  imports: [IonSpinner, VectorComponent],
  host: { '(document:visibilitychange)': 'hide()' },
  template: `
    <div class="view-balance">
      <button
        type="button"
        [class.loading]="loading()"
        [class.show]="shown()"
        [attr.aria-label]="spoken() || null"
        (click)="action__toggle()"
      >
        <span class="tab-loading"><ion-spinner name="crescent" aria-hidden="true" /> Carregando...</span>
        <span class="tab-cta">
          <strong>{{ title() }}</strong>
          <span>Clique para ver {{ clickToSee() }}</span>
          <vector src="general/forms/password-show-hide" />
        </span>
        <span class="tab-balance">
          <span class="balance-value">
            <span>Saldo:</span> <span>R$</span>
            <span [class.long]="amounts()?.isLong">{{ text(amounts()?.balance) }}</span>
          </span>
          @if (hasCashback() && amounts()?.cashback !== null) {
            <span class="cashback-value">
              <span>Cashback:</span> <span>R$</span> <span>{{ text(amounts()?.cashback) }}</span>
            </span>
          }
          <vector src="general/show-hide" />
        </span>
      </button>
      <span class="spoken" role="status">{{ spoken() }}</span>
    </div>
  `,
})
export class ViewBalanceComponent {
  readonly title = input('Saldo da Conta');
  readonly clickToSee = input('seu saldo atual');
  /** "true" shows the cashback balance too. */
  readonly cashback = input(false, { transform: (value: string | boolean) => String(value) === 'true' });

  /** Stays on once turned on, so that the card doesn't change its height while the customer reads it. */
  readonly hasCashback = linkedSignal<boolean, boolean>({
    source: this.cashback,
    computation: (on, before) => on || !!before?.value,
  });
  readonly loading = signal(false);
  readonly shown = signal(false);
  /** `cashback` is null when the server sends no cashback balance: the card leaves out its line. */
  readonly amounts = signal<{ balance: Amount; cashback: Amount | null; isLong: boolean } | undefined>(undefined);
  /** What screen readers say, because the amounts on the card first count up. */
  readonly spoken = computed(() => {
    if (!this.shown()) return '';
    const { balance, cashback } = this.amounts()!;
    return `Saldo: ${balance.final}` + (this.hasCashback() && cashback ? `, Cashback: ${cashback.final}` : '');
  });

  private isOld = false;

  constructor(
    private readonly apiCtrl: ApiCtrl,
    life: PageLife,
    loading: Loading,
  ) {
    const visit = life.top;
    effect(() => {
      if (life.shown() === visit && !loading.holds()) return;
      // A payment from this page, or anything done on another page, may change the balance, even while it is loading.
      this.hide();
    });
  }

  /** Also called when the customer switches apps: a notification of incoming money may bring them back. */
  hide() {
    this.shown.set(false);
    this.isOld = true;
  }

  async action__toggle() {
    if (this.loading()) return;
    if (this.shown()) return this.shown.set(false);
    this.loading.set(true);
    this.isOld = false;
    const result = await this.apiCtrl.c('userdata:GetAccountBalance', undefined, QUIET);
    this.loading.set(false);
    if (result.status === 'error' || this.isOld) return;
    const { balance, cashbackBalance } = result.data;
    this.amounts.set({
      balance: counting(balance),
      cashback: typeof cashbackBalance === 'number' ? counting(cashbackBalance) : null,
      isLong: formatCurrency(balance).length > '9.999.999,99'.length,
    });
    this.shown.set(true);
  }

  text(amount?: Amount | null): string {
    return amount ? formatCurrency(amount.shown()) : '';
  }
}
