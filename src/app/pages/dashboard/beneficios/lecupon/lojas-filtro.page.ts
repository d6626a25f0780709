import { Component, input } from '@angular/core';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { FormStep } from '@kit/forms/form-step';
import { PickListField } from '@kit/forms/pick-list';
import { NavCtrl } from '@kit/nav-ctrl';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import type { ClubVisit } from './club';

/** Filters the list of stores. */
@Component({
  selector: 'page-dashboard-beneficios-lecupon-lojas-filtro',
  imports: [PAGE_FRAME, DashboardTabsComponent, FormStep, PickListField],
  template: `
    <page-header title="Lecupon" [back]="false">
      <button type="button" aria-label="Fechar" (click)="handleClose()"><vector src="general/cancel" /></button>
    </page-header>
    <ion-content>
      <h2>Filtrar</h2>
      <form-step formKey="filter" submit="Filtrar" (submitted)="action__handleSubmit($event)">
        <pick-list label="Categoria da Loja" name="category_id" list="customs:lecupom_org_categories" optional />
        <fieldset class="range">
          <legend>Exibir</legend>
          <div class="field-group choices" data-name="physical" data-type="checkbox">
            <label><input class="field" type="checkbox" value="1" /> Lojas fisicas</label>
          </div>
          <div class="field-group choices" data-name="online" data-type="checkbox">
            <label><input class="field" type="checkbox" value="1" /> Lojas Online</label>
          </div>
        </fieldset>
      </form-step>
    </ion-content>
    <dashboard-tabs active="home" />
  `,
})
export class DashboardBeneficiosLecuponLojasFiltroPage {
  readonly navParams = input.required<ClubVisit>();
  readonly pages = { lojas: screens.DashboardBeneficiosLecuponLojasPage };

  constructor(private readonly navCtrl: NavCtrl) {}

  handleClose() {
    return this.navCtrl.pop();
  }

  async action__handleSubmit(form: { category_id: string; physical: string[]; online: string[] }) {
    const { category_id, physical, online } = form;
    // Ticking neither box means the same as ticking both.
    const isOneKind = !physical.length !== !online.length;
    const organization_type = isOneKind ? (physical.length ? 'physical' : 'online') : 'physical_online';
    const filterData = { category_id, organization_type } as const;
    await this.navCtrl.pushAndDrop(this.pages.lojas, { ...this.navParams(), filterData }, 1);
  }
}
