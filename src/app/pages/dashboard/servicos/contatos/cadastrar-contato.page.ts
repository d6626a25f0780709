import { Component, input } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import type { Contact, SentContact } from '@core/endpoints/userdata/contacts';
import { EnvCtrl } from '@core/env-ctrl';
import { UtilAlerts } from '@core/util-alerts';
import { UtilToasts } from '@core/util-toasts';
import { Busy } from '@kit/busy';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { NavCtrl } from '@kit/nav-ctrl';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import { ContactForm } from './contact-form';
import { KnownKey } from './known-key';

/** Adds a contact, and returns it to the page that opened this one. */
@Component({
  selector: 'page-dashboard-servicos-contatos-cadastrar-contato',
  imports: [PAGE_FRAME, ContactForm, DashboardTabsComponent],
  template: `
    <page-header title="Cadastro de Contatos" />
    <ion-content>
      <contact-form
        formKey="cadastrar-contato"
        submit="Salvar contato"
        second="Cancelar"
        [value]="navParams()?.pre"
        (submitted)="action__handleSubmit($event)"
        (secondTapped)="action__cancel()"
      />
    </ion-content>
    <dashboard-tabs [active]="envCtrl.activeFeatures.includes('pix') ? 'servicos' : 'contatos'" />
  `,
})
export class DashboardServicosContatosCadastrarContatoPage {
  /** `pre` prefills the form. */
  readonly navParams = input<{ pre?: Partial<Contact> }>();

  constructor(
    readonly envCtrl: EnvCtrl,
    private readonly apiCtrl: ApiCtrl,
    private readonly busy: Busy,
    private readonly knownKey: KnownKey,
    private readonly navCtrl: NavCtrl,
    private readonly utilAlerts: UtilAlerts,
    private readonly utilToasts: UtilToasts,
  ) {}

  async action__handleSubmit(contact: SentContact) {
    await this.busy.run(this, async () => {
      if (!(await this.knownKey.check(contact))) return;
      const result = await this.apiCtrl.c('userdata:CreateContact', contact);
      if (result.status === 'error') return;
      void this.utilToasts.say('success', 'Contato cadastrado com sucesso!');
      await this.answer(result.data);
    });
  }

  answer(contact: Contact) {
    return this.navCtrl.answer(contact);
  }

  action__cancel() {
    this.utilAlerts.create({
      message: 'Tem certeza de que deseja cancelar?</p><p>Os dados informados serão descartados.',
      okButton: { label: 'Continuar cadastrando' },
      cancelButton: { label: 'Cancelar cadastro', action: () => this.navCtrl.pop() },
    });
  }
}
