import type { NavCtrl } from '@kit/nav-ctrl';
import type { Proof } from '@kit/once';
import { screens } from '@screens';

const OUTDATED = [
  screens.Dashboard__Servicos_CadastrarCartao__01_CadastroPage,
  screens.DashboardServicosCadastrarCartao03ValidarPage,
  screens.DashboardOpcoesCadastrarCartaoPage,
];

/**
 * Lets the customer check in the card list whether an operation went through. Opens the list anew, and closes the pages
 * below that still show the card as it was.
 */
export const inCardList = (where: string, navCtrl: NavCtrl): Proof => ({
  where,
  label: 'Ver cartões',
  open: () => navCtrl.pushAndDrop(screens.DashboardOpcoesCadastrarCartaoPage, undefined, OUTDATED),
});
