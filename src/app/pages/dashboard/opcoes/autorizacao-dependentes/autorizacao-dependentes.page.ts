import { Component, type OnInit, signal } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { QUIET } from '@core/api-types';
import type { DependentRequest } from '@core/endpoints/userdata';
import type { UserInfo } from '@core/user-info';
import { UtilToasts } from '@core/util-toasts';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { type Decision, type DecisionItem, DecisionList } from '@kit/lists/decision-list';
import { RecordList } from '@kit/lists/record-list';
import { Once } from '@kit/once';
import { formatDocument } from '@kit/text';
import { DashboardTabsComponent } from '../../tabs/tabs.component';

/** Lists the minors who have named the customer as the adult responsible for their account. */
@Component({
  selector: 'page-dashboard-opcoes-autorizacao-dependentes',
  templateUrl: './autorizacao-dependentes.page.html',
  imports: [PAGE_FRAME, DashboardTabsComponent, DecisionList, RecordList],
})
export class DashboardOpcoesAutorizacaoDependentesPage implements OnInit {
  readonly state = signal<'waiting' | 'failed' | 'ready'>('waiting');
  readonly dependentsList = signal<DecisionItem[]>([]);

  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly once: Once,
    private readonly utilToasts: UtilToasts,
  ) {}

  async ngOnInit() {
    await this.action__getDependentsList();
  }

  async action__getDependentsList() {
    this.state.set('waiting');
    const result = await this.apiCtrl.c('userdata:GetDependentsList', undefined, QUIET);
    const pending = result.status === 'success' ? result.data.filter(({ status }) => status === 'pending') : [];
    const found = await Promise.all(pending.map((request) => this.lookUp(request)));
    this.dependentsList.set(found.filter((item) => item !== undefined));
    // If every look-up has failed, the list is unknown, not empty.
    const isUnknown = result.status === 'error' || (pending.length && !this.dependentsList().length);
    this.state.set(isUnknown ? 'failed' : 'ready');
  }

  private async lookUp({ id, dependentId }: DependentRequest): Promise<DecisionItem | undefined> {
    const result = await this.apiCtrl.c('userdata:GetUserById', { userID: dependentId }, QUIET);
    const { fullname, cpf }: Partial<UserInfo> = result.status === 'success' ? result.data : {};
    // The customer cannot take responsibility for a minor without knowing who it is.
    if (!fullname || !cpf) return undefined;
    return {
      id,
      title: `Nome completo: ${fullname}`,
      lines: [
        `CPF: ${formatDocument(cpf)}`,
        'É sob inteiro comprometimento do responsável identificado, a realização de transações e procedimentos realizados pelo menor na carteira digital em nome do dependente.',
      ],
    };
  }

  async action__respondDependencyAs({ item: { id: requestId }, decision: status }: Decision<DecisionItem>) {
    const isAnswered = await this.once.send(this, {
      name: `dependent request ${requestId}`,
      proof: {
        where: 'se o pedido ainda aguarda a sua resposta',
        label: 'Ver pedidos',
        open: () => this.action__getDependentsList(),
      },
      send: () => this.apiCtrl.c('userdata:RespondDependentRequest', { status, requestId }),
    });
    if (!isAnswered) return;
    void this.utilToasts.say('success', `Pedido ${status === 'accepted' ? 'aprovado' : 'recusado'} com sucesso!`, 6000);
    await this.action__getDependentsList();
  }
}
