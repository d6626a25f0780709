import { Component, type OnInit, input, signal } from '@angular/core';
import type { Dayjs } from 'dayjs';
import { ApiCtrl } from '@core/api-ctrl';
import type { MagDocumentation } from '@core/endpoints/customs';
import { bankMidnight } from '@kit/dates';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { FormStep } from '@kit/forms/form-step';
import { PickListField, type PickedOption } from '@kit/forms/pick-list';
import { TextField } from '@kit/forms/text-field';
import { NavCtrl } from '@kit/nav-ctrl';
import { Storage } from '@native/storage';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../../tabs/tabs.component';
import type { LifeInsurance, LifeParams } from './life';

interface PersonalData {
  company: string;
  rg: string;
  issuing_agency: string;
  rg_state: string;
  rg_emition_date: Dayjs;
}

/** Asks for the customer's work, and for an identity document unless the insurer already has one. */
@Component({
  selector: 'page-dashboard-seguros-mag-seguro-03-contratacao-dados-pessoais',
  templateUrl: './03-contratacao-dados-pessoais.page.html',
  imports: [PAGE_FRAME, DashboardTabsComponent, FormStep, PickListField, TextField],
})
export class DashboardSegurosMagSeguro03ContratacaoDadosPessoaisPage implements OnInit {
  readonly pages = { 'conferencia-dados': screens.DashboardSegurosMagSeguro02ContratacaoDadosPage };
  readonly navParams = input.required<LifeParams>();

  /** The initial values of the fields. */
  known!: Pick<LifeInsurance, 'work' | 'documentation'>;
  readonly category = signal<PickedOption | undefined>(undefined);
  /** The identity document that the insurer already has. */
  readonly customerRg = signal<MagDocumentation | undefined>(undefined);

  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly navCtrl: NavCtrl,
    private readonly storage: Storage,
  ) {}

  async ngOnInit() {
    this.known = { ...this.navParams().life };
    this.category.set(this.known.work?.occupation_category);
    await this.action_getUserDocumentation();
  }

  issuedOn() {
    return this.known.documentation?.emitionDate.slice(0, 10).split('-').reverse().join('/');
  }

  /** Silent on failure: the customer can type the data instead. */
  async action_getUserDocumentation() {
    const user = await this.storage.get('general:data:user_info');
    if (!user) return;
    const result = await this.apiCtrl.c(
      'customs:CheckUserDocumentation',
      { userId: user.id },
      { displayToasts: false },
    );
    if (result.status === 'success') this.customerRg.set(result.data.customerDocumentation);
  }

  async action__handleSubmit({ company, ...typed }: PersonalData) {
    const { life } = this.navParams();
    life.work = { occupation_category: this.category()!, company: company.trim() };
    life.documentation = this.documentation(typed);
    await this.navCtrl.push(this.pages['conferencia-dados'], { life });
  }

  private documentation(typed: Omit<PersonalData, 'company'>) {
    const held = this.customerRg();
    if (held) {
      return {
        number: String(held.rg),
        issuingAgency: held.rgIssuingAgency,
        federateUnit: held.rgFederativeUnit,
        emitionDate: held.rgEmitionDate,
      };
    }
    return {
      number: typed.rg,
      issuingAgency: typed.issuing_agency,
      federateUnit: typed.rg_state,
      emitionDate: bankMidnight(typed.rg_emition_date),
    };
  }
}
