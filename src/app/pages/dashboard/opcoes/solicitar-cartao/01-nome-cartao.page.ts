import { Component, type OnInit, signal } from '@angular/core';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { FormStep } from '@kit/forms/form-step';
import { TextField } from '@kit/forms/text-field';
import { Gates } from '@kit/gates';
import { NavCtrl } from '@kit/nav-ctrl';
import { Storage } from '@native/storage';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import { cardName } from '../card-name';

/** Asks for the name to print on the new card. */
@Component({
  selector: 'page-dashboard-opcoes-solicitar-cartao-01-nome-cartao',
  imports: [PAGE_FRAME, DashboardTabsComponent, FormStep, TextField],
  template: `
    <page-header title="Solicitar Novo Cartão" />
    <ion-content>
      <h2>Nome impresso no cartão</h2>
      <p>Você deve informar o seu primeiro nome e pelo menos um sobrenome para ser impresso no cartão:</p>
      @if (name() !== undefined) {
        <form-step
          formKey="solicitar-cartao-01-nome-cartao"
          submit="Prosseguir"
          (submitted)="action__handleSubmit($event)"
        >
          <text-field
            label="Nome"
            name="holderName"
            rule="card-name"
            placeholder="Digite o seu nome completo"
            maxlength="20"
            [value]="name()"
          />
        </form-step>
      }
    </ion-content>
    <dashboard-tabs active="servicos" />
  `,
})
export class DashboardOpcoesSolicitarCartao01NomeCartaoPage implements OnInit {
  readonly pages = { dados: screens.Dashboard__Opcoes_Cartoes__SolicitarCartao__02__DadosPage };
  /** The suggested name. Undefined until the customer record is read. */
  readonly name = signal<string | undefined>(undefined);

  constructor(
    private readonly gates: Gates,
    private readonly navCtrl: NavCtrl,
    private readonly storage: Storage,
  ) {
    void this.setup__gates();
  }

  async ngOnInit() {
    this.name.set(cardName(await this.storage.get('general:data:user_info')));
  }

  /** Repeats the checks of the card menu, which a partner's own home menu can bypass. */
  private async setup__gates() {
    const state = this.gates.documentsState({ displayToasts: true });
    const message = 'Você precisa habilitar o seu Token para conseguir solicitar um cartão.';
    if (await this.gates.softToken({ message, back: 'leave' })) await this.gates.documents({ state, ok: 'leave' });
  }

  async action__handleSubmit({ holderName }: { holderName: string }) {
    await this.navCtrl.push(this.pages.dados, { holderName });
  }
}
