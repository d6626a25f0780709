import { Component } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { QUIET } from '@core/api-types';
import type { InsuranceQuoteRequest } from '@core/endpoints/userdata/insurance';
import { Busy } from '@kit/busy';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { AmountField } from '@kit/forms/amount-field';
import { FormStep } from '@kit/forms/form-step';
import { TextField } from '@kit/forms/text-field';
import { Gates } from '@kit/gates';
import { NavCtrl } from '@kit/nav-ctrl';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../../tabs/tabs.component';
import { ImeiField } from '../imei-field';

/** Asks the customer to describe the phone, and requests a quote for it. */
@Component({
  selector: 'page-dashboard-seguros-seguro-celular-01-dados',
  imports: [PAGE_FRAME, AmountField, DashboardTabsComponent, FormStep, ImeiField, TextField],
  template: `
    <page-header title="Seguro de Celular" />
    <ion-content>
      <h2>Faça agora sua cotação na 88i</h2>
      <p>
        Proteja seu aparelho contra <b>roubos</b>, <b>quebras</b> e <b>danos líquidos</b>.<br />
        Digite os dados abaixo e terá a cotação em seguida:
      </p>
      <form-step formKey="enviar-dados-seguro-celular" submit="Calcular" (submitted)="action__handleSubmit($event)">
        <text-field label="Marca" name="brand" placeholder="Digite a marca" />
        <text-field label="Modelo" name="model" placeholder="Digite o modelo" />
        <imei-field />
        <text-field
          label="Informações Adicionais"
          name="additionalInformation"
          placeholder="Memória, processador, armazenamento..."
          rows="2"
          optional
        />
        <amount-field label="Preço Médio de Mercado" name="marketValue" placeholder="0.000,00" [min]="0.01" />
      </form-step>
    </ion-content>
    <dashboard-tabs active="home" />
  `,
})
export class DashboardSegurosSeguroCelular01DadosPage {
  readonly pages = { 'seguro-celular-opcoes': screens.Dashboard__Seguros__SeguroCelular_02_OpcoesPage };
  /** Checked while the customer fills in the form. */
  private readonly hasToken: Promise<boolean>;

  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly busy: Busy,
    private readonly navCtrl: NavCtrl,
    gates: Gates,
  ) {
    const message = 'Você precisa habilitar o seu Token para conseguir solicitar um seguro de celular.';
    this.hasToken = gates.softToken({ message, back: 'leave' });
  }

  async action__handleSubmit({ imei, ...phone }: InsuranceQuoteRequest & { imei: string }) {
    await this.busy.run(this, async () => {
      if (!(await this.hasToken)) return;
      const result = await this.apiCtrl.c('userdata:RequestInsuranceQuote', phone, QUIET);
      if (result.status === 'error') return;
      await this.navCtrl.push(this.pages['seguro-celular-opcoes'], {
        cellphoneData: { ...phone, imei },
        insuranceInfo: result.data,
      });
    });
  }
}
