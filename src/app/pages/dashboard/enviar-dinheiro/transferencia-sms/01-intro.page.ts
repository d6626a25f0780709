import { Component, input } from '@angular/core';
import type { Contact } from '@core/endpoints/userdata/contacts';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { NavCtrl } from '@kit/nav-ctrl';
import { Notice } from '@kit/views/notice';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';

export interface SmsReceiver {
  /** The digits of a CPF or CNPJ. */
  document: string;
  /** The contact that the document was taken from, if any. */
  contact?: Contact;
}

/** Explains how money reaches somebody who has no account yet. */
@Component({
  selector: 'page-dashboard-enviar-dinheiro-02-b-transferencia-b-sms-01-intro',
  imports: [PAGE_FRAME, DashboardTabsComponent, Notice],
  template: `
    <page-header title="Enviar Dinheiro" />
    <notice main="Continuar" [headings]="['Transferência via SMS']" (mainTapped)="action__continue()">
      <p>Poderá ser realizada para pessoas físicas maiores de 18 anos.</p>
      <p><b>Veja como é fácil</b></p>
      <p>
        A pessoa receberá um SMS contendo um link válido por 48 horas. Após este período o valor de transferência será
        estornado para a sua conta.
      </p>
      <p>Ela fará gratuitamente a conta.</p>
      <p>Após seu primeiro acesso pelo aplicativo o saldo estará disponível.</p>
      <p>Este serviço não é tarifado.</p>
    </notice>
    <dashboard-tabs active="home" />
  `,
})
export class DashboardEnviarDinheiro02BTransferenciaBSms01IntroPage {
  readonly pages = { dados: screens.Dashboard__EnviarDinheiro__02__B__Transferencia__B__SMS__01__DadosPage };
  readonly navParams = input.required<SmsReceiver>();

  constructor(private readonly navCtrl: NavCtrl) {}

  async action__continue() {
    await this.navCtrl.push(this.pages.dados, this.navParams());
  }
}
