import { Component, type OnInit, signal } from '@angular/core';
import type { CreateBilletRequest } from '@core/endpoints/boleto';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { type PickedOption, PickListField } from '@kit/forms/pick-list';
import { BoletoIssue } from '@kit/money/boleto-issue';
import { Fees } from '@kit/money/fees';
import { NavCtrl } from '@kit/nav-ctrl';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import { BoletoForm } from '../boleto-form';

/** A boleto that charges one of the customer's contacts. */
@Component({
  selector: 'page-dashboard-emitir-boleto-02-emissao',
  imports: [PAGE_FRAME, BoletoForm, DashboardTabsComponent, PickListField],
  template: `
    <page-header title="Emitir Boleto Bancário" />
    <ion-content>
      <h2>Receba de forma prática</h2>
      <boleto-form type="billing" [fee]="fee()" (submitted)="action__handleSubmit($event)">
        <h3>Vincule um contato ao boleto</h3>
        <pick-list
          label="Contato"
          name="contact_id"
          list="general:account_contacts"
          placeholder="Selecione um contato"
          [value]="contact()"
          (picked)="contact.set($event)"
        />
        <button type="button" class="link" (click)="action__addNewContact()">Ou cadastre um novo contato</button>
      </boleto-form>
    </ion-content>
    <dashboard-tabs active="home" />
  `,
})
export class DashboardEmitirBoleto02EmissaoPage implements OnInit {
  readonly pages = {
    sucesso: screens.DashboardEmitirBoleto03SucessoPage,
    'cadastrar-contato': screens.DashboardServicosContatosCadastrarContatoPage,
  };
  readonly fee = signal<string | number | undefined>(undefined);
  readonly contact = signal<PickedOption | undefined>(undefined);

  constructor(
    private readonly boletoIssue: BoletoIssue,
    private readonly fees: Fees,
    private readonly navCtrl: NavCtrl,
  ) {}

  async ngOnInit() {
    this.fee.set((await this.fees.ofCustomer())?.['tax-billet-billing']);
  }

  async action__addNewContact() {
    const contact = await this.navCtrl.ask(this.pages['cadastrar-contato']);
    if (contact?.id) this.contact.set({ value: contact.id, label: contact.name || contact.businessName || '' });
  }

  async action__handleSubmit(request: CreateBilletRequest) {
    await this.boletoIssue.send(this, request, this.pages.sucesso, 1);
  }
}
