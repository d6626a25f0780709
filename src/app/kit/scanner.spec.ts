import { PageLeft, PageLife, PageVisit } from '@core/page-life';
import type { UtilToasts } from '@core/util-toasts';
import { Scanner } from './scanner';

describe('Scanner', () => {
  function phone(scan: () => Promise<{ text: string; cancelled: boolean }>) {
    const create = vi.fn();
    const life = new PageLife();
    const scanner = new Scanner({ scan }, life, {
      create,
      say: create,
      clear: () => undefined,
    } as unknown as UtilToasts);
    return { read: () => scanner.read({ format: 'qr' }), create, life };
  }
  const code = { text: 'code', cancelled: false };

  it('opens the camera once for a double tap, and again after a failure', async () => {
    const { read, create } = phone(vi.fn().mockRejectedValueOnce(new Error('no camera')).mockResolvedValue(code));
    expect(await read()).toBeUndefined();
    expect(create).toHaveBeenCalledOnce();
    expect(await Promise.all([read(), read()])).toEqual(['code', undefined]);
  });

  it('returns no code to a closed page, and can be used by the next page at once', async () => {
    const { read, life } = phone(() => Promise.resolve(code));
    const left = life.top;
    const late = read();
    life.show(new PageVisit());
    await new Promise((resolve) => setTimeout(resolve));
    expect(await read()).toBe('code');
    left.end();
    await expect(late).rejects.toThrow(PageLeft);
  });
});
