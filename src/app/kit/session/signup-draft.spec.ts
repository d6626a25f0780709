import type { ApiCtrl } from '@core/api-ctrl';
import type { UtilToasts } from '@core/util-toasts';
import type { Storage } from '@native/storage';
import { SavedSignup } from './signup-draft';

it('keeps a signup in the window where it was begun, even if another window discards it', async () => {
  const stored = new Map<string, unknown>();
  const storage = {
    get: async (key: string) => stored.get(key) ?? null,
    set: async (key: string, value: unknown) => stored.set(key, value),
    remove: async (key: string) => stored.delete(key),
  };
  const [own, other] = [0, 1].map(
    () => new SavedSignup({} as ApiCtrl, storage as unknown as Storage, {} as UtilToasts),
  );
  const draft = { id: '1', info: { cpf: '11111102805', fullName: 'Quitéria Alves Moura' } };
  await own.keep(draft);
  expect(await other.get()).toEqual(draft);
  await other.forget();
  expect([await own.get(), await other.get()]).toEqual([draft, undefined]);
});
