import { Component, input } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { UtilToasts } from '@core/util-toasts';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { FormStep } from '@kit/forms/form-step';
import { TextField } from '@kit/forms/text-field';
import { NavCtrl } from '@kit/nav-ctrl';
import { Once } from '@kit/once';
import { DetailRows } from '@kit/views/detail-rows';
import { DashboardTabsComponent } from '../../../tabs/tabs.component';

/** Asks why the customer wants to cancel an insurance, and requests the cancellation. */
@Component({
  selector: 'page-dashboard-seguros-seguros-ativos-02-cancelamento',
  imports: [PAGE_FRAME, DashboardTabsComponent, DetailRows, FormStep, TextField],
  template: `
    <page-header title="Solicitação de cancelamento" />
    <ion-content>
      <p>
        É uma pena você solicitar o cancelamento do seguro do seu celular. Nos informe o motivo do seu cancelamento que
        enviaremos sua solicitação a nossos consultores para prosseguirmos com o processo.
      </p>
      <detail-rows
        [rows]="[
          { label: 'N apolice', value: navParams().insurance.id },
          { label: 'Data adesão', value: navParams().insurance.createdAt },
        ]"
      />
      <form-step
        formKey="contratar-seguro-celular-cancelamento"
        submit="Solicitar cancelamento"
        danger="submit"
        second="Sair"
        (submitted)="action__handleSubmit($event)"
        (secondTapped)="action__leave()"
      >
        <text-field label="Descrição da solicitação" name="description" rule="description" rows="4" />
      </form-step>
    </ion-content>
    <dashboard-tabs active="home" />
  `,
})
export class DashboardSegurosSegurosAtivos02CancelamentoPage {
  readonly navParams = input.required<{ insurance: { id: string; createdAt: string } }>();

  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly navCtrl: NavCtrl,
    private readonly once: Once,
    private readonly utilToasts: UtilToasts,
  ) {}

  async action__handleSubmit({ description: reason }: { description: string }) {
    const { id } = this.navParams().insurance;
    const isAsked = await this.once.send(this, {
      name: `phone insurance cancellation ${id}`,
      proof: { where: 'os seus seguros ativos', label: 'Ver seguros', open: () => this.action__leave() },
      send: () =>
        this.apiCtrl.c('userdata:CellphoneInsuranceCancelPolicy', { proposalTicket: id, policyId: id, reason }),
    });
    if (!isAsked) return;
    void this.utilToasts.say('success', 'Cancelamento solicitado com sucesso.', 6000);
    await this.action__leave();
  }

  async action__leave() {
    await this.navCtrl.pop();
  }
}
