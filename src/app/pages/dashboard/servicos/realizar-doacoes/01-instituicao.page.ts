import { Component, computed, signal } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { QUIET } from '@core/api-types';
import type { DonationInstitution } from '@core/endpoints/userdata/platform';
import { UtilToasts } from '@core/util-toasts';
import { Busy } from '@kit/busy';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { AmountField } from '@kit/forms/amount-field';
import { FormStep } from '@kit/forms/form-step';
import { PickListField } from '@kit/forms/pick-list';
import { Gates } from '@kit/gates';
import { NavCtrl } from '@kit/nav-ctrl';
import { DetailRows } from '@kit/views/detail-rows';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';

/** Asks which institution gets the donation, and how much. */
@Component({
  selector: 'page-dashboard-servicos-realizar-doacoes-01-instituicao',
  templateUrl: './01-instituicao.page.html',
  imports: [PAGE_FRAME, AmountField, DashboardTabsComponent, DetailRows, FormStep, PickListField],
})
export class DashboardServicosRealizarDoacoes01InstituicaoPage {
  readonly pages = { senha: screens.DashboardServicosRealizarDoacoes02SenhaPage };
  private readonly institutionsList = signal<DonationInstitution[]>([]);
  readonly chosen = signal('');
  /** Compares ids as text: the server may send numbers. */
  readonly selectedInstitution = computed(() => this.institutionsList().find(({ id }) => String(id) === this.chosen()));

  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly busy: Busy,
    private readonly gates: Gates,
    private readonly navCtrl: NavCtrl,
    private readonly utilToasts: UtilToasts,
  ) {
    void this.setup__getInstitutionsList();
  }

  private async setup__getInstitutionsList() {
    const result = await this.apiCtrl.c('userdata:GetInstitutionsList', undefined, QUIET);
    if (result.status === 'success') this.institutionsList.set(result.data);
  }

  nameOf({ __customer__: { socialname, fullname } }: DonationInstitution) {
    return socialname || fullname;
  }

  async action__handleSubmit({ institution, amount }: { institution: { id: string }; amount: number }) {
    // The institution in the submitted form receives the money.
    this.chosen.set(institution.id);
    await this.busy.run(this, async () => {
      if (!this.selectedInstitution()) await this.setup__getInstitutionsList();
      const selected = this.selectedInstitution();
      if (!selected) return this.tellUnknown();
      if (!(await this.gates.limit({ kind: 'internal-transfer', amount }))) return;
      const { id, cnpj, cpf } = selected.__customer__;
      const result = await this.apiCtrl.c('userdata:GetUserById', { userID: id }, QUIET);
      if (result.status === 'error') return;
      const { walletId } = result.data;
      if (!walletId) return this.tellUnknown();
      await this.navCtrl.push(this.pages.senha, {
        transferData: { amount, walletId, documentNumber: cnpj || cpf!, userName: this.nameOf(selected) },
      });
    });
  }

  private tellUnknown() {
    const message = 'Não foi possível carregar os dados da instituição. Por favor, escolha novamente.';
    void this.utilToasts.say('error', message, 6000);
  }
}
