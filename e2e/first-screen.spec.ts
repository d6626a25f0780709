import { gzipSync } from 'node:zlib';
import { expect, test } from './fixtures.ts';

for (const { customer, introLeft, button } of [
  { customer: 'a new customer', introLeft: false, button: 'Já sou cliente' },
  { customer: 'a returning customer', introLeft: true, button: 'Solicitar Conta' },
]) {
  test.describe(customer, () => {
    test.use({ introLeft });

    test('loads at most 150 KiB until the first screen stands', async ({ page }) => {
      const bodies: Promise<Buffer>[] = [];
      page.on('response', (response) => {
        if (['script', 'stylesheet'].includes(response.request().resourceType())) bodies.push(response.body());
      });
      await page.goto('/', { waitUntil: 'networkidle' });
      await expect(page.getByRole('button', { name: button })).toBeVisible();
      const sizes = (await Promise.all(bodies)).map((body) => gzipSync(body).length);
      expect(sizes.reduce((sum, size) => sum + size, 0)).toBeLessThan(150 * 1024);
    });
  });
}
