import type { UtilToasts } from '@core/util-toasts';
import { Scanner } from './scanner';

describe('Scanner', () => {
  it('opens one camera for a double tap, and another one after a failure', async () => {
    const scan = vi.fn().mockRejectedValueOnce(new Error('no camera')).mockResolvedValue({ text: 'code' });
    const create = vi.fn();
    const scanner = new Scanner({ scan }, { create, say: create } as unknown as UtilToasts);
    const read = () => scanner.read({ format: 'qr' });
    expect(await read()).toBeUndefined();
    expect(create).toHaveBeenCalledOnce();
    expect(await Promise.all([read(), read()])).toEqual(['code', undefined]);
  });
});
