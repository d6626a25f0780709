import { Component, type OnInit, input, signal } from '@angular/core';
import { UtilToasts } from '@core/util-toasts';
import { formatDate } from '@kit/dates';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { ConsentBox } from '@kit/forms/consent-box';
import { FormStep } from '@kit/forms/form-step';
import { amountOf } from '@kit/forms/rules';
import { SelectField } from '@kit/forms/select-field';
import { TextField } from '@kit/forms/text-field';
import { NavCtrl } from '@kit/nav-ctrl';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../../tabs/tabs.component';
import { EitherOr } from './either-or';
import type { Beneficiary, LifeParams } from './life';

/** Degrees of kinship, shown as the insurer spells them. */
const KINSHIP = [
  'AVO',
  'COMPANHEIRO',
  'CONJUGE',
  'FILHO',
  'IRMAO',
  'MAE',
  'NENHUM',
  'NETO',
  'PAI',
  'SOBRINHO',
  'TIO',
  'ENTEADO',
  'PRIMO',
];
/** Equal percentages with two decimals that add up to exactly 100: three people get 33.34, 33.33 and 33.33. */
const equalShares = (count: number) =>
  Array.from({ length: count }, (_, index) => (Math.floor(100_00 / count) + Number(index < 100_00 % count)) / 100);
const NOBODY: Beneficiary = { fullName: '', birthdate: '', degreeOfKinship: '', shareValue: 0 };

/** Who gets the money: the legal heirs, or up to five people by name. */
@Component({
  selector: 'page-dashboard-seguros-mag-seguro-03-contratacao-benficiarios',
  templateUrl: './03-contratacao-benficiarios.page.html',
  imports: [PAGE_FRAME, ConsentBox, DashboardTabsComponent, EitherOr, FormStep, SelectField, TextField],
})
export class DashboardSegurosMagSeguro03ContratacaoBenficiariosPage implements OnInit {
  readonly pages = { 'dados-pessoais': screens.DashboardSegurosMagSeguro03ContratacaoDadosPessoaisPage };
  readonly navParams = input.required<LifeParams>();

  readonly benefitsNumber = [1, 2, 3, 4, 5].map((value) => ({ value, label: String(value) }));
  readonly parentesco = KINSHIP.map((value) => ({ value, label: value }));
  /** Undefined until the customer chooses. */
  readonly legalHeirs = signal<boolean | undefined>(undefined);
  /** The initial values of each beneficiary's fields. */
  readonly currentBenefits = signal<readonly Beneficiary[]>([]);
  readonly distributeEqual = signal(false);
  readonly formatDate = formatDate;

  constructor(
    private readonly navCtrl: NavCtrl,
    private readonly utilToasts: UtilToasts,
  ) {}

  ngOnInit() {
    const { benefits } = this.navParams().life;
    if (!benefits) return;
    const equal = equalShares(benefits.length);
    const isEqual = benefits.every(({ shareValue }, index) => shareValue === equal[index]);
    this.legalHeirs.set(!benefits.length);
    this.distributeEqual.set(benefits.length > 1 && isEqual);
    this.currentBenefits.set(isEqual ? benefits.map((benefit) => ({ ...benefit, shareValue: 0 })) : benefits);
  }

  shareText({ shareValue }: Beneficiary) {
    return shareValue ? String(shareValue).replace('.', ',') : '';
  }

  /** Shows empty fields for this many beneficiaries, and clears the choice to share equally. */
  action_handleBenefitsNumber(count: number) {
    this.currentBenefits.set(Array.from({ length: count }, () => ({ ...NOBODY })));
    this.distributeEqual.set(false);
  }

  async action__handleSubmit(values: Record<string, string>) {
    const benefits = this.legalHeirs() ? [] : this.readBenefits(values);
    if (!benefits) return;
    const { life } = this.navParams();
    life.benefits = benefits;
    await this.navCtrl.push(this.pages['dados-pessoais'], { life });
  }

  /** Undefined when the shares are wrong, after a toast that says why. */
  private readBenefits(values: Record<string, string>): Beneficiary[] | undefined {
    const { length } = this.currentBenefits();
    const equal = length === 1 || this.distributeEqual() ? equalShares(length) : undefined;
    const benefits = this.currentBenefits().map((_, index) => ({
      fullName: values[`benefit_name_${index}`].trim(),
      birthdate: values[`benefit_birthdate_${index}`],
      degreeOfKinship: values[`benefit_degreeOfKinship_${index}`],
      shareValue: equal?.[index] ?? amountOf(values[`benefit_shareValue_${index}`]),
    }));
    // In hundredths, because 28.4 + 35.8 + 35.8 is slightly less than 100 in floating point.
    const total = benefits.reduce((sum, { shareValue }) => sum + Math.round(shareValue * 100), 0);
    const fault = benefits.some(({ shareValue }) => shareValue < 1 || shareValue > 100)
      ? 'A participação no beneficio tem que estar entre 1% e 100%.'
      : total < 100_00
        ? 'A participação no benefício tem que ser totalmente distribuída entre os beneficiários.'
        : total > 100_00 && 'A participação entre os beneficiários não pode ultrapassar 100%.';
    if (!fault) return benefits;
    void this.utilToasts.say('error', fault, 6000);
    return undefined;
  }
}
