import type { SecureStore } from '../native/secure-store';
import type { Storage } from '../native/storage';
import type { ApiFailure, AuthSecretEntry, TokenCheck } from './api-types';
import { totp } from './totp';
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

  /** Names a customer's entries: the CPF; in the business edition the CNPJ and the CPF. */
  id({ cpf, cnpj }: Pick<UserInfo, 'cpf' | 'cnpj'>) {
    return this.business ? `${cnpj ?? ''}${cpf}` : cpf;
  }

  async check(verify: Verify): Promise<TokenCheck> {
    const user = await this.storage.get<UserInfo>('general:data:user_info');
    if (!user) return { isValid: false, token: null };
    const entry = (await this.secrets(this.id(user))).find(({ id }) => id === this.id(user));
    if (!entry) return { isValid: false, token: null };

    let token: string;
    try {
      token = await totp(entry.token);
    } catch {
      return { isValid: false, token: null };
    }
    const first = await verify(token);
    if (first.status === 'error') return { isValid: false, now: false, token };
    const now = serverTime(first.now);
    // Without the server's time there is no second code to make, and no verdict on the secret.
    if (first.isValid || now === false) return { isValid: first.isValid, now, token };

    token = await totp(entry.token, now);
    const second = await verify(token);
    if (second.status === 'error') return { isValid: false, now: false, token };
    const later = serverTime(second.now);
    if (!second.isValid && later !== false) await this.remove(entry);
    return { isValid: second.isValid, now: later, token };
  }

  /** Adds the secret of an enrolment behind those already there. */
  async add(entry: AuthSecretEntry): Promise<AuthSecretEntry[]> {
    const secrets = [...(await this.secrets(entry.id)), entry];
    await this.secureStore.set(KEY, secrets);
    return secrets;
  }

  /** Reads the list anew: another check or an enrolment may have changed it since. */
  private async remove({ id, token }: AuthSecretEntry) {
    const secrets = await this.secrets(id);
    await this.secureStore.set(
      KEY,
      secrets.filter((entry) => entry.id !== id || entry.token !== token),
    );
  }

  /** Older versions kept one text, the secret alone, and kept it in the plain store; both forms are brought up to date. */
  private async secrets(id: string): Promise<AuthSecretEntry[]> {
    let stored = await this.secureStore.get<AuthSecretEntry[] | string>(KEY);
    const plain = stored ? null : await this.storage.get<AuthSecretEntry[] | string>(KEY);
    stored ??= plain;
    const secrets = typeof stored === 'string' && stored ? [{ id, token: stored }] : stored;
    const list = Array.isArray(secrets) ? secrets.filter((entry) => !!entry?.token) : [];
    if (list.length && (plain || typeof stored === 'string')) {
      await this.secureStore.set(KEY, list);
      if (plain) await this.storage.remove(KEY);
    }
    return list;
  }
}

const serverTime = (now: unknown): number | false => (typeof now === 'number' && now > 0 ? now : false);
