import type { SecureStore } from '@native/secure-store';
import type { Storage } from '@native/storage';
import type { ApiFailure, AuthSecretEntry, TokenCheck } from './api-types';
import { clock } from './clock';
import { loadTotp, totp } from './totp';
import type { UserInfo } from './user-info';

const KEY = 'general:data:auth_secret';
type Verify = (authToken: string) => Promise<{ status: 'success'; isValid: boolean; now: unknown } | ApiFailure>;

/** The soft-token secrets of this phone, one or more for each customer who enrolled on it. */
export class SoftToken {
  constructor(
    private readonly storage: Storage,
    private readonly secureStore: SecureStore,
    private readonly business: boolean,
  ) {}

  /** The id of a customer's entries: the CPF, in business editions the CNPJ and the CPF. */
  id({ cpf, cnpj }: Pick<UserInfo, 'cpf' | 'cnpj'>) {
    return this.business ? `${cnpj ?? ''}${cpf}` : cpf;
  }

  /** Tries the customer's secrets in turn: a later enrolment may have made an older one useless. */
  async check(verify: Verify): Promise<TokenCheck> {
    const user = await this.storage.get('general:data:user_info');
    let check: TokenCheck = { isValid: false, token: null };
    if (!user) return check;
    const id = this.id(user);
    const entries = (await this.secrets(id)).filter((secret) => secret.id === id);
    // The code generator may still have to be loaded; a failure to do so says nothing about the secrets.
    if (entries.length && !(await loadTotp().catch(() => undefined))) return { ...check, now: false };
    for (const entry of entries) {
      const outcome = await this.checkSecret(entry.token, verify);
      check = outcome.check;
      if (outcome.refused) await this.remove(entry);
      // A secret that makes no code must not hide the one enrolled after it.
      else if (check.token !== null) break;
    }
    return check;
  }

  /** `refused` only if the server has rejected a code made for its own time. */
  private async checkSecret(secret: string, verify: Verify): Promise<{ check: TokenCheck; refused?: boolean }> {
    let token: string;
    try {
      token = await totp(secret);
    } catch {
      return { check: { isValid: false, token: null } };
    }
    const first = await verify(token);
    if (first.status === 'error') return { check: unanswered(first, token) };
    const now = serverTime(first.now);
    if (first.isValid) clock.late = 0;
    // Without the server's time there is no second code to make, and no verdict on the secret.
    if (first.isValid || now === false) return { check: { isValid: first.isValid, now, token } };

    token = await totp(secret, now);
    const second = await verify(token);
    if (second.status === 'error') return { check: unanswered(second, token) };
    const later = serverTime(second.now);
    if (second.isValid && later) clock.late = later - Date.now();
    return { check: { isValid: second.isValid, now: later, token }, refused: !second.isValid && later !== false };
  }

  /** Adds the secret of a new enrolment after the existing ones. */
  async add(entry: AuthSecretEntry): Promise<AuthSecretEntry[]> {
    const secrets = [...(await this.secrets(entry.id)), entry];
    await this.secureStore.set(KEY, secrets);
    return secrets;
  }

  /** Reads the list anew: another check or an enrolment may have changed it since. */
  private async remove({ id, token }: AuthSecretEntry) {
    const secrets = await this.secrets(id);
    const left = secrets.filter((entry) => entry.id !== id || entry.token !== token);
    // If this fails, the secret is refused again next time.
    await this.secureStore.set(KEY, left).catch(() => undefined);
  }

  /** Older versions stored a single secret as text, or used the plain store; both forms are converted. */
  private async secrets(id: string): Promise<AuthSecretEntry[]> {
    let stored = await this.secureStore.get<AuthSecretEntry[] | string>(KEY);
    const plain = stored ? null : await this.storage.get(KEY);
    stored ??= plain;
    const secrets = typeof stored === 'string' && stored ? [{ id, token: stored }] : stored;
    const list = Array.isArray(secrets) ? secrets.filter((entry) => !!entry?.token) : [];
    if (list.length && (plain || typeof stored === 'string')) {
      try {
        await this.secureStore.set(KEY, list);
        if (plain) await this.storage.remove(KEY);
      } catch {
        // The old form still works.
      }
    }
    return list;
  }
}

const unanswered = ({ errorType }: ApiFailure, token: string): TokenCheck => ({
  isValid: false,
  now: false,
  token,
  isSessionOver: errorType === 'unauthorized',
});

/** What happened, and what the customer can do. */
export const SESSION_OVER = [
  'Seu tempo de acesso expirou.',
  'Por favor, saia em Opções > Sair da Conta e identifique-se novamente.',
];

/** Why the soft token could not be checked, and what the customer can do. */
export const whyUnknown = ({ isSessionOver }: TokenCheck) =>
  isSessionOver
    ? SESSION_OVER
    : [
        'Não foi possível verificar o seu Token.',
        'Por favor, verifique a sua conexão com a internet e tente novamente.',
      ];

const serverTime = (now: unknown): number | false => (typeof now === 'number' && now > 0 ? now : false);
