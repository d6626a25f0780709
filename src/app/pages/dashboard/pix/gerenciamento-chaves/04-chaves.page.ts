import { Component, computed, input, linkedSignal, signal } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import type { PixKeyInfo, PixKeyRecord, PixKeyType } from '@core/endpoints/pix';
import { EnvCtrl } from '@core/env-ctrl';
import { html } from '@core/markup';
import { UtilAlerts } from '@core/util-alerts';
import { UtilToasts } from '@core/util-toasts';
import { Busy } from '@kit/busy';
import { dayjs } from '@kit/dates';
import { loginDocument } from '@kit/documents';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { FormStep } from '@kit/forms/form-step';
import { normalizePixKey, type PixKeyKind } from '@kit/forms/pix-key';
import { PixKeyField } from '@kit/forms/pix-key-field';
import { RecordList } from '@kit/lists/record-list';
import { NavCtrl } from '@kit/nav-ctrl';
import { Share } from '@kit/share';
import { Storage } from '@native/storage';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import type { KeyRequest } from './key-registration';

const GROUPS: { label: string; types: PixKeyType[] }[] = [
  { label: 'Celular', types: ['PHONE'] },
  { label: 'E-mail', types: ['EMAIL'] },
  { label: 'CPF/CNPJ', types: ['CPF', 'CNPJ'] },
  { label: 'Chave aleatória (EVP)', types: ['EVP'] },
];

/** The account's own keys, and the form to register a new one. */
@Component({
  selector: 'page-dashboard-pix-gerenciamento-chaves-04-chaves',
  templateUrl: './04-chaves.page.html',
  imports: [PAGE_FRAME, DashboardTabsComponent, FormStep, PixKeyField, RecordList],
})
export class DashboardPixGerenciamentoChaves04ChavesPage {
  /** `dictKeys` is undefined if the keys could not be loaded. */
  readonly navParams = input.required<{ dictKeys?: PixKeyRecord[] }>();
  readonly pages = {
    token: screens.DashboardPixGerenciamentoChaves04TokenPage,
    senha: screens.DashboardPixGerenciamentoChaves05SenhaPage,
    portabilidade: screens.DashboardPixGerenciamentoChaves06SolicitacaoPortabilidadePage,
  };

