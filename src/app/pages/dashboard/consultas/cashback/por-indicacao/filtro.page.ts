import { Component, input, linkedSignal } from '@angular/core';
import type { ReferralFilter } from '@core/endpoints/transfers';
import { UtilToasts } from '@core/util-toasts';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { FormStep } from '@kit/forms/form-step';
import { type Option, SelectField } from '@kit/forms/select-field';
import { TextField } from '@kit/forms/text-field';
import { PeriodFields, type PickedPeriod, filterFault, periodOf } from '@kit/lists/period-fields';
import { NavCtrl } from '@kit/nav-ctrl';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../../tabs/tabs.component';
import type { ShownReferrals } from './por-indicacao.page';

type Order = ReferralFilter['order'];

/** Filters and sorts the people whom the customer has referred. */
@Component({
  selector: 'page-dashboard-consultas-cashback-por-indicacao-filtro',
  templateUrl: './filtro.page.html',
  imports: [PAGE_FRAME, DashboardTabsComponent, FormStep, PeriodFields, SelectField, TextField],
})
export class DashboardConsultasCashbackPorIndicacaoFiltroPage {
  readonly pages = { 'cashback-por-indicacao': screens.DashboardConsultasCashbackPorIndicacaoPage };
  /** What the list shows now. */
  readonly navParams = input<ShownReferrals>();
  /** The initial values of the fields. A new object renders the fields again. */
  readonly filled = linkedSignal<ShownReferrals>(() => this.navParams() ?? {});
  readonly order = linkedSignal(() => this.filled().order);
  readonly orders: Option<Order>[] = [
    { value: 'fullname-asc', label: 'Nome (a-z)' },
    { value: 'fullname-desc', label: 'Nome (z-a)' },
    { value: 'accession_date-asc', label: 'Data (asc)' },
    { value: 'accession_date-desc', label: 'Data (desc)' },
  ];

  constructor(
    private readonly navCtrl: NavCtrl,
    private readonly utilToasts: UtilToasts,
  ) {}

  clearForm() {
    this.filled.set({});
  }

  async handleSubmit({ name, ...period }: PickedPeriod & { name: string }) {
    const fault =
      name && name.length < 4
        ? 'Para realizar o filtro pelo nome, deve digitar no mínimo 4 caracteres.'
        : filterFault(period);
    if (fault) return void this.utilToasts.say('error', fault, 6000);
    await this.navCtrl.push(this.pages['cashback-por-indicacao'], {
      order: this.order(),
      // Phone keyboards add a space after a suggested word.
      name: name.trim() || undefined,
      ...(period.startDate.isValid() && periodOf(period)),
      filterCustom: true,
    });
  }
}
