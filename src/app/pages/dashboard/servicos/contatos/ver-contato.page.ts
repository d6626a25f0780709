import { Component, input } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import type { Contact, SentContact } from '@core/endpoints/userdata/contacts';
import { EnvCtrl } from '@core/env-ctrl';
import { html } from '@core/markup';
import { UtilAlerts } from '@core/util-alerts';
import { UtilToasts } from '@core/util-toasts';
import { Busy } from '@kit/busy';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { NavCtrl } from '@kit/nav-ctrl';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import { ContactForm } from './contact-form';
import { KnownKey } from './known-key';

/** Changes or deletes a saved contact. */
@Component({
  selector: 'page-dashboard-servicos-contatos-ver-contato',
  imports: [PAGE_FRAME, ContactForm, DashboardTabsComponent],
  template: `
    <page-header title="Cadastro de Contatos" />
    <ion-content>
      <contact-form
        formKey="editar-contato"
        submit="Atualizar contato"
        second="Excluir contato"
        danger="second"
        [value]="navParams().contactInfo"
        (submitted)="action__handleSubmit($event)"
        (secondTapped)="action__deleteContact()"
      />
    </ion-content>
    <dashboard-tabs [active]="envCtrl.activeFeatures.includes('pix') ? 'servicos' : 'contatos'" />
  `,
})
export class DashboardServicosContatosVerContatoPage {
  readonly navParams = input.required<{ contactInfo: Contact }>();

  constructor(
    readonly envCtrl: EnvCtrl,
    private readonly apiCtrl: ApiCtrl,
    private readonly busy: Busy,
    private readonly knownKey: KnownKey,
    private readonly navCtrl: NavCtrl,
    private readonly utilAlerts: UtilAlerts,
    private readonly utilToasts: UtilToasts,
  ) {}

  async action__handleSubmit(requestData: SentContact) {
    await this.busy.run(this, async () => {
      if (!(await this.knownKey.check(requestData))) return;
      const { id: contactId } = this.navParams().contactInfo;
      const result = await this.apiCtrl.c('userdata:UpdateContact', { contactId, requestData });
      if (result.status === 'success') await this.leave('Contato atualizado com sucesso!');
    });
  }

  action__deleteContact() {
    const { id, name, businessName } = this.navParams().contactInfo;
    this.utilAlerts.create({
      message: html`Deseja realmente excluir o contato ${name ?? businessName ?? ''} da sua lista?`,
      okButton: {
        label: 'Excluir',
        action: () =>
          this.busy.run(this, async () => {
            const result = await this.apiCtrl.c('userdata:DeleteContact', id);
            if (result.status === 'success') await this.leave('Contato excluído com sucesso!');
          }),
      },
      cancelButton: { label: 'Cancelar' },
    });
  }

  private async leave(outcome: string) {
    void this.utilToasts.say('success', outcome);
    await this.navCtrl.pop();
  }
}