  readonly dictKeys = linkedSignal(() => this.navParams().dictKeys);
  readonly groups = computed(() => {
    // Keys still to come from another institution are listed among the portability requests.
    const keys = this.dictKeys()?.filter(({ status }) => status !== 'PENDING_PORTABILITY_DICT') ?? [];
    return GROUPS.map(({ label, types }) => ({
      label,
      keys: keys.filter(({ key_type }) => types.includes(key_type)).map(withDate),
      open: signal(false),
    })).filter((group) => group.keys.length);
  });
  readonly lastTab = computed(() => (this.dictKeys()?.length ? 'keys-listed' : 'no-key'));
  readonly tab = linkedSignal<'keys-listed' | 'no-key' | 'create-key'>(this.lastTab);
  /** The customer's own document: no other can become a key. */
  readonly ownDocument = signal('');
  readonly isSubUser?: boolean;

  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly busy: Busy,
    private readonly envCtrl: EnvCtrl,
    private readonly navCtrl: NavCtrl,
    private readonly share: Share,
    private readonly storage: Storage,
    private readonly utilAlerts: UtilAlerts,
    private readonly utilToasts: UtilToasts,
  ) {
    this.isSubUser = envCtrl.isSubUser;
    void this.setup__document();
  }

  private async setup__document() {
    const user = await this.storage.get('general:data:user_info');
    if (user) this.ownDocument.set(loginDocument(user));
  }

  async action__updateKeys() {
    const result = await this.apiCtrl.c('pix:GetDictKeys');
    if (result.status === 'success') this.dictKeys.set(result.data);
  }

  async action__openTab(tab: 'create-key' | 'last') {
    this.tab.set(tab === 'last' ? this.lastTab() : tab);
    if (tab === 'create-key') await this.busy.run(this, () => this.action__handlePendingKeyRegister());
  }

  action__copyKey({ key }: PixKeyRecord) {
    return this.share.copy(key, 'Chave PIX copiada com sucesso!');
  }

  action__deleteKey({ key }: PixKeyRecord) {
    if (this.isSubUser) {
      return void this.utilToasts.say(
        'tip',
        'Você não tem permissão para excluir chaves. Por favor, entre em contato com a administração de sua conta CNPJ e solicite exclusão do registro.',
        6000,
      );
    }
    this.utilAlerts.create({
      message: html`Tem certeza de que deseja remover a chave PIX ${key}?</p><p>Mantendo sua chave PIX ativa, você realiza transferências quando quiser, sejam em dias úteis, feriados, finais de semana ou até de madrugada!`,
      okButton: {
        label: 'Confirmar',
        action: () => this.navCtrl.push(this.pages.senha, { action: 'delete', requestData: { key } }),
      },
      cancelButton: { label: 'Cancelar' },
    });
  }

  /** Offers to continue a registration that the customer left before entering its code. */
  async action__handlePendingKeyRegister() {
    const result = await this.apiCtrl.c('pix:CheckPendingKeyRegister');
    const requestData = result.status === 'success' && result.data.hasPendingProcess && result.data.keyData;
    if (!requestData || (await this.lookUp(requestData.key)) !== 'free') return;
    this.utilAlerts.create({
      message: html`Foi identificado que o processo de cadastro da chave ${requestData.key} ainda não foi concluído.</p><p>Deseja continuar o cadastro dessa chave?`,
      okButton: { label: 'Continuar', action: () => this.navCtrl.push(this.pages.token, { requestData }) },
      cancelButton: { label: 'Cadastrar outra chave' },
    });
  }

  async action__handleSubmit({ key_type, key }: { key_type: PixKeyKind; key: string }) {
    const request = requestOf(key_type, key);
    await this.busy.run(this, async () => {
      const found = request.key ? await this.lookUp(request.key) : 'free';
      if (found === 'free') await this.goOn(request, false);
      else if (found === 'blocked') return;
      else if (found.pspIdentification !== this.envCtrl.ownInstitutionIspb) this.offerPortability(request);
      else this.showError('A chave pix informada já se encontrada cadastrada.');
    });
  }

  /** Finds the holder of a key. If the look-up fails, the key counts as free: the server decides at registration. */
  private async lookUp(key: string): Promise<PixKeyInfo | 'free' | 'blocked'> {
    const result = await this.apiCtrl.c('pix:GetKeyInfo', { key });
    if (result.status === 'success') return result.data;
    if (result.errorType !== 'pix_blocked_many_tries') return 'free';
    this.showError(
      html`${result.errorMessage || 'Essa chave PIX não existe. Por favor, confira os dados informados.'}`,
    );
    return 'blocked';
  }

  private offerPortability(request: KeyRequest) {
    this.utilAlerts.create({
      message:
        '<h5>Esta chave já se encontra cadastrada em outra instituição financeira.</h5>' +
        '<h6>Faça a portabilidade para esta conta agora mesmo!</h6>' +
        'Ao solicitar a portabilidade da chave PIX, você será notificado em sua conta na outra instituição financeira para realizar a confirmação. Caso você não confirme em até 7 dias, sua solicitação será automaticamente cancelada.',
      okButton: { label: 'Solicitar portabilidade', action: () => this.goOn(request, true) },
      cancelButton: { label: 'Cancelar' },
    });
  }

  /** Phone numbers and e-mail addresses are first verified with a code. */
  private async goOn(requestData: KeyRequest, isPortability: boolean) {
    const { key, keyType } = requestData;
    if (key && (keyType === 'PHONE' || keyType === 'EMAIL')) {
      const result = await this.apiCtrl.c('pix:SendToken', { key, keyType });
      if (result.status === 'success') await this.navCtrl.push(this.pages.token, { requestData, isPortability });
    } else if (isPortability) {
      await this.navCtrl.push(this.pages.portabilidade, { requestData });
    } else {
      await this.navCtrl.push(this.pages.senha, { action: 'create', requestData });
    }
  }

  private showError(message: string) {
    void this.utilToasts.say('error', message);
  }
}

const withDate = (record: PixKeyRecord) => ({
  ...record,
  displayCreateDate: dayjs(record.created_at).format('DD/MM/YYYY [às] HH:mm:ss'),
});

function requestOf(kind: PixKeyKind, text: string): KeyRequest {
  const key = normalizePixKey(kind, text);
  switch (kind) {
    case 'cellphone':
      return { keyType: 'PHONE', key };
    case 'document':
      return { keyType: key.length === 11 ? 'CPF' : 'CNPJ', key };
    case 'email':
      return { keyType: 'EMAIL', key: text };
    case 'evp':
      return { keyType: 'EVP' };
  }
}
