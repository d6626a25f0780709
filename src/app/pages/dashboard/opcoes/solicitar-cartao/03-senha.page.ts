import { Component, type OnInit, input, signal } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import type { CardRequest } from '@core/endpoints/userdata/cards';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { Fees } from '@kit/money/fees';
import { NavCtrl } from '@kit/nav-ctrl';
import { PasswordCheck } from '@kit/password/password-check';
import { PasswordStep } from '@kit/password/password-step';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import { AccountCards } from '../account-cards';

const FLOW = [
  screens.DashboardOpcoesSolicitarCartao00IntroPage,
  screens.DashboardOpcoesSolicitarCartao01NomeCartaoPage,
  screens.Dashboard__Opcoes_Cartoes__SolicitarCartao__02__DadosPage,
  screens.DashboardOpcoesSolicitarCartao03SenhaPage,
];

/** Asks for the password, then requests the card and pays its fee. */
@Component({
  selector: 'page-dashboard-opcoes-solicitar-cartao-03-senha',
  imports: [PAGE_FRAME, DashboardTabsComponent, PasswordStep],
  template: `
    <page-header title="Inserir senha" />
    <password-step
      formKey="enviar-senha"
      second="Cancelar"
      (submitted)="action__handleSubmit($event)"
      (secondTapped)="navCtrl.popToRoot()"
    >
      <h2>Segurança</h2>
      @if (fee()) {
        <p>Custo de emissão + envio = {{ fee() }}</p>
      }
    </password-step>
    <dashboard-tabs active="servicos" />
  `,
})
export class DashboardOpcoesSolicitarCartao03SenhaPage implements OnInit {
  readonly navParams = input.required<{ requestData: Omit<CardRequest, 'password'> }>();
  readonly pages = { sucesso: screens.DashboardOpcoesSolicitarCartao04SucessoPage };
  /** The fee that the account will be charged. */
  readonly fee = signal<string | undefined>(undefined);

  constructor(
    readonly navCtrl: NavCtrl,
    private readonly accountCards: AccountCards,
    private readonly apiCtrl: ApiCtrl,
    private readonly fees: Fees,
    private readonly passwordCheck: PasswordCheck,
  ) {}

  async ngOnInit() {
    const taxes = await this.fees.ofCustomer({ anew: true });
    this.fee.set(taxes?.['tax-card-request']?.toString());
  }

  async action__handleSubmit({ password }: { password: string }) {
    const isDone = await this.passwordCheck.send(this, {
      name: 'card request',
      // Points to the card, not to the statement: a free card has no entry there.
      proof: {
        where: 'a situação do cartão',
        label: 'Ver cartão',
        open: () => this.navCtrl.push(screens.DashboardOpcoesCartoesMenuPage),
      },
      password,
      check: 'cnpj',
      send: () => this.apiCtrl.c('userdata:RequestCard', { ...this.navParams().requestData, password }),
      next: this.pages.sucesso,
    });
    if (!isDone) return;
    // The card's id and digits arrive with the next customer record.
    this.accountCards.storeStatus({ id: '', cardOrigin: 'internal', lastFourDigits: '' }, 'pending');
    await this.navCtrl.pushAndDrop(this.pages.sucesso, { fee: this.fee() }, FLOW);
  }
}
