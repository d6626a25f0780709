import { Component, type OnInit, input, linkedSignal } from '@angular/core';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { AmountField } from '@kit/forms/amount-field';
import { FormStep } from '@kit/forms/form-step';
import { Gates } from '@kit/gates';
import { NavCtrl } from '@kit/nav-ctrl';
import { reais } from '@kit/text';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../../tabs/tabs.component';
import { MINIMUM, Withdrawal } from '../withdrawal';

/** Asks how much cashback to turn into money: any amount from the minimum on, or all of it. */
@Component({
  selector: 'page-dashboard-consultas-cashback-resgate-dados',
  imports: [PAGE_FRAME, AmountField, DashboardTabsComponent, FormStep],
  template: `
    <page-header title="Cash-Back" />
    <ion-content>
      <div>
        <h2>Seu saldo de Cash-Back é de:</h2>
        <p class="amount">{{ reais(balance()) }}</p>
      </div>
      <p>
        Informe o valor que deseja resgatar ou clique
        <button type="button" class="link" (click)="withdraw_everything()">aqui</button> para resgate do valor total.
      </p>
      <form-step formKey="resgatar-cashback" submit="Confirmar" (submitted)="action__handleSubmit($event)">
        <amount-field label="Digite o valor a ser resgatado" placeholder="0.000,00" [min]="minimum" [max]="balance()" />
      </form-step>
    </ion-content>
    <dashboard-tabs active="home" />
  `,
})
export class DashboardConsultasCashbackResgateDadosPage implements OnInit {
  readonly pages = { confirmacao: screens.DashboardConsultasCashbackResgateConfirmacaoPage };
  readonly navParams = input.required<{ balance: number }>();
  readonly balance = linkedSignal(() => this.navParams().balance);
  readonly minimum = MINIMUM;
  readonly reais = reais;
  private isLeft = false;

  constructor(
    private readonly gates: Gates,
    private readonly navCtrl: NavCtrl,
    private readonly withdrawal: Withdrawal,
  ) {}

  async ngOnInit() {
    const message = 'Você precisa habilitar o seu Token para conseguir enviar dinheiro.';
    await this.gates.softToken({ message, back: 'leave' });
  }

  /** Reloads the balance on return: a withdrawal whose response was lost may have reduced it. */
  async ionViewWillEnter() {
    if (!this.isLeft) return;
    const balances = await this.gates.balance();
    if (balances) this.balance.set(balances.cashbackBalance ?? 0);
  }

  ionViewDidLeave() {
    this.isLeft = true;
  }

  async withdraw_everything() {
    const amount = this.balance();
    if (this.withdrawal.isEnough(amount, MINIMUM, 'Entendi')) await this.action__handleSubmit({ amount });
  }

  async action__handleSubmit({ amount }: { amount: number }) {
    await this.navCtrl.push(this.pages.confirmacao, { amount });
  }
}
