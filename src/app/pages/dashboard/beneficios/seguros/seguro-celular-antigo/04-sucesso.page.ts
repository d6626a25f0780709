import { Component } from '@angular/core';
import { EnvCtrl } from '@core/env-ctrl';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { NavCtrl } from '@kit/nav-ctrl';
import { Notice } from '@kit/views/notice';
import { DashboardTabsComponent } from '../../../tabs/tabs.component';

/** Confirms that the phone is insured, and shows how to contact the insurer. */
@Component({
  selector: 'page-dashboard-seguros-seguro-celular-04-sucesso',
  imports: [PAGE_FRAME, DashboardTabsComponent, Notice],
  template: `
    <page-header title="Seguro de Celular" />
    <notice
      picture="pages/dashboard/common/trofeu.png"
      main="Finalizar"
      [headings]="['Muito bom!', 'Tudo certo com o pagamento']"
      (mainTapped)="action__handleSubmit()"
    >
      <p>Você receberá por e-mail as informações necessárias sobre a contratação do seguro da 88i</p>
      <p>
        <b>Quer atendimento da 88i?</b><br />
        Entre em contato como preferir pelo Whatsapp: {{ contact.whatsapp }}<br />
        Email: {{ contact.email }}
      </p>
    </notice>
    <dashboard-tabs active="home" />
  `,
})
export class DashboardSegurosSeguroCelular04SucessoPage {
  readonly contact: EnvCtrl['phoneInsuranceContact'];

  constructor(
    envCtrl: EnvCtrl,
    private readonly navCtrl: NavCtrl,
  ) {
    this.contact = envCtrl.phoneInsuranceContact;
  }

  async action__handleSubmit() {
    await this.navCtrl.popToRoot();
  }
}
