import { Component, type OnInit, computed, input, signal } from '@angular/core';
import type { UserInfo } from '@core/user-info';
import { formatDate } from '@kit/dates';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { NavCtrl } from '@kit/nav-ctrl';
import { formatDocument, reais } from '@kit/text';
import { type DetailRow, DetailRows } from '@kit/views/detail-rows';
import { Storage } from '@native/storage';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../../tabs/tabs.component';
import { type LifeParams, priceOf } from './life';

/** Shows the data for the insurer, so that the customer can check it before sending. */
@Component({
  selector: 'page-dashboard-seguros-mag-seguro-02-contratacao-dados',
  imports: [PAGE_FRAME, DashboardTabsComponent, DetailRows],
  template: `
    <page-header title="Faça sua cotação" />
    <ion-content>
      <h2>Quase lá, agora falta só confirmar seus dados pessoais abaixo</h2>
      <p>Caso perceba algum erro entre em contato com nosso suporte para alterações.</p>
      <detail-rows [rows]="userInfo()" />
      <detail-rows [rows]="total()" />
      <div class="actions">
        <div class="action">
          <button type="button" (click)="action__goTo()">CONFIRMAR</button>
        </div>
      </div>
    </ion-content>
    <dashboard-tabs active="home" />
  `,
})
export class DashboardSegurosMagSeguro02ContratacaoDadosPage implements OnInit {
  readonly pages = { confirmacao: screens.DashboardSegurosMagSeguro02ContratacaoConfirmacaoPage };
  readonly navParams = input.required<LifeParams>();

  private readonly user = signal<UserInfo | null>(null);
  readonly userInfo = computed<DetailRow[]>(() => {
    const { customerData, documentation } = this.navParams().life;
    const user = this.user();
    return [
      { label: 'Nome', value: user?.fullname },
      { label: 'Data de Nascimento', value: user && formatDate('DMY', user.birthdate ?? '') },
      { label: 'Sexo', value: user?.gender && (user.gender === 'male' ? 'Masculino' : 'Feminino') },
      { label: 'Renda Mensal', value: reais(customerData.income) },
      { label: 'Profissão', value: customerData.occupationDesc },
      { label: 'RG', value: documentation?.number },
      { label: 'CPF', value: user && formatDocument(user.cpf) },
    ];
  });
  readonly total = computed<DetailRow[]>(() => {
    const plan = this.navParams().life.planData!;
    return [{ label: `Total da Proteção de ${plan.offer.title}:`, value: `${reais(priceOf(plan))}/mês`, strong: true }];
  });

  constructor(
    private readonly navCtrl: NavCtrl,
    private readonly storage: Storage,
  ) {}

  async ngOnInit() {
    await this.action__getUserInfo();
  }

  async action__getUserInfo() {
    this.user.set(await this.storage.get('general:data:user_info'));
  }

  async action__goTo() {
    await this.navCtrl.push(this.pages.confirmacao, this.navParams());
  }
}
