import type { EnvCtrl } from '@core/env-ctrl';
import type { Storage } from '@native/storage';
import { SavedLogin } from './saved-login';

const CPF = '11111100187';
const CNPJ = '99999991000125';

it.each([
  [false, CPF, { cpf: CPF }],
  [false, { cpf: CPF }, { cpf: CPF }],
  [false, { cnpj: CPF }, { cpf: CPF }],
  [true, { cnpj: CNPJ, cpf: CPF }, { cnpj: CNPJ, cpf: CPF }],
  [true, CPF, undefined],
  [false, null, undefined],
])('in a business edition (%s), reads the stored login %j', async (envAppCnpj, stored, documents) => {
  const storage = { get: async () => stored } as unknown as Storage;
  expect(await new SavedLogin(storage, { envAppCnpj } as EnvCtrl).get()).toEqual(documents);
});

it('returns the documents typed in its own window, not those typed in another one', async () => {
  let stored: unknown;
  const storage = { get: async () => stored, set: async (_: string, value: unknown) => (stored = value) };
  const [own, other] = [0, 1].map(() => new SavedLogin(storage as unknown as Storage, {} as EnvCtrl));
  await own.set({ cpf: CPF });
  await other.set({ cpf: '11111100268' });
  expect(await own.get()).toEqual({ cpf: CPF });
});
