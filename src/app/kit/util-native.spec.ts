import { PageLife } from '@core/page-life';
import type { UtilToasts } from '@core/util-toasts';
import { InAppBrowser } from '@native/browser';
import type { Camera } from '@native/camera';
import { UtilNative } from './util-native';

describe('UtilNative', () => {
  it.each([
    ['http://loja.example/a', 'http://loja.example/a'],
    ['loja.example', 'https://loja.example/'],
    ['javascript:alert(1)', undefined],
    ['intent://loja.example#Intent;scheme=tel;end', undefined],
    ['http://', undefined],
  ])('opens %s if it is a web address, and otherwise shows a toast', async (address, opened) => {
    const open = vi.spyOn(window, 'open').mockReturnValue(null);
    const say = vi.fn();
    const utilNative = new UtilNative(
      {} as Camera,
      new PageLife(),
      { say } as unknown as UtilToasts,
      new InAppBrowser(),
    );
    await utilNative.openAddress(address);
    expect(open.mock.calls.map(([url]) => String(url))).toEqual(opened ? [opened] : []);
    expect(say).toHaveBeenCalledTimes(opened ? 0 : 1);
    open.mockRestore();
  });

  it.each([
    ['left without a photo', () => Promise.reject(new Error('No Image Selected')), 0],
    ['refused', () => Promise.reject(new Error('denied')), 1],
    ['giving no picture', () => Promise.resolve(new Blob(['text'])), 1],
  ])('returns false for a camera %s', async (_, getPicture, count) => {
    const toasts: unknown[] = [];
    const utilToasts = { create: (_type: string, options: unknown) => toasts.push(options) };
    const utilNative = new UtilNative(
      { getPicture },
      new PageLife(),
      utilToasts as unknown as UtilToasts,
      new InAppBrowser(),
    );
    expect(await utilNative.takePicture()).toBe(false);
    expect(toasts).toHaveLength(count);
  });
});
