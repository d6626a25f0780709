import { Component } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import type { CallOptions } from '@core/api-types';
import type { Contact } from '@core/endpoints/userdata/contacts';
import { EnvCtrl } from '@core/env-ctrl';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { NavCtrl } from '@kit/nav-ctrl';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import { friendOf } from '../indicar-amigos/invitation';
import { PeopleList } from '../people-list';

/** The customer's contact book. */
@Component({
  selector: 'page-dashboard-servicos-contatos',
  imports: [PAGE_FRAME, DashboardTabsComponent, PeopleList],
  template: `
    <page-header title="Cadastro de Contatos" />
    <ion-content>
      <people-list
        #list
        placeholder="Busque um contato"
        empty="Nenhum contato encontrado."
        [load]="load"
        (opened)="action__viewContact($event, list)"
        (created)="action__addNew(list)"
      />
    </ion-content>
    <dashboard-tabs [active]="envCtrl.activeFeatures.includes('pix') ? 'servicos' : 'contatos'" />
  `,
})
export class DashboardServicosContatosPage {
  readonly pages = {
    'cadastrar-contato': screens.DashboardServicosContatosCadastrarContatoPage,
    'ver-contato': screens.DashboardServicosContatosVerContatoPage,
    select: screens.UtilSelectPage,
  };
  readonly load = (options: CallOptions) => this.apiCtrl.c('userdata:GetContacts', undefined, options);

  constructor(
    readonly envCtrl: EnvCtrl,
    private readonly apiCtrl: ApiCtrl,
    private readonly navCtrl: NavCtrl,
  ) {}

  async action__viewContact(contactInfo: Contact, list: PeopleList<Contact>) {
    await this.navCtrl.ask(this.pages['ver-contato'], { contactInfo });
    await list.action__load();
  }

  async action__addNew(list: PeopleList<Contact>) {
    await this.navCtrl.ask(this.pages['cadastrar-contato']);
    await list.action__load();
  }

  /** Not used yet. Its button will also need the contacts permission, which editions/native.yaml leaves out. */
  async action__import(list: PeopleList<Contact>) {
    await this.navCtrl.push(this.pages.select, {
      selectTerm: 'general:local_contacts',
      onSelect: async ({ value }) => {
        const { givenName, familyName, formatted } = value.name;
        const name = [givenName, familyName].filter(Boolean).join(' ') || formatted;
        const { email, phone: cellphone } = friendOf(value);
        await this.navCtrl.ask(this.pages['cadastrar-contato'], { pre: { name, email, cellphone } });
        await list.action__load();
      },
    });
  }
}
