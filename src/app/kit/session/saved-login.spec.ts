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
])('business edition %s: reads %j', async (envAppCnpj, stored, documents) => {
  const storage = { get: async () => stored } as unknown as Storage;
  expect(await new SavedLogin(storage, { envAppCnpj } as EnvCtrl).get()).toEqual(documents);
});
