import { Component, computed, input } from '@angular/core';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { NavCtrl } from '@kit/nav-ctrl';
import { Notice } from '@kit/views/notice';
import { DashboardTabsComponent } from '../../tabs/tabs.component';

/** The last page of the card-blocking mock-up. */
@Component({
  selector: 'page-dashboard-servicos-bloqueio-de-cartao-02-sucesso',
  imports: [PAGE_FRAME, DashboardTabsComponent, Notice],
  template: `
    <page-header title="Bloquear/Desbloquear Cartão" />
    <notice
      main="Voltar"
      [headings]="[(isBlocked() ? 'Bloqueio' : 'Desbloqueio') + ' realizado com sucesso!']"
      [picture]="picture()"
      (mainTapped)="navCtrl.popToRoot()"
    />
    <dashboard-tabs active="servicos" />
  `,
})
export class DashboardServicosBloqueioDeCartao02SucessoPage {
  readonly navParams = input<{ isBlocked?: boolean }>();
  readonly isBlocked = computed(() => this.navParams()?.isBlocked === true);
  readonly picture = computed(
    () =>
      `pages/dashboard/servicos/bloqueio-de-cartao/success-illustration--${this.isBlocked() ? '' : 'un'}blocked.png`,
  );

  constructor(readonly navCtrl: NavCtrl) {}
}
