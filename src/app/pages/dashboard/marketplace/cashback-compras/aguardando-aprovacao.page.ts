import { Component, input } from '@angular/core';
import { EnvCtrl } from '@core/env-ctrl';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { NavCtrl } from '@kit/nav-ctrl';
import { Notice } from '@kit/views/notice';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';

/** Confirms a purchase that awaits the merchant's approval. */
@Component({
  selector: 'cashback-compras-aguardando-aprovacao',
  imports: [PAGE_FRAME, DashboardTabsComponent, Notice],
  template: `
    <page-header [title]="envCtrl.partnerShortName" />
    <notice
      picture="general/people/loading"
      main="Ver Minhas Compras"
      second="Voltar para o menu"
      (mainTapped)="changePage()"
      (secondTapped)="navCtrl.pop()"
    >
      <h2>Tudo certo!</h2>
      <p>
        Após a confirmação do seu pagamento te avisaremos{{
          navParams().cashback ? ' e em breve você receberá seu cashback' : ''
        }}!
      </p>
      <p>Não se preocupe, você será notificado via e-mail e pelo app.</p>
    </notice>
    <dashboard-tabs active="home" />
  `,
})
export class CashbackComprasAguardandoAprovacaoPage {
  readonly pages = { 'minhas-compras': screens.DashboardCashbackComprasMinhasComprasPage };
  /** The cashback that the purchase earns. If there is none, the page doesn't promise any. */
  readonly navParams = input.required<{ cashback: number }>();

  constructor(
    readonly envCtrl: EnvCtrl,
    readonly navCtrl: NavCtrl,
  ) {}

  async changePage() {
    await this.navCtrl.push(this.pages['minhas-compras']);
  }
}
