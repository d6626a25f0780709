import { Component, type OnInit, signal } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { QUIET, SILENT } from '@core/api-types';
import { UtilToasts } from '@core/util-toasts';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { Gates } from '@kit/gates';
import { RecordList } from '@kit/lists/record-list';
import { NavCtrl } from '@kit/nav-ctrl';
import { Storage } from '@native/storage';
import { IosTouch } from '@native/touch';
import { screens } from '@screens';

const TOASTS = {
  message: 'SMS reenviado para o número cadastrado.',
  email: 'Mensagem reenviada para o e-mail cadastrado.',
  done: 'Etapa finalizada!',
};
const ITEMS = [
  { step: 'touch_id', label: 'Habilitação de Biometria', fix: 'Habilitar' },
  { step: 'security_token', label: 'Habilitação do Token', fix: 'Habilitar' },
  { step: 'cashin', label: 'Emitir primeiro boleto bancário para depósito', fix: 'Emitir' },
  { step: 'cellphone', label: 'Confirmação de telefone', fix: 'Reenviar' },
  { step: 'email', label: 'Confirmação de e-mail', fix: 'Reenviar' },
] as const;
type Step = (typeof ITEMS)[number]['step'];

/** Shows which set-up steps of a new account are done, and opens those that are not. */
@Component({
  selector: 'page-login-07-tracking',
  templateUrl: './07-tracking.page.html',
  imports: [PAGE_FRAME, RecordList],
})
export class Login07TrackingPage implements OnInit {
  readonly pages = {
    ativacao: screens.Login05AtivacaoPage,
    dashboard: screens.DashboardHomePage,
    token: screens.DashboardServicosToken00InicioPage,
    touch: screens.TouchPage,
    'enviar-documentos-alerta': screens.Login06EnviarDocumentosAlertaPage,
  };
  readonly items = ITEMS;
  readonly state = signal<'waiting' | 'failed' | 'ready'>('waiting');
  /** True for a finished step, false for an open one. Without a value, only the label is shown. */
  readonly steps = signal<Partial<Record<Step | 'documents', boolean>>>({});

  constructor(
    private readonly navCtrl: NavCtrl,
    private readonly apiCtrl: ApiCtrl,
    private readonly gates: Gates,
    private readonly storage: Storage,
    private readonly iosTouch: IosTouch,
    private readonly utilToasts: UtilToasts,
  ) {}

  async ngOnInit() {
    await this.action__checkStages();
  }

  async action__checkStages() {
    this.state.set('waiting');
    const user = await this.storage.get('general:data:user_info');
    const [touch_id, record, documents] = await Promise.all([
      this.check__touch(),
      this.apiCtrl.c('userdata:GetUserById', { userID: user?.id ?? '' }, SILENT),
      this.gates.documentsState(),
    ]);
    if (record.status === 'error' || documents === undefined) return this.state.set('failed');
    const { hasTwoFactorSecret, hasGeneratedCashIn, confirmedcellphone, confirmedemail } = record.data;
    this.steps.set({
      touch_id,
      security_token: hasTwoFactorSecret === true,
      cashin: hasGeneratedCashIn === true,
      documents,
      // Phone and e-mail may have been confirmed since the sign-in.
      cellphone: user?.confirmedcellphone || confirmedcellphone,
      email: user?.confirmedemail || confirmedemail,
    });
    this.state.set('ready');
  }

  /** Undefined where there is no fingerprint reader. */
  private async check__touch(): Promise<boolean | undefined> {
    if (await this.storage.get('general:status:touch_id_enabled')) return true;
    return this.apiCtrl.envType === 1 && (await this.iosTouch.isAvailable()) ? false : undefined;
  }

  async action__fix(step: Step) {
    switch (step) {
      case 'touch_id':
        return this.navCtrl.setRoot(this.pages.touch);
      case 'security_token':
        return this.navCtrl.setRoot(this.pages.token);
      case 'cashin':
        if (this.steps().documents) return this.navCtrl.setRoot(this.pages.ativacao);
        return this.gates.tellPending({
          ok: () => this.navCtrl.setRoot(this.pages['enviar-documentos-alerta']),
          cancel: 'Voltar',
        });
      case 'cellphone':
        return this.resend('userdata:ResendSMSConfirmation', 'message');
      case 'email':
        return this.resend('userdata:ResendEmailConfirmation', 'email');
    }
  }

  private async resend(
    call: 'userdata:ResendSMSConfirmation' | 'userdata:ResendEmailConfirmation',
    toast: 'message' | 'email',
  ) {
    const result = await this.apiCtrl.c(call, undefined, QUIET);
    if (result.status === 'success') this.action__displayToast(toast);
  }

  action__displayToast(kind: keyof typeof TOASTS) {
    void this.utilToasts.say('info', TOASTS[kind], 5000);
  }

  async action__finish() {
    await this.navCtrl.pushAndDrop(this.pages.dashboard, undefined, Infinity);
  }
}
