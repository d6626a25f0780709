import type { SecureStore } from '@native/secure-store';
import type { Storage } from '@native/storage';
import type { AuthSecretEntry } from './api-types';
import { clock } from './clock';
import { SoftToken } from './soft-token';
import { memoryStore } from './testing/recorder';
import { totp } from './totp';

const KEY = 'general:data:auth_secret';
const CPF = '52998224725';
const A = 'JBSWY3DPEHPK3PXP';
const B = 'KRSXG5CTMVRXEZLU';
type Answer = Awaited<ReturnType<Parameters<SoftToken['check']>[0]>>;
const said = (isValid: boolean, now: unknown = Date.now()): Answer => ({ status: 'success', isValid, now });

function setup(stored: unknown, { business = false, plain = {} } = {}) {
  const storage = memoryStore({ 'general:data:user_info': { cpf: CPF, cnpj: '11222333000181' }, ...plain });
  const secureStore = memoryStore(stored ? { [KEY]: stored } : {});
  const token = new SoftToken(storage as unknown as Storage, secureStore as unknown as SecureStore, business);
  return { token, storage, secrets: () => secureStore.get(KEY) as Promise<AuthSecretEntry[] | null> };
}

describe('SoftToken', () => {
  it('makes the same codes as an authenticator app', async () => {
    // RFC 6238, appendix B, cut to six digits
    expect(await totp('GEZDGNBVGY3TQOJQGEZDGNBVGY3TQOJQ', 59_000)).toBe('287082');
  });

  it("works on a phone whose clock is wrong, with a code made for the server's time", async () => {
    const { token } = setup([{ id: CPF, token: A }]);
    const now = Date.now() + 5 * 60_000;
    const asked: string[] = [];
    const check = await token.check(async (code) => said(asked.push(code) === 2, now));
    expect(check).toEqual({ isValid: true, now, token: await totp(A, now) });
    expect(clock.late).toBeGreaterThan(0);
    await token.check(async () => said(true)); // the phone's clock has been corrected
    expect(clock.late).toBe(0);
  });

  it('drops a secret that the server refuses twice, and tries the one of a later enrolment', async () => {
    const other = { id: '11144477735', token: A };
    const { token, secrets } = setup([other, { id: CPF, token: A }, { id: CPF, token: B }]);
    const current = await totp(B);
    expect(await token.check(async (code) => said(code === current))).toMatchObject({ isValid: true, token: current });
    expect(await secrets()).toEqual([other, { id: CPF, token: B }]);
  });

  it('skips an older secret that makes no code', async () => {
    const { token, secrets } = setup([
      { id: CPF, token: '!' },
      { id: CPF, token: A },
    ]);
    expect((await token.check(async () => said(true))).isValid).toBe(true);
    expect(await secrets()).toHaveLength(2);
  });

  it.each<[string, Answer[]]>([
    ['the second answer is missing', [said(false), { status: 'error' }]],
    ['the server does not send its time', [said(false, null)]],
    ['the server does not answer', [{ status: 'error' }]],
  ])('keeps the secret when %s', async (_, answers) => {
    const { token, secrets } = setup([{ id: CPF, token: A }]);
    const verify = vi.fn(async () => answers.shift()!);
    expect((await token.check(verify)).isValid).toBe(false);
    expect(answers).toEqual([]);
    expect(await secrets()).toHaveLength(1);
  });

  it('does not lose an enrolment that happens during a check', async () => {
    const { token, secrets } = setup([{ id: CPF, token: A }]);
    await token.check(async () => {
      if ((await secrets())?.length === 1) await token.add({ id: CPF, token: B });
      return said(false);
    });
    expect(await secrets()).toEqual([{ id: CPF, token: B }]);
  });

  it.each([
    ['a single secret as text', A, {}],
    ['a list in the plain store', null, { [KEY]: [{ id: CPF, token: A }] }],
  ])('converts what an older version stored: %s', async (_, stored, plain) => {
    const { token, storage, secrets } = setup(stored, { plain });
    expect((await token.check(async () => said(true))).isValid).toBe(true);
    expect(await secrets()).toEqual([{ id: CPF, token: A }]);
    expect(await storage.get(KEY)).toBeNull();
  });

  it('identifies a business customer by CNPJ and CPF', () => {
    expect(setup(null, { business: true }).token.id({ cpf: CPF, cnpj: '11222333000181' })).toBe(`11222333000181${CPF}`);
  });

  it('sends nothing to the server for a secret that makes no code', async () => {
    const verify = vi.fn();
    const check = await setup([{ id: CPF, token: '!' }]).token.check(verify);
    expect(check).toEqual({ isValid: false, token: null });
    expect(verify).not.toHaveBeenCalled();
  });
});
