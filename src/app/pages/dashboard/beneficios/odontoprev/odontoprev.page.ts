import { Component, computed, input } from '@angular/core';
import type { OdontoprevPlan } from '@core/endpoints/customs';
import { EnvCtrl } from '@core/env-ctrl';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { type DetailRow, DetailRows } from '@kit/views/detail-rows';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import { writtenDay } from '../written-day';

/** The customer's dental plan. */
@Component({
  selector: 'page-odontoprev-beneficios',
  imports: [PAGE_FRAME, DashboardTabsComponent, DetailRows],
  template: `
    <page-header title="Odontoprev" />
    <ion-content>
      <ul>
        <li>Plano básico totalmente gratuito</li>
        <li>
          Para migrar de plano e mais informaçoes sobre a cobertura entre em contato com a Odontoprev -
          <a [href]="dial">{{ phone }}</a>
        </li>
        <li>{{ actualStatus() }}</li>
      </ul>
      <detail-rows heading="Sobre seu benefício:" [rows]="rows()" />
    </ion-content>
    <dashboard-tabs active="opcoes" />
  `,
})
export class OdontoprevBeneficiosPage {
  readonly navParams = input.required<{ userPlanData: { userPlanInfo: OdontoprevPlan } }>();

  readonly phone: string;
  readonly dial: string;
  private readonly planInfo = computed(() => this.navParams().userPlanData.userPlanInfo);
  readonly actualStatus = computed(() =>
    this.planInfo().activateDate
      ? 'Aproveite os benefícios e serviços odontológicos utilizando o seu número Odontoprev!'
      : 'Em até 15 dias após o cadastro no APP o seu benefício odontológico será ativado. Fique de olho no status!',
  );
  readonly rows = computed<DetailRow[]>(() => {
    const { planName, benefitCardNumber, status, activateDate } = this.planInfo();
    return [
      { label: 'Tipo de plano:', value: planName },
      { label: 'Número Odontoprev:', value: benefitCardNumber },
      { label: 'Status:', value: status },
      { label: 'Data de Ativação:', value: writtenDay(activateDate) || 'Em Processamento' },
    ];
  });

  constructor({ dentalPhone }: EnvCtrl) {
    this.phone = dentalPhone.replaceAll(' ', '\u00a0');
    this.dial = `tel:${dentalPhone.replace(/\D/g, '')}`;
  }
}
