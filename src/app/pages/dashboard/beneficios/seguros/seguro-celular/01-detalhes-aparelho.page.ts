import { Component, computed, signal } from '@angular/core';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { ConsentBox } from '@kit/forms/consent-box';
import { FormStep } from '@kit/forms/form-step';
import { PickListField, type PickedOption } from '@kit/forms/pick-list';
import { NavCtrl } from '@kit/nav-ctrl';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../../tabs/tabs.component';
import { type CellphoneData, phoneOf } from './cellphone';

/** Asks which phone to insure. */
@Component({
  selector: 'page-dashboard-seguros-seguro-celular-01-detalhes-aparelho',
  templateUrl: './01-detalhes-aparelho.page.html',
  imports: [PAGE_FRAME, ConsentBox, DashboardTabsComponent, FormStep, PickListField],
})
export class ContratarSeguroCelular__01_DetalhesAparelhoPage {
  readonly pages = { 'valor-estimado': screens.DashboardSegurosSeguroCelular02ValorEstimadoPage };
  private cellphoneData?: CellphoneData;

  readonly brand = signal<PickedOption | undefined>(undefined);
  readonly model = signal<PickedOption | undefined>(undefined);
  readonly consentAcceptance = signal(false);
  readonly brandIds = computed(() => [this.brand()?.value ?? []].flat());

  constructor(private readonly navCtrl: NavCtrl) {}

  action__selectBrand(brand: PickedOption) {
    if (brand.value !== this.brand()?.value) {
      this.model.set(undefined);
      this.consentAcceptance.set(false);
    }
    this.brand.set(brand);
  }

  async action__handleSubmit() {
    const [brand, model] = [this.brand()!.label, this.model()!.label];
    this.cellphoneData = phoneOf(brand, model, this.cellphoneData);
    await this.navCtrl.push(this.pages['valor-estimado'], { cellphoneData: this.cellphoneData });
  }
}
