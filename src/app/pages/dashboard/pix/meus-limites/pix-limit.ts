import type { Id } from '@core/api-types';
import type { CustomerPlan } from '@core/endpoints/plan';
import type { NavCtrl } from '@kit/nav-ctrl';
import { screens } from '@screens';

/** What the pages that change the limit pass on to each other. Amounts are in reais. */
export interface PixLimit {
  /** The highest limit that the plan allows. */
  dailyMaximumValue: number;
  /** The limit in force, or the one just chosen. */
  currentDailyMaximumValue: number;
  transactionId: Id;
  /** Within how many days a request for a higher limit is answered. */
  sla_time: string;
}

/** Opens the limit as it is now, and closes the pages with older figures and the password. */
export function reopenLimits(navCtrl: NavCtrl) {
  const overview = screens.DashboardPixMeusLimites01InicioPage;
  return navCtrl.pushAndDrop(overview, undefined, [
    overview,
    screens.DashboardPixMeusLimites02EditarLimitePage,
    screens.DashboardPixMeusLimites02EditarLimiteConfirmacaoPage,
  ]);
}

/** The plan's entry for Pix. If there are several, the last one applies. */
export const pixOf = (plan: CustomerPlan) =>
  plan.planTransactionType.findLast(({ __transactionType__: type }) => type.transactionType === 'pix-transfer');

/** Today's use of the limit, in reais and in per cent. */
export function figuresOf(plan: CustomerPlan, currentDailyMaximumValue: number) {
  const pix = pixOf(plan);
  const today = plan.transactionsCustomer.transactionDailyCount?.transactions ?? [];
  const amountUsed = (today.find(({ transactionType }) => transactionType === 'pix-transfer')?.amount ?? 0) / 100;
  // The limit may have been lowered after the money was sent.
  const amountLeft = Math.max(0, currentDailyMaximumValue - amountUsed);
  const percent = (amount: number) => (currentDailyMaximumValue && (amount / currentDailyMaximumValue) * 100) || 0;
  return {
    // A plan without a maximum allows at least the limit in force.
    dailyMaximumValue: pix?.dailyMaximumValue ?? currentDailyMaximumValue,
    currentDailyMaximumValue,
    amountUsed,
    amountUsedPercent: Math.min(100, percent(amountUsed)),
    amountLeft,
    amountLeftPercent: percent(amountLeft),
  };
}
