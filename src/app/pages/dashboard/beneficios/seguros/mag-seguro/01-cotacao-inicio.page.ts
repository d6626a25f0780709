import { Component, signal } from '@angular/core';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { AmountField } from '@kit/forms/amount-field';
import { ConsentBox } from '@kit/forms/consent-box';
import { FormStep } from '@kit/forms/form-step';
import { PickListField } from '@kit/forms/pick-list';
import { NavCtrl } from '@kit/nav-ctrl';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../../tabs/tabs.component';
import { newLife, setQuote } from './life';

/** Asks for the occupation and the income, on which the insurer's offers depend. */
@Component({
  selector: 'page-dashboard-seguros-mag-seguro-01-cotacao-inicio',
  imports: [PAGE_FRAME, AmountField, ConsentBox, DashboardTabsComponent, FormStep, PickListField],
  template: `
    <page-header title="Faça sua cotação" />
    <ion-content>
      <h2>Para te mostrar uma seleção personalizada de seguros, precisamos completar alguns dados</h2>
      <form-step
        formKey="cotacao-inicio-form"
        submit="VER OPÇÕES"
        [disabled]="!agreeToShareData()"
        (submitted)="action__handleSubmit($event)"
      >
        <pick-list label="Ocupação" name="occupation" list="customs:occupations" placeholder="Selecione uma ocupação" />
        <amount-field label="Renda mensal" name="income" placeholder="Digite sua renda mensal" />
        <consent-box [(checked)]="agreeToShareData">
          Autorizo compartilhar meus dados com a Mag Seguros para a simulação
        </consent-box>
      </form-step>
    </ion-content>
    <dashboard-tabs active="home" />
  `,
})
export class DashboardSegurosMagSeguro01CotacaoInicioPage {
  readonly pages = { planos: screens.DashboardSegurosMagSeguro01CotacaoPlanosPage };
  readonly agreeToShareData = signal(false);
  private readonly life = newLife();

  constructor(private readonly navCtrl: NavCtrl) {}

  async action__handleSubmit({ occupation: picked, income }: { occupation: string; income: number }) {
    const [occupation, occupationDesc] = picked.split('_');
    setQuote(this.life, { occupation, occupationDesc, income });
    await this.navCtrl.push(this.pages.planos, { life: this.life });
  }
}
