import { Component, computed, input, signal } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import type { AboutYouData } from '@core/endpoints/signup';
import { Busy } from '@kit/busy';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { FormStep } from '@kit/forms/form-step';
import { TextField } from '@kit/forms/text-field';
import { NavCtrl } from '@kit/nav-ctrl';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../dashboard/tabs/tabs.component';

const PANELS = {
  'registered-user': 'Identificamos que o CPF é de um de nossos clientes. Você pode solicitar ser dependente!',
  'not-found':
    'Dado não encontrado. O responsável deve possuir a carteira digital configurada. Por favor, tente novamente.',
};

/** Where a minor names the adult who will be responsible for the account. */
@Component({
  selector: 'page-cadastro-00-sobre-dependente-01-inicio',
  template: `
    <page-header title="Cadastro de Dependente" />
    <ion-content>
      <h2>
        Informe o CPF do seu responsável para buscarmos em nossa base e prosseguir com a abertura da sua carteira:
      </h2>
      <form-step
        formKey="pesquisar-usuario"
        submit="Confirmar"
        (submitted)="action__handleSubmit($event)"
        (validated)="panel.set(undefined)"
      >
        <text-field label="CPF" name="cpf" rule="cpf" placeholder="Digite o CPF" (input)="panel.set(undefined)" />
        <p role="status">{{ text() }}</p>
        @if (panel() === 'registered-user') {
          <div class="action"><button type="button" (click)="action__continue()">Solicitar</button></div>
        }
      </form-step>
    </ion-content>
    <dashboard-tabs active="home" />
  `,
  imports: [PAGE_FRAME, DashboardTabsComponent, FormStep, TextField],
})
export class Cadastro00SobreDependente01InicioPage {
  readonly navParams = input.required<{ aboutYouData: AboutYouData }>();
  readonly pages = { conclusao: screens.Cadastro00SobreDependente02ConclusaoPage };
  readonly panel = signal<keyof typeof PANELS | undefined>(undefined);
  readonly text = computed(() => PANELS[this.panel()!] ?? '');
  /** The responsible adult's CPF. */
  private responsibleDocument = '';

  constructor(
    private readonly navCtrl: NavCtrl,
    private readonly apiCtrl: ApiCtrl,
    private readonly busy: Busy,
  ) {}

  async action__handleSubmit({ cpf }: { cpf: string }) {
    await this.busy.run(this, async () => {
      this.responsibleDocument = cpf;
      const result = await this.apiCtrl.c('userdata:CheckCustomerByCpf', cpf);
      if (result.status === 'success') this.panel.set('registered-user');
      else if (result.errorType === 'user_not_found') this.panel.set('not-found');
    });
  }

  async action__continue() {
    const data = { ...this.navParams().aboutYouData, underage: true };
    await this.navCtrl.setRoot(this.pages.conclusao, { data, responsibleDocument: this.responsibleDocument });
  }
}
