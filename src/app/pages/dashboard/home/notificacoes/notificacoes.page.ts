import { Component, type OnInit, computed, input, linkedSignal, signal } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { SILENT } from '@core/api-types';
import type { UserNotification } from '@core/endpoints/userdata';
import { html, textMarkup } from '@core/markup';
import { UtilAlerts } from '@core/util-alerts';
import { Busy } from '@kit/busy';
import { dayjs } from '@kit/dates';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { RecordList } from '@kit/lists/record-list';
import { Rows } from '@kit/lists/rows';
import { DashboardTabsComponent } from '../../tabs/tabs.component';

const ICONS = new Map([
  ['pix key register', 'pix/key'],
  ['pix key delete', 'servicos/cartoes-credito/lixeira'],
  ['transfer to wallet', 'menu-enviar-dinheiro'],
  ['transfer from wallet', 'menu-enviar-dinheiro'],
  ['pixReversal', 'pix/devolver'],
  ['pix reversal', 'pix/devolver'],
]);

/** Recent events on the account. */
@Component({
  selector: 'page-dashboard-home-notificacoes',
  templateUrl: './notificacoes.page.html',
  imports: [PAGE_FRAME, DashboardTabsComponent, RecordList, Rows],
})
export class DashboardHomeNotificacoesPage implements OnInit {
  readonly navParams = input<{ notifications?: UserNotification[] }>();
  readonly notifications = linkedSignal(() => this.navParams()?.notifications);
  readonly state = signal<'waiting' | 'failed' | 'ready'>('ready');
  /** Unread notifications stay apart until the list is reloaded, although the server already has them as read. */
  readonly groups = computed(() => {
    const entries = (this.notifications() ?? []).map((entry) => ({
      ...entry,
      text: textMarkup(entry.text).replaceAll('R$ ', 'R$\u00a0'),
      date: dayjs(entry.date).format('DD/MM/YYYY [às] HH:mm[h]'),
      icon: ICONS.get(entry.walletMovementType) ?? 'pix/pix',
    }));
    return [
      { title: 'Não visualizadas', entries: entries.filter(({ read }) => !read) },
      { title: 'Visualizadas', entries: entries.filter(({ read }) => read) },
    ].filter((group) => group.entries.length);
  });

  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly busy: Busy,
    private readonly utilAlerts: UtilAlerts,
  ) {}

  async ngOnInit() {
    await this.setup__notifications();
  }

  /** Loads the list, since the home page's may be missing or outdated. Once it has loaded, marks all as read. */
  async setup__notifications() {
    if (!this.notifications()) this.state.set('waiting');
    const result = await this.apiCtrl.c('userdata:NotificationsGetList', undefined, SILENT);
    if (result.status === 'success') this.notifications.set(result.data);
    this.state.set(this.notifications() ? 'ready' : 'failed');
    if (result.status === 'success') await this.apiCtrl.c('userdata:NotificationsRead', undefined, SILENT);
  }

  action__hideNotification({ id, date }: { id: string; date: string }) {
    this.utilAlerts.create({
      message: html`Gostaria de excluir a exibição da notificação de ${date}?<br /><br />Esta ação não poderá ser
        desfeita.`,
      okButton: { label: 'Excluir', action: () => this.busy.run(this, () => this.hide(id)) },
      cancelButton: { label: 'Cancelar' },
    });
  }

  private async hide(id: string) {
    const result = await this.apiCtrl.c('userdata:NotificationsHide', id);
    if (result.status === 'success') await this.action__updateNotifications();
  }

  private async action__updateNotifications() {
    const result = await this.apiCtrl.c('userdata:NotificationsGetList');
    if (result.status === 'success') this.notifications.set(result.data);
  }
}
