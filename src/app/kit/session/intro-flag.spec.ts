import type { EnvCtrl } from '@core/env-ctrl';
import { memoryStore } from '@core/testing/recorder';
import type { Storage } from '@native/storage';
import { type Intro, IntroFlag } from './intro-flag';

describe('IntroFlag', () => {
  const user = { cpf: '52998224725', cnpj: '11222333000181' };

  it.each<[boolean, Intro, string]>([
    [false, { perUser: 'receber-pix' }, '52998224725:intro:receber-pix'],
    [true, { perUser: 'receber-pix' }, '11222333000181:52998224725:intro:receber-pix'],
    [true, { device: 'intro:status:hide' }, 'intro:status:hide'],
  ])('in a business edition (%s), stores the choice to hide %j as "%s"', async (envAppCnpj, intro, key) => {
    const storage = memoryStore({ 'general:data:user_info': user });
    const flag = new IntroFlag(storage as unknown as Storage, { envAppCnpj } as EnvCtrl);
    expect(await flag.hidden(intro)).toBe(false);
    await flag.hide(intro);
    expect(storage.items.get(key)).toBe(true);
    expect(await flag.hidden(intro)).toBe(true);
  });

  it('skips an intro once it is hidden', async () => {
    const storage = memoryStore({ 'general:data:user_info': user });
    const flag = new IntroFlag(storage as unknown as Storage, { envAppCnpj: false } as EnvCtrl);
    const pages = { 'receber-pix': vi.fn(), 'receber-pix-sem-intro': vi.fn() };
    expect(await flag.pageOf(pages, 'receber-pix')).toBe(pages['receber-pix']);
    await flag.hide({ perUser: 'receber-pix' });
    expect(await flag.pageOf(pages, 'receber-pix')).toBe(pages['receber-pix-sem-intro']);
  });
});
