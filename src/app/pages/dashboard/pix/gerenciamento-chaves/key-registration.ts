import { Injectable } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import type { ApiResult } from '@core/api-types';
import type { PixKeyRecord, PixKeyRequest } from '@core/endpoints/pix';
import { html } from '@core/markup';
import { UtilAlerts } from '@core/util-alerts';
import { UtilToasts } from '@core/util-toasts';
import { pixKeyText } from '@kit/forms/pix-key';
import { NavCtrl } from '@kit/nav-ctrl';
import type { Proof } from '@kit/once';
import { PasswordCheck } from '@kit/password/password-check';
import { screens } from '@screens';
import { PixKeyList } from './pix-key-list';

/** What the pages of a registration pass on to each other. The last one adds the password. */
export type KeyRequest = Omit<PixKeyRequest, 'password'>;
type Registered = Pick<PixKeyRecord, 'key' | 'key_type' | 'status'>;

/** The statuses of a key that has been requested from another institution. */
export const ASKED_FOR = ['PENDING_PORTABILITY_DICT', 'AWAITING_RETURN_PSP_DONOR'];

/** Registers a key. If another institution holds it, a second step requests it from there. */
@Injectable({ providedIn: 'root' })
export class KeyRegistration {
  /** The key that each page has registered: if the second step fails, only that step is repeated. */
  private readonly registered = new WeakMap<object, Registered>();
  /** Where to check a request to another institution: the list of keys may show the key before it is requested. */
  readonly portabilityProof: Proof = {
    where: 'as suas solicitações de portabilidade',
    label: 'Ver solicitações',
    open: () => this.navCtrl.push(screens.DashboardPortabilidadePage),
  };

  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly keyList: PixKeyList,
    private readonly navCtrl: NavCtrl,
    private readonly passwordCheck: PasswordCheck,
    private readonly utilAlerts: UtilAlerts,
    private readonly utilToasts: UtilToasts,
  ) {}

  /** `proof` is where the customer can check whether the first step was accepted. */
  async run(page: object, request: KeyRequest, password: string, proof = this.keyList.proof) {
    const earlier = this.registered.get(page);
    const key = earlier ?? (await this.register(page, request, password, proof));
    if (!key) return;
    this.registered.set(page, key);
    const isElsewhere = key.status === 'PENDING_PORTABILITY_CONFIRMATION';
    if (isElsewhere && !(await this.claim(page, key.key, password, earlier && 'all'))) return;
    if (isElsewhere || ASKED_FOR.includes(key.status)) {
      const page = screens.DashboardPixGerenciamentoChaves06SolicitacaoPortabilidadeConfirmacaoPage;
      await this.navCtrl.pushAndDrop(page, undefined, 2);
    } else this.tellRegistered(key);
  }

  private async register(
    page: object,
    request: KeyRequest,
    password: string,
    proof: Proof,
  ): Promise<Registered | undefined> {
    const { keyType, key = '' } = request;
    const registered = await this.passwordCheck.send(page, {
      name: `pix key ${keyType} ${key}`,
      proof,
      password,
      check: 'all',
      send: () => this.create({ ...request, password }),
    });
    return registered && { ...registered.data[0], key_type: keyType };
  }

  private async create(request: PixKeyRequest): Promise<ApiResult<PixKeyRecord[]>> {
    const result = await this.apiCtrl.c('pix:CreateDictKeys', request, { displayToasts: false });
    if (result.status === 'success') return result;
    if (result.errorType === 'key_type_already_registered') {
      // It may be this very key: a response was lost, or the page was closed before the second step.
      const own = await this.apiCtrl.c('pix:GetDictKeys', undefined, { displayToasts: false });
      const isSame = ({ key }: PixKeyRecord) => key.toLowerCase() === request.key?.toLowerCase();
      const same = own.status === 'success' ? own.data.filter(isSame) : [];
      if (same.length) return { status: 'success', data: same };
    }
    if (result.errorMessage) {
      void this.utilToasts.say('error', html`${result.errorMessage}`);
    }
    return result;
  }

  private claim(page: object, key: string, password: string, check?: 'all') {
    return this.passwordCheck.send(page, {
      name: `pix key portability ${key}`,
      proof: this.portabilityProof,
      password,
      check,
      send: () => this.apiCtrl.c('pix:PortabilityRequest', { key, password, claim: true }),
    });
  }

  private tellRegistered({ key, key_type }: Registered) {
    this.utilAlerts.create({
      message: html`Chave cadastrada com sucesso!</p><p>Chave para endereçamento ${pixKeyText(key_type, key)} cadastrada com sucesso! Agora, os usuários do PIX podem fazer pagamentos para você informando essa chave, sem a necessidade de digitar seus dados completos.`,
      okButton: { label: 'Entendi', action: () => this.keyList.reopenWithNew() },
    });
  }
}
