import { PageLife } from '@core/page-life';
import type { UtilToasts } from '@core/util-toasts';
import { UtilNative } from './util-native';

describe('UtilNative', () => {
  it.each([
    ['left without a photo', () => Promise.reject(new Error('No Image Selected')), 0],
    ['refused', () => Promise.reject(new Error('denied')), 1],
    ['giving no picture', () => Promise.resolve(new Blob(['text'])), 1],
  ])('has no photo from a camera %s', async (_, getPicture, count) => {
    const toasts: unknown[] = [];
    const utilToasts = { create: (_type: string, options: unknown) => toasts.push(options) };
    const utilNative = new UtilNative({ getPicture }, new PageLife(), utilToasts as unknown as UtilToasts);
    expect(await utilNative.takePicture()).toBe(false);
    expect(toasts).toHaveLength(count);
  });
});
