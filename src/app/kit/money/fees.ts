import { Injectable } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { BACKGROUND, type PartnerTaxes, type WorkingTime, isUnanswered } from '@core/api-types';
import type { TaxParameter, TaxRule } from '@core/endpoints/payment';
import type { CustomerPlan } from '@core/endpoints/plan';
import { Events } from '@core/events';
import { PageLife } from '@core/page-life';
import { Storage } from '@native/storage';
import { formatCurrency, reais } from '../text';

const DEFAULTS: PartnerTaxes = {
  'tax-billet-billing': '0',
  'tax-billet-deposit': '0',
  'tax-card-moviment': '0',
  'tax-cash-in': '0',
  'tax-external-transfer': '0',
  'tax-internal-transfer': '0',
  'tax-card-cash-in': '0',
  'tax-payment': '0',
  'tax-qr-code': '0',
  'tax-sms-transfer': '0',
  'tax-card-request': '0',
  'tax-ticket-transfer': '0',
  'billet-billing-min': '0.01',
  'billet-billing-max': '0',
  'billet-deposit-min': '0.01',
  'billet-deposit-max': '0',
  'bank-transfer-min': '0.01',
  'bank-transfer-max': '0',
  'card-cash-in-min': '0.01',
  'card-cash-in-max': '300',
  'internal-transfer-max': '0',
  'internal-transfer-min': '0',
  'sms-transfer-min': '0',
  'sms-transfer-max': '0',
  'cashback-payment-min': '0',
  'cashback-payment-max': '0',
  'wallet-to-cashback-max': '0',
  'wallet-to-cashback-min': '0.01',
  'cashback-to-cashback-max': '0',
  'cashback-to-cashback-min': '0.01',
  'cashback-redemption-max': '0',
  'cashback-redemption-min': '0.01',
};
const HOURS: WorkingTime = {
  'payment-starting-time': '08:00',
  'payment-ending-time': '18:00',
  'external-transfer-starting-time': '08:00',
  'external-transfer-ending-time': '18:00',
};

/** Kinds whose fee key is not `tax-${kind}`. */
const FEE_NAMES: Record<string, string> = { 'bank-transfer': 'tax-external-transfer', 'card-cash-in': 'tax-cash-in' };
/** Kinds for which the partner's fee is a percentage, whatever the type in its rule. */
const PERCENT_KINDS = ['card-cash-in', 'ticket-transfer'];

const percent = (value: number | string) => `${formatCurrency(value)}%`;

/** The fee of a kind of transaction as text, under the key that pages read. */
function fee(kind: string, { taxValue, taxValueType }: Pick<TaxRule, 'taxValue' | 'taxValueType'>): PartnerTaxes {
  if (!isAmount(taxValue)) return {};
  const isPercent = taxValueType === 'percent' && [...PERCENT_KINDS, 'cashback-redemption'].includes(kind);
  return { [FEE_NAMES[kind] ?? `tax-${kind}`]: (isPercent ? percent : reais)(taxValue) };
}

/** Whether a value is an amount: the server may omit it or send other text. */
export const isAmount = (value?: number | string | null): value is number | string =>
  !!String(value ?? '').trim() && Number.isFinite(Number(value));

