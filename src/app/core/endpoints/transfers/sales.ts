import type { Example } from '../../answer';
import type { Period } from '../../api-types';
import { Endpoint, period, withToken } from '../../endpoint';
import { WRONG_PASSWORD } from '../../error-mapping';

/** A purchase at a partner merchant. */
interface BuySellTransferRequest {
  /** The total of the three amounts below. */
  amount: number;
  amountPaidCurrentAccount: number;
  amountPaidCashback: number;
  amountPaidOtherWays: number;
  /** The cashback that the purchase earns. */
  cashbackAmount: number;
  /** These three identify the merchant, as returned by the merchant lookup. */
  marketplaceId: unknown;
  cashbackRuleId: unknown;
  customerReceiverId: unknown;
  /** The merchant's code. Empty when the merchant was found by document. */
  hash: string;
  password: string;
}
interface BuySellDecisionRequest {
  password: string;
  buySellId: string;
}
export interface BuySellFilter extends Period {
  paymentWay?: 'both' | 'other-ways' | 'account' | 'account-and-other-ways';
}
interface BuySellRecord {
  id: string;
  /** The other party. */
  customerName?: string | null;
  amount: number;
  /** The part paid through the app. */
  amountPaidAccount: number;
  /** Missing when the purchase earns no cashback. */
  cashbackAmount?: number | null;
  /** "waiting-approve", "paid-by-account", "approved", "refused" */
  status: string;
}
/** A purchase at a partner merchant, as the buyer sees it. */
export interface Purchase extends BuySellRecord {
  customerDocument?: string | null;
  paymentDate: string;
  description?: string | null;
}
/** A purchase at a partner merchant, as the merchant sees it. */
export interface Sale extends BuySellRecord {
  date: string;
  /** The part paid outside the app. */
  amountPaidOtherWays: number;
  tax?: number | null;
  compressedDescription?: string | null;
  fullDescription?: string | null;
  approvedByCustomer?: { name: string } | null;
  approvedAt?: string | null;
}

const SALE = { id: '', date: '', amount: 0, amountPaidAccount: 0, amountPaidOtherWays: 0 } satisfies Example<Sale>;
/** "both" means no filter. */
const buySellQuery = ({ paymentWay, ...dates }: BuySellFilter) => ({
  ...period(dates),
  paymentWay: paymentWay === 'both' ? undefined : paymentWay,
});

/** Purchases at partner merchants, for both buyers and merchants. */
export class SaleActions extends Endpoint {
  /** Pays for a purchase at a partner merchant, who then has to approve it. */
  action__CreateBuySellTransfer(arg: BuySellTransferRequest) {
    return this.send({
      method: 'POST',
      path: 'transfers/buy-sell',
      gate: true,
      body: withToken(arg),
    });
  }

  /** Approves one of the merchant's sales. */
  action__ApproveBuySellTransfer(arg: BuySellDecisionRequest) {
    return this.decide('approved', arg);
  }

  /** Refuses one of the merchant's sales. */
  action__RefuseBuySellTransfer(arg: BuySellDecisionRequest) {
    return this.decide('refused', arg);
  }

  private decide(decision: 'approved' | 'refused', arg: BuySellDecisionRequest) {
    return this.send({
      method: 'POST',
      path: `transfers/buy-sell/${decision}`,
      gate: true,
      body: withToken(arg),
      errors: { 401: WRONG_PASSWORD },
    });
  }

  /** The sales that await the merchant's approval. */
  action__GetSalesListForApproval() {
    return this.send<Sale[]>({
      path: 'transfers/buy-sell/sales-list-for-approval',
      answer: [SALE],
      untyped: true,
    });
  }

  /** The merchant's sales in a period. */
  action__GetSalesListExtract(arg: BuySellFilter) {
    return this.send<{ totalAmountSaleConfirmed?: number | null; salesList: Sale[] }>({
      path: 'transfers/buy-sell/statement-sell',
      // The total may be missing when there are no sales.
      answer: { 'totalAmountSaleConfirmed?': 0, salesList: [{ ...SALE, 'cashbackAmount?': 0, 'tax?': 0 }] },
      query: buySellQuery(arg),
      untyped: true,
    });
  }

  /** The buyer's purchases in a period. */
  action__GetBuyListExtract(arg: BuySellFilter) {
    return this.send<Purchase[]>({
      path: 'transfers/buy-sell/statement-buy',
      answer: [{ id: '', paymentDate: '', amount: 0, amountPaidAccount: 0, 'cashbackAmount?': 0 }],
      query: buySellQuery(arg),
      untyped: true,
    });
  }

  /** Same as `action__GetBuyListExtract`. */
  action__GetPurchasesListExtract(arg: BuySellFilter) {
    return this.action__GetBuyListExtract(arg);
  }
}
