import { Component, signal } from '@angular/core';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { NavCtrl } from '@kit/nav-ctrl';
import { MenuList } from '@kit/views/menu-list';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import { type Receiver, ReceiverLookup } from '../receiver-lookup';

/** Asks for the receiver of a TED that an invited user requests. */
@Component({
  selector: 'page-dashboard-cadastrar-ted-01-inicio',
  imports: [PAGE_FRAME, DashboardTabsComponent, MenuList, ReceiverLookup],
  template: `
    <page-header title="Cadastrar TED" />
    <ion-content>
      <h2>Digite o número do CPF ou CNPJ que deseja cadastrar a solicitação de envio de dinheiro</h2>
      <receiver-lookup formKey="cadastrar-ted-inicio" list="general:account_contacts" (found)="receiver.set($event)" />
      @if (receiver(); as receiver) {
        <h2>Opções</h2>
        <menu-list
          icons="pages/dashboard/enviar-dinheiro/01-inicio/"
          [entries]="[{ key: 'bancaria', title: 'Transferência bancária' }]"
          (go)="action__goto(receiver)"
        />
      }
    </ion-content>
    <dashboard-tabs active="home" />
  `,
})
export class DashboardCadastrarTed01InicioPage {
  readonly pages = { bancaria: screens.DashboardCadastrarTed02DadosPage };
  readonly receiver = signal<Receiver | undefined>(undefined);

  constructor(private readonly navCtrl: NavCtrl) {}

  async action__goto({ document, contact }: Receiver) {
    await this.navCtrl.push(this.pages.bancaria, { beneficiaryDocument: document, selectedContact: contact });
  }
}
