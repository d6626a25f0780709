import type { Id } from '@core/api-types';
import type { CustomerPlan } from '@core/endpoints/plan';
import type { NavCtrl } from '@kit/nav-ctrl';
import { screens } from '@screens';

/** What the pages that change the limit hand on; amounts in reais. */
export interface PixLimit {
  /** The plan's, which the customer may go down from. */
  dailyMaximumValue: number;
  /** The one in force, or just chosen. */
  currentDailyMaximumValue: number;
  transactionId: Id;
  /** Within how many days a request for a higher limit is answered. */
  sla_time: string;
}

/** Shows the limit as it is now; no older figures and no password form stay below. */
export function reopenLimits(navCtrl: NavCtrl) {
  const overview = screens.DashboardPixMeusLimites01InicioPage;
  return navCtrl.pushAndDrop(overview, undefined, [
    overview,
    screens.DashboardPixMeusLimites02EditarLimitePage,
    screens.DashboardPixMeusLimites02EditarLimiteConfirmacaoPage,
  ]);
}

/** Of several entries the last one holds. */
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
    // A plan that names none allows at least what is in force.
    dailyMaximumValue: pix?.dailyMaximumValue ?? currentDailyMaximumValue,
    currentDailyMaximumValue,
    amountUsed,
    amountUsedPercent: Math.min(100, percent(amountUsed)),
    amountLeft,
    amountLeftPercent: percent(amountLeft),
  };
}
