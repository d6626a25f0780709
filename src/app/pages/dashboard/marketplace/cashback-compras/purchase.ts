import { Injectable } from '@angular/core';
import type { MarketplaceOffer } from '@core/endpoints/userdata';

/** The merchant of a purchase, and the cashback that the shop gives. */
export interface PurchaseMerchantInfo extends MarketplaceOffer {
  marketplace: NonNullable<MarketplaceOffer['marketplace']>;
  customerReceiver: NonNullable<MarketplaceOffer['customerReceiver']>;
  /** The merchant's code; empty when found by document. */
  hash: string;
}

/** From the account, from the cashback, or all of it outside the app. */
export type PaymentWay = 'balance' | 'cashback' | 'external';

/** How a total is paid, in reais. */
interface PurchaseAmounts extends Record<PaymentWay, number> {
  total: number;
}

/** A purchase as its pages pass it on. Pages never change this record: each makes a new one. */
export interface PlannedPurchase {
  marketplaceInfo: PurchaseMerchantInfo;
  /** In reais, like all amounts here. */
  total?: number;
  paymentWay?: PaymentWay;
  /** The part paid from the chosen balance; the rest is paid outside the app. */
  part?: number;
}
/** A purchase in which these properties are already set. */
export type PurchaseWith<K extends keyof PlannedPurchase> = PlannedPurchase & Required<Pick<PlannedPurchase, K>>;

const toCents = (reais: number) => Math.round(reais * 100);

/** The lowest total for which the shop gives cashback. */
export const minimumOf = ({ minimumAmount }: MarketplaceOffer) => minimumAmount || 0.01;

/** The cashback that a total earns: 0 below the minimum, or if the shop has no rule. */
export function cashbackOf(offer: MarketplaceOffer, total: number): number {
  const { cashbackRuleId, percentCashback } = offer;
  if (!cashbackRuleId || !percentCashback || total < minimumOf(offer)) return 0;
  // In floating point, 4.1 % of 1500 cents is 61.4999…, which would be rounded down instead of up.
  return Math.round(Number(((toCents(total) * percentCashback) / 100).toFixed(6))) / 100;
}

/** Splits the total by payment method. Calculated in cents, so that 0.3 - 0.1 is exactly 0.2. */
export function amountsOf({ total, paymentWay, part = 0 }: PurchaseWith<'total' | 'paymentWay'>): PurchaseAmounts {
  const amounts = { total, balance: 0, cashback: 0, external: total };
  if (paymentWay === 'external') return amounts;
  return { ...amounts, [paymentWay]: part, external: (toCents(total) - toCents(part)) / 100 };
}

/** Keeps what later pages have added to a purchase, so that going back loses nothing. */
@Injectable({ providedIn: 'root' })
export class PurchaseDraft {
  private latest?: PlannedPurchase;

  /** The latest version of the purchase that a page was opened with. */
  of<P extends PlannedPurchase>(purchase: P): P {
    return this.latest?.marketplaceInfo === purchase.marketplaceInfo ? { ...purchase, ...this.latest } : purchase;
  }

  /** Stores the purchase, and returns it for the next page. */
  keep<P extends PlannedPurchase>(purchase: P): P {
    this.latest = purchase;
    return purchase;
  }
}
