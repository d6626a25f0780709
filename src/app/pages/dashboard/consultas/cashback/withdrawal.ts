import { Injectable } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { SILENT } from '@core/api-types';
import { EnvCtrl } from '@core/env-ctrl';
import { UtilAlerts } from '@core/util-alerts';
import { Gates } from '@kit/gates';
import { NavCtrl } from '@kit/nav-ctrl';
import { reais } from '@kit/text';
import { screens } from '@screens';

/** The minimum withdrawal in reais, unless the partner sets its own. */
export const MINIMUM = 50;

/** Turns cashback back into money, on one of two pages: the partner decides which. */
@Injectable({ providedIn: 'root' })
export class Withdrawal {
  readonly pages = {
    resgate: screens.DashboardConsultasCashbackResgateDadosPage,
    resgatar: screens.DashboardConsultasCashbackResgatarPage,
  };

  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly envCtrl: EnvCtrl,
    private readonly gates: Gates,
    private readonly navCtrl: NavCtrl,
    private readonly utilAlerts: UtilAlerts,
  ) {}

  /** Opens the withdrawal page, or an alert with the button `close` if the balance is too low. Returns the balance. */
  async open(close: string): Promise<number | undefined> {
    const hasPartnerMinimum = this.envCtrl.activeFeatures.includes('corvento-cashback');
    const [balances, minimum] = await Promise.all([this.gates.balance(), hasPartnerMinimum ? this.minimum() : MINIMUM]);
    if (!balances) return undefined;
    const balance = balances.cashbackBalance ?? 0;
    // An unknown minimum refuses nobody: the server decides in the end.
    if (!this.isEnough(balance, minimum ?? 0, close)) return balance;
    if (hasPartnerMinimum) await this.navCtrl.push(this.pages.resgatar);
    else await this.navCtrl.push(this.pages.resgate, { balance });
    return balance;
  }

  /** Whether the balance reaches the minimum. If not, an alert says so. */
  isEnough(balance: number, minimum: number, close: string): boolean {
    if (balance >= minimum) return true;
    this.utilAlerts.create({
      message: `Infelizmente não podemos realizar esta operação. Para resgate, o saldo deve ser igual ou superior a ${reais(minimum)}`,
      okButton: { label: close },
    });
    return false;
  }

  /** The partner's minimum in reais; undefined if it cannot be loaded. */
  async minimum(options = SILENT): Promise<number | undefined> {
    const result = await this.apiCtrl.c('transfers:GetCashbackMinWithdrawAmount', undefined, options);
    return result.status === 'success' ? result.data.minWithdrawAmount : undefined;
  }
}
