import type { ApiCtrl } from '@core/api-ctrl';
import { EnvCtrl } from '@core/env-ctrl';
import type { NavCtrl } from '@kit/nav-ctrl';
import type { SelectParams } from '@kit/util-select/util-select';
import { DashboardServicosContatosPage } from './contatos.page';

it('prefills the form for a new contact from a contact of the phone', async () => {
  const value = {
    name: { formatted: 'Zé', givenName: 'José', familyName: 'da Silva' },
    email: [{ value: 'Ze@Example.com' }],
    phone: [{ value: '3333-4444' }, { value: '+55 (11) 98888-7777' }],
  };
  const ask = vi.fn();
  const push = (_: unknown, { onSelect }: SelectParams) => (onSelect as (option: object) => unknown)({ value });
  const page = new DashboardServicosContatosPage(new EnvCtrl(), {} as ApiCtrl, { ask, push } as unknown as NavCtrl);
  const action__load = vi.fn();
  await page.action__import({ action__load } as unknown as Parameters<typeof page.action__import>[0]);
  const pre = { name: 'José da Silva', email: 'ze@example.com', cellphone: '11988887777' };
  expect(ask).toHaveBeenCalledExactlyOnceWith(page.pages['cadastrar-contato'], { pre });
  await vi.waitFor(() => expect(action__load).toHaveBeenCalled());
});
