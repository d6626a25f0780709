import { Component } from '@angular/core';
import type { TicketTransferRequest } from '@core/endpoints/customs';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { AmountField } from '@kit/forms/amount-field';
import { BankFields } from '@kit/forms/bank-fields';
import { FormStep } from '@kit/forms/form-step';
import { TextField } from '@kit/forms/text-field';
import { Gates } from '@kit/gates';
import { FeeNote } from '@kit/money/fee-note';
import { NavCtrl } from '@kit/nav-ctrl';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';

/** The customer's account at another bank, and how much will come from there. */
export type Coupon = Omit<TicketTransferRequest, 'id' | 'password'>;

/** Announces money that the customer is about to send from another bank. */
@Component({
  selector: 'page-dashboard-cadastrar-cupom-02-dados',
  templateUrl: './02-dados.page.html',
  imports: [PAGE_FRAME, AmountField, BankFields, DashboardTabsComponent, FeeNote, FormStep, TextField],
})
export class DashboardCadastrarCupom02DadosPage {
  readonly pages = { senha: screens.DashboardCadastrarCupom02SenhaPage };

  constructor(
    private readonly gates: Gates,
    private readonly navCtrl: NavCtrl,
  ) {
    void this.setup__gates();
  }

  /** Runs the checks one after the other, so that only one alert can close the page. */
  private async setup__gates() {
    const state = this.gates.documentsState();
    const message = 'Você precisa habilitar o seu Token para conseguir realizar pagamentos.';
    if (await this.gates.softToken({ message, back: 'leave' })) await this.gates.documents({ state, ok: 'leave' });
  }

  async action__handleSubmit(transferData: Coupon) {
    await this.navCtrl.push(this.pages.senha, { transferData });
  }
}