/** Fees, amount bounds and working hours of the partner and the customer's plan. Forms read bounds from `ApiCtrl`. */
@Injectable({ providedIn: 'root' })
export class Fees {
  private loading?: Promise<PartnerTaxes | undefined>;

  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly life: PageLife,
    private readonly storage: Storage,
    events: Events,
  ) {
    events.subscribe('user:gone', () => (this.loading = undefined));
  }

  /** Reloads the partner's fee map, which stays unset if that fails. */
  load(): Promise<PartnerTaxes | undefined> {
    const loading = this.build().finally(() => {
      if (this.loading === loading) this.loading = undefined;
    });
    this.loading = loading;
    return loading;
  }

  /** The partner's fee map, loaded now if no earlier load succeeded. */
  async get(): Promise<PartnerTaxes | undefined> {
    return this.apiCtrl.partnerTaxes ?? this.life.here(this.loading ?? this.load());
  }

  /**
   * The fee map with the fees of the customer's plan; undefined if either cannot be loaded. The plan is loaded each
   * time, because any operation may be the last one at the plan's fee. `anew` also reloads the partner's fees, for a
   * fee that the customer agrees to separately.
   */
  async ofCustomer({ anew = false } = {}): Promise<PartnerTaxes | undefined> {
    const partner = anew ? this.load() : this.get();
    const [taxes, plan] = await this.life.here(Promise.all([partner, this.loadPlanFees()]));
    return taxes && plan && { ...taxes, ...plan };
  }

  /** The working hours, requested until the server has sent them once; the usual ones if that fails. */
  async hours(): Promise<WorkingTime> {
    if (!this.apiCtrl.workingTime) {
      const result = await this.apiCtrl.c('payment:GetWorkingTime', undefined, BACKGROUND);
      if (result.status === 'success') {
        // "8:00" becomes "08:00", because hours are compared as text.
        const rows = result.data.flatMap(({ name, value }) =>
          value ? [[name, String(value).replaceAll('\\', '').padStart(5, '0')]] : [],
        );
        this.apiCtrl.workingTime = { ...HOURS, ...(Object.fromEntries(rows) as Partial<WorkingTime>) };
      }
    }
    return this.apiCtrl.workingTime ?? HOURS;
  }

  private async build(): Promise<PartnerTaxes | undefined> {
    this.apiCtrl.partnerTaxes = undefined;
    const [parameters, rules] = await Promise.all([
      this.apiCtrl.c('payment:GetTaxes', undefined, BACKGROUND),
      this.apiCtrl.c('payment:GetTaxes_v2', undefined, BACKGROUND),
    ]);
    if (parameters.status === 'error' || rules.status === 'error') return undefined;
    return (this.apiCtrl.partnerTaxes = { ...DEFAULTS, ...partnerFees(parameters.data, rules.data) });
  }

  private async loadPlanFees(): Promise<PartnerTaxes | undefined> {
    const user = await this.storage.get('general:data:user_info');
    if (!user) return undefined;
    const result = await this.apiCtrl.c('plan:GetPlanData', { clientId: user.id }, BACKGROUND);
    if (result.status === 'success') return planFees(result.data);
    // A refusal means that the customer has no plan.
    return isUnanswered(result) ? undefined : {};
  }
}

export function partnerFees(parameters: TaxParameter[], rules: TaxRule[]): PartnerTaxes {
  const fees: PartnerTaxes = {};
  for (const { name, value } of parameters) {
    if (!name.includes('tax')) continue;
    // An unknown fee is not shown, least of all as free.
    fees[name] = isAmount(value) ? (name === 'tax-cash-in' ? percent : reais)(value) : undefined;
  }
  for (const rule of rules) {
    const kind = rule.transactionType;
    if (isAmount(rule.minimumValue)) fees[`${kind}-min`] = rule.minimumValue;
    if (isAmount(rule.maximumValue)) fees[`${kind}-max`] = rule.maximumValue;
    Object.assign(fees, fee(kind, { ...rule, ...(PERCENT_KINDS.includes(kind) && { taxValueType: 'percent' }) }));
  }
  return fees;
}

/** The plan's fees apply until the customer has made more operations than it includes. */
export function planFees(plan?: CustomerPlan): PartnerTaxes {
  const fees: PartnerTaxes = {};
  for (const entry of plan?.planTransactionType ?? []) {
    const kind = entry.__transactionType__.transactionType;
    const used = (plan?.transactionsCustomer?.transactionCount ?? [])
      .filter(({ transactionType }) => transactionType === kind)
      .reduce((sum, { transactionRequested }) => sum + transactionRequested, 0);
    if (used <= entry.transactionLimit) Object.assign(fees, fee(kind, entry));
  }
  return fees;
}
