import { Component, type WritableSignal, computed, signal } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { QUIET, SILENT } from '@core/api-types';
import { EnvCtrl } from '@core/env-ctrl';
import type { UserInfo } from '@core/user-info';
import { Busy } from '@kit/busy';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { ViewBalanceComponent } from '@kit/elements/view-balance.component';
import { AmountField } from '@kit/forms/amount-field';
import { FormStep } from '@kit/forms/form-step';
import { Gates } from '@kit/gates';
import { NavCtrl } from '@kit/nav-ctrl';
import { type MenuEntry, MenuList } from '@kit/views/menu-list';
import { Storage } from '@native/storage';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../tabs/tabs.component';
import { type Receiver, ReceiverLookup } from './receiver-lookup';

type Way = 'pix' | 'bancaria' | 'sms';

/** The first page for sending money. The receiver determines which kinds of transfer are offered. */
@Component({
  selector: 'page-dashboard-enviar-dinheiro-01-inicio',
  templateUrl: './01-inicio.page.html',
  imports: [PAGE_FRAME, AmountField, DashboardTabsComponent, FormStep, MenuList, ReceiverLookup, ViewBalanceComponent],
})
export class DashboardEnviarDinheiro01InicioPage {
  readonly pages = {
    'entre-contas': screens.Dashboard__EnviarDinheiro__02__A__EntreContas__01__ConfirmacaoPage,
    bancaria: screens.DashboardEnviarDinheiro02BTransferenciaABancaria01DadosPage,
    sms: screens.DashboardEnviarDinheiro02BTransferenciaBSms01IntroPage,
    pix: screens.DashboardPixSelecionarKeyPage,
  };

  readonly documentNumber = signal('');
  readonly receiver = signal<Receiver | undefined>(undefined);
  readonly accountType = computed(() => (this.documentNumber().length === 11 ? 'CPF' : 'CNPJ'));
  readonly isOwn = computed(() => {
    const { cnpj, cpf } = this.user() ?? {};
    const document = this.documentNumber();
    return !!document && (document === cnpj || (document === cpf && !this.operatorHasAccount()));
  });
  readonly panel = computed(() => {
    if (this.isOwn()) return 'same-document';
    const receiver = this.receiver();
    if (!receiver) return undefined;
    const { customer } = receiver;
    // Transfers between accounts need a receiver with a wallet in the same arrangement.
    if (!customer?.walletId || customer.arrangementId !== this.user()?.arrangementId) return 'different-bank';
    return ['locked', 'canceled'].includes(customer.status) ? 'user-locked' : 'same-bank';
  });
  readonly options = computed<MenuEntry<Way>[]>(() => {
    const panel = this.panel();
    if (!panel || panel === 'same-bank') return [];
    const isElsewhere = panel === 'different-bank';
    return [
      { key: 'pix', title: 'Fazer Pix', shown: isElsewhere && this.isPixKeyRegistered() },
      { key: 'bancaria', title: 'Transferência bancária' },
      { key: 'sms', title: 'Transferência por SMS', shown: isElsewhere },
    ];
  });

  private readonly user = signal<UserInfo | null>(null);
  private readonly isPixKeyRegistered = signal(false);
  /** In business editions, whether the signed-in person has a personal account, which can receive money. */
  private readonly operatorHasAccount: WritableSignal<boolean>;

  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly busy: Busy,
    private readonly envCtrl: EnvCtrl,
    private readonly gates: Gates,
    private readonly navCtrl: NavCtrl,
    storage: Storage,
  ) {
    this.operatorHasAccount = signal(!!apiCtrl.envAppCnpj);
    void storage.get('general:data:user_info').then((user) => this.user.set(user));
    void this.setup__gates();
  }

  private async checkForPixKeyStatus() {
    if (!this.envCtrl.activeFeatures.includes('pix')) return;
    const result = await this.apiCtrl.c('pix:GetDictKeys', undefined, QUIET);
    // If the keys cannot be loaded, Pix is offered all the same: the server decides in the end.
    this.isPixKeyRegistered.set(result.status === 'error' || result.data.length > 0);
  }

  /** Runs the checks one after the other, so that only one alert can close the page. */
  private async setup__gates() {
    const state = this.gates.documentsState();
    const message = 'Você precisa habilitar o seu Token para conseguir enviar dinheiro.';
    if (!(await this.gates.softToken({ message, back: 'leave' }))) return;
    void this.checkForPixKeyStatus();
    if (await this.gates.documents({ state, ok: 'leave' })) await this.gates.balance();
  }

  async action__type(document: string) {
    this.documentNumber.set(document);
    if (!this.apiCtrl.envAppCnpj || document !== this.user()?.cpf) return;
    const result = await this.apiCtrl.c('userdata:GetUserByCpf', { userLogin: document }, SILENT);
    this.operatorHasAccount.set(result.status === 'success');
  }

  async action__checkTransacionLimits({ amount }: { amount: number }) {
    const { customer, document: documentNumber } = this.receiver()!;
    const { walletId, socialname, fullname } = customer!;
    await this.busy.run(this, async () => {
      if (!(await this.gates.limit({ kind: 'internal-transfer', amount }))) return;
      await this.navCtrl.push(this.pages['entre-contas'], {
        transferData: { amount, walletId: walletId!, documentNumber, userName: socialname || fullname },
      });
    });
  }

  async action__goto(way: Way, { amount }: { amount?: number } = {}) {
    const document = this.documentNumber();
    const contact = this.receiver()?.contact;
    if (way === 'pix') return this.navCtrl.push(this.pages.pix);
    if (way === 'sms') return this.navCtrl.push(this.pages.sms, { document, contact });
    const when = await this.gates.hours('external-transfer');
    if (when === 'no') return;
    await this.navCtrl.push(this.pages.bancaria, {
      beneficiaryDocument: document,
      selectedContact: contact,
      amount,
      isSchedule: when === 'schedule',
    });
  }
}
