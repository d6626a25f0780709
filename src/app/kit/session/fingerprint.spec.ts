import type { Platform } from '@ionic/angular/platform';
import type { EnvCtrl } from '@core/env-ctrl';
import type { UtilToasts } from '@core/util-toasts';
import { Aes256 } from '@native/aes256';
import type { SecureStore } from '@native/secure-store';
import type { Storage } from '@native/storage';
import { AndroidTouch, type IosTouch } from '@native/touch';
import { Fingerprint } from './fingerprint';

const [ANA, CARLA] = [{ cpf: '11111100187' }, { cpf: '11111100349' }];
const RENATA = { cnpj: '99999991000125', cpf: '11111101744' };

const memory = (values: Record<string, unknown>) => ({
  get: async (name: string) => values[name] ?? null,
  set: async (name: string, value: unknown) => void (values[name] = value),
  remove: async (name: string) => void delete values[name],
});

/** An iPhone with its own storage, whose owner can refuse the fingerprint. */
function phone(secrets: Record<string, unknown> = {}, stored: Record<string, unknown> = {}) {
  const owner = { refuses: false };
  const ask = async () => {
    if (owner.refuses) throw new Error('FINGERPRINT_CANCELLED');
  };
  const touch = { isAvailable: async () => true, enrolFingerprint: ask, verifyFingerprint: ask } as unknown as IosTouch;
  const secureStore = memory(secrets) as unknown as SecureStore;
  const fingerprint = new Fingerprint(
    { is: () => true } as unknown as Platform,
    { envAppCnpj: true } as EnvCtrl,
    new Aes256(),
    new AndroidTouch(touch, secureStore),
    touch,
    secureStore,
    memory(stored) as unknown as Storage,
    {} as UtilToasts,
  );
  return { fingerprint, owner, secrets };
}

describe('Fingerprint', () => {
  it("keeps its owner when another customer's enrolment is cancelled", async () => {
    const { fingerprint, owner } = phone();
    await fingerprint.enrol(RENATA, '135790');
    owner.refuses = true;
    expect(await fingerprint.enrol(CARLA, '246801')).toBe(false);
    owner.refuses = false;
    expect([await fingerprint.owner(), await fingerprint.unlock()]).toEqual([RENATA, '135790']);
  });

  it("stores its owner's new password, but not once the phone has dropped the old one", async () => {
    const { fingerprint, secrets } = phone();
    await fingerprint.enrol(ANA, '135790');
    await fingerprint.refresh(ANA, '246801');
    await fingerprint.refresh(CARLA, '975310');
    expect(await fingerprint.unlock()).toBe('246801');
    delete secrets[`touch:${ANA.cpf}`]; // another finger was added
    await fingerprint.refresh(ANA, '246801');
    await expect(fingerprint.unlock()).rejects.toThrow('FINGERPRINT_INVALIDATED');
  });

  it.each([
    ['in plain text', '135790'],
    ['beside its key', 'wLzGLMVXtNka5/z1PWyqSA=='],
  ])('moves a password behind the fingerprint if an earlier version stored it %s', async (_, token) => {
    const { fingerprint, secrets } = phone(
      {
        'general:data:touch_id': { cpf: ANA.cpf, token },
        'general:data:auth_id': { key: '0123456789abcdef0123456789abcdef', iv: '0123456789abcdef' },
      },
      { 'general:status:touch_id_enabled': true },
    );
    for (let time = 0; time < 2; time++) {
      expect([await fingerprint.owner(), await fingerprint.unlock()]).toEqual([ANA, '135790']);
      const name = `touch:${ANA.cpf}`;
      expect(secrets).toEqual({ 'general:data:touch_id': { login: ANA.cpf, token: name }, [name]: '135790' });
    }
    await fingerprint.erase();
    expect(secrets).toEqual({});
  });

  it('is off after a new installation, although the phone has kept the secrets', async () => {
    const { fingerprint: deleted, secrets } = phone();
    await deleted.enrol(ANA, '135790');
    const { fingerprint } = phone(secrets);
    await fingerprint.refresh(ANA, '135790');
    expect(await fingerprint.owner()).toBeUndefined();
  });
});
