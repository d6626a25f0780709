import { Component, type OnInit, computed, signal } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { QUIET } from '@core/api-types';
import type { PixKeyRecord } from '@core/endpoints/pix';
import { addDays, dayjs } from '@kit/dates';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { pixKeyText } from '@kit/forms/pix-key';
import { DecisionList } from '@kit/lists/decision-list';
import { RecordList } from '@kit/lists/record-list';
import { NavCtrl } from '@kit/nav-ctrl';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import { ASKED_FOR } from '../gerenciamento-chaves/key-registration';

/** The requests to bring a key here from another institution, and to hand one over. */
@Component({
  selector: 'page-dashboard-portabilidade',
  templateUrl: './portabilidade.page.html',
  imports: [PAGE_FRAME, DashboardTabsComponent, DecisionList, RecordList],
})
export class DashboardPortabilidadePage implements OnInit {
  readonly pages = { senha: screens.DashboardPixPortabilidadeSenhaPage };
  readonly state = signal<'waiting' | 'failed' | 'ready'>('waiting');
  private readonly keys = signal<PixKeyRecord[]>([]);
  readonly sentSolicitations = computed(() => this.keysIn(...ASKED_FOR).map(sent));
  readonly recivedSolicitations = computed(() => this.keysIn('USER_CONFIRMATION_PENDING_PORTABILITY').map(received));

  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly navCtrl: NavCtrl,
  ) {}

  async ngOnInit() {
    await this.action__getSolicitations();
  }

  async action__getSolicitations() {
    this.state.set('waiting');
    const result = await this.apiCtrl.c('pix:GetDictKeys', undefined, QUIET);
    if (result.status === 'success') this.keys.set(result.data);
    this.state.set(result.status === 'success' ? 'ready' : 'failed');
  }

  private keysIn(...statuses: string[]) {
    return this.keys().filter(({ status }) => statuses.includes(status));
  }

  action__portability(key: string, action: 'cancel' | 'acceptPortability', isConfirm?: boolean) {
    return this.navCtrl.push(this.pages.senha, { payload: { key, action, isConfirm } });
  }
}

const dayOf = (date: Date | string) => dayjs(date).format('DD/MM/YYYY');

const titled = ({ key, key_type }: PixKeyRecord) => ({ id: key, title: `Chave: ${pixKeyText(key_type, key)}` });

const sent = (record: PixKeyRecord) => ({
  ...titled(record),
  lines: [`Data solicitação: ${dayOf(record.created_at)}`, 'Status: Aguardando resposta.'],
});

/** A request for one of the customer's keys. Without an answer within a week, the customer keeps the key. */
function received(record: PixKeyRecord) {
  const since = record.starting_portability_request;
  const deadline = since ? dayOf(addDays(7, new Date(since))) : '';
  return {
    ...titled(record),
    lines: ['Portabilidade: Outra instituição.', `Prazo para resposta até o dia: ${deadline}`],
  };
}
