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

/** What the pages of a purchase hand on. None changes it: each makes a new one. */
export interface PlannedPurchase {
  marketplaceInfo: PurchaseMerchantInfo;
  /** In reais, like all amounts here. */
  total?: number;
  paymentWay?: PaymentWay;
  /** What the balance pays; the rest is paid outside the app. */
  part?: number;
}
/** A purchase that has come so far. */
export type PurchaseWith<K extends keyof PlannedPurchase> = PlannedPurchase & Required<Pick<PlannedPurchase, K>>;

const toCents = (reais: number) => Math.round(reais * 100);

/** From which total on the shop gives cashback. */
export const minimumOf = ({ minimumAmount }: MarketplaceOffer) => minimumAmount || 0.01;

/** What a total earns; nothing where the shop has no rule. */
export function cashbackOf(offer: MarketplaceOffer, total: number): number {
  const { cashbackRuleId, percentCashback } = offer;
  if (!cashbackRuleId || !percentCashback || total < minimumOf(offer)) return 0;
  // 4.1 % of 150 cents is 6.1499999… to a computer.
  return Math.round(Number(((toCents(total) * percentCashback) / 100).toFixed(6))) / 100;
}

/** In cents underneath: 0.3 less 0.1 is 0.2 here. */
export function amountsOf({ total, paymentWay, part = 0 }: PurchaseWith<'total' | 'paymentWay'>): PurchaseAmounts {
  const amounts = { total, balance: 0, cashback: 0, external: total };
  if (paymentWay === 'external') return amounts;
  return { ...amounts, [paymentWay]: part, external: (toCents(total) - toCents(part)) / 100 };
}

/** Keeps what the later pages of a purchase have added, for who goes back and comes again. */
@Injectable({ providedIn: 'root' })
export class PurchaseDraft {
  private latest?: PlannedPurchase;

  /** The newest form of the purchase that a page was opened with. */
  of<P extends PlannedPurchase>(purchase: P): P {
    return this.latest?.marketplaceInfo === purchase.marketplaceInfo ? { ...purchase, ...this.latest } : purchase;
  }

  /** Gives it back, for the next page. */
  keep<P extends PlannedPurchase>(purchase: P): P {
    this.latest = purchase;
    return purchase;
  }
}
