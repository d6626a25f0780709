import { TestBed } from '@angular/core/testing';
import { Capacitor } from '@capacitor/core';

it('hides the screen from the app switcher only while a full card number is shown', async () => {
  const calls: string[] = [];
  vi.spyOn(Capacitor, 'isNativePlatform').mockReturnValue(true);
  const methods = ['enable', 'disable'].map((name) => ({ name, rtype: 'promise' }));
  Object.assign(Capacitor, {
    PluginHeaders: [{ name: 'PrivacyScreen', methods }],
    nativePromise: (_: string, method: string) => Promise.resolve(calls.push(method)),
  });
  const { CardFace } = await import('./card-face'); // the plugin looks for its native side on import
  const card = TestBed.createComponent(CardFace);
  const show = async (number?: string) => {
    card.componentRef.setInput('number', number);
    await card.whenStable();
  };
  await show(); // the server has sent no digits
  await show('0913');
  expect(calls).toEqual([]);
  await show('5067 2290 4418 0913');
  await vi.waitFor(() => expect(calls).toEqual(['enable']));
  await show('0913');
  await vi.waitFor(() => expect(calls).toEqual(['enable', 'disable']));
  await show('5067 2290 4418 0913');
  card.destroy();
  await vi.waitFor(() => expect(calls).toEqual(['enable', 'disable', 'enable', 'disable']));
  vi.restoreAllMocks();
  Object.assign(Capacitor, { PluginHeaders: undefined });
});
