import { gzipSync } from 'node:zlib';
import { expect, test } from './fixtures.ts';
import { fetchNothingAhead } from './actions.ts';

for (const { customer, introSeen, button } of [
  { customer: 'a new customer', introSeen: false, button: 'Já sou cliente' },
  { customer: 'a returning customer', introSeen: true, button: 'Solicitar Conta' },
]) {
  test.describe(customer, () => {
    test.use({ introSeen });

    test('loads at most 160 KiB of code for the first screen', async ({ page }) => {
      await fetchNothingAhead(page);
      const bodies: Promise<Buffer>[] = [];
      page.on('response', (response) => {
        if (['script', 'stylesheet'].includes(response.request().resourceType())) bodies.push(response.body());
      });
      await page.goto('/', { waitUntil: 'networkidle' });
      await expect(page.getByRole('button', { name: button })).toBeVisible();
      const sizes = (await Promise.all(bodies)).map((body) => gzipSync(body).length);
      expect(sizes.reduce((sum, size) => sum + size, 0)).toBeLessThan(160 * 1024);
    });
  });
}

test('the logo shows before any script has run, and stays in place when the first page appears', async ({ page }) => {
  // A phone with a notch.
  const devTools = await page.context().newCDPSession(page);
  await devTools.send('Emulation.setSafeAreaInsetsOverride', { insets: { top: 47 } });
  let run = () => undefined as void;
  const held = new Promise<void>((resolve) => (run = resolve));
  await page.route('**/main-*.js', async (route) => {
    await held;
    await route.continue();
  });
  await page.goto('/', { waitUntil: 'commit' });
  const logo = page.locator('img[src$="logo.png"]');
  await expect(logo).toBeVisible();
  const place = await logo.boundingBox();
  run();
  await expect(page.getByLabel('CPF')).toBeVisible();
  await expect(logo).toHaveCount(1); // only the first page's own is left
  expect(await logo.boundingBox()).toEqual(place);
});

test('the first page opens, and Back works, even if the connection is lost right after the start', async ({ page }) => {
  await page.route('**/chunk-*.js', (route) => route.abort());
  await page.goto('/');
  await expect(page.getByLabel('CPF')).toBeVisible();
  // Back first closes the alerts about what could not be loaded.
  await expect(async () => {
    await page.evaluate(() => document.dispatchEvent(new Event('backbutton')));
    await expect(page.getByText('Deseja mesmo sair?')).toBeVisible({ timeout: 500 });
  }).toPass();
});

test.describe('a phone that is too old for the app', () => {
  test.use({ javaScriptEnabled: false });

  test('says what to update', async ({ page }) => {
    await page.goto('/assets/update.html');
    await expect(page.getByRole('link', { name: 'Android System WebView' })).toBeVisible();
  });
});
