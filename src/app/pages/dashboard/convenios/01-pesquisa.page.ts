import { afterNextRender, Component, ElementRef } from '@angular/core';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { TextField } from '@kit/forms/text-field';
import { UtilForms } from '@kit/forms/util-forms';
import { NavCtrl } from '@kit/nav-ctrl';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../tabs/tabs.component';

/** Companies with an agreement. The names are placeholders: there is no real list yet. No page leads here. */
@Component({
  selector: 'page-dashboard-convenios-01-pesquisa',
  templateUrl: './01-pesquisa.page.html',
  imports: [PAGE_FRAME, DashboardTabsComponent, TextField],
})
export class DashboardConvenios01PesquisaPage {
  readonly pages = { convenio: screens.DashboardConvenios02ConvenioPage };
  readonly covenants = [
    'Adriana Lopes Vieira',
    'Beatriz Nogueira Prates',
    'Caio Fontes Barreto',
    'Débora Alencar Pires',
    'Eduardo Salles Moura',
    'Flávia Teles Andrade',
    'Gustavo Rangel Porto',
    'Beatriz Nogueira Prates',
    'Eduardo Salles Moura',
    'Débora Alencar Pires',
    'Helena Queiroz Dantas',
    'Ivo Marques Sampaio',
    'Joana Peixoto Braga',
    'Joana Peixoto Braga',
  ].map((title) => ({ title }));

  constructor(
    private readonly navCtrl: NavCtrl,
    element: ElementRef<HTMLElement>,
    utilForms: UtilForms,
  ) {
    afterNextRender(() => utilForms.setup(element.nativeElement));
  }

  async action__open() {
    await this.navCtrl.push(this.pages.convenio);
  }
}
