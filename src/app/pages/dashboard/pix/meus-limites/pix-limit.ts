import type { NavCtrl } from '../../../../kit/nav-ctrl';
import { formatCurrency } from '../../../../kit/text';
import { screens } from '../../../../screens';

/** What the pages that change the limit hand on; amounts in reais. */
export interface PixLimit {
  /** The plan's, which the customer may go down from. */
  dailyMaximumValue: number;
  /** The one in force, or just chosen. */
  currentDailyMaximumValue: number;
  transactionId: number;
  /** Within how many days a request for a higher limit is answered. */
  sla_time: string;
}

export const reais = (amount: number) => `R$ ${formatCurrency(amount)}`;

/** Shows the limit as it is now; no older figures and no password form stay below. */
export function reopenLimits(navCtrl: NavCtrl) {
  const overview = screens.DashboardPixMeusLimites01InicioPage;
  return navCtrl.pushAndDrop(overview, undefined, [
    overview,
    screens.DashboardPixMeusLimites02EditarLimitePage,
    screens.DashboardPixMeusLimites02EditarLimiteConfirmacaoPage,
  ]);
}
