import { expect, test as base } from '@playwright/test';
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { createSandbox, type Sandbox } from '../sandbox/sandbox.ts';
import { cameraShowing, type Code } from './fake-camera.ts';

export { expect };

interface Fixtures {
  /** The test's own server, with fresh customers. It also serves the app: `page.goto('/')`. */
  sandbox: Sandbox & { url: string };
  /** False starts the app as newly installed, with the intro. */
  introSeen: boolean;
  /** The initial time of phone and server in ISO 8601, for tests that depend on it. By default it is now. */
  startsAt: string | undefined;
  /** Serves the edition for companies, which `npm run build:business` builds. */
  business: boolean;
}

interface WorkerFixtures {
  /** The code in front of the camera, once per file: `test.use({ cameraShows: { text: '…', format: 'QRCode' } })`. */
  cameraShows: Code | undefined;
}

export const test = base.extend<Fixtures, WorkerFixtures>({
  cameraShows: [undefined, { option: true, scope: 'worker' }],

  launchOptions: [
    async ({ launchOptions, cameraShows }, use) => {
      if (!cameraShows) return use(launchOptions);
      const folder = mkdtempSync(join(tmpdir(), 'camera-'));
      const camera = await cameraShowing(cameraShows, join(folder, 'film.y4m'));
      await use({ ...launchOptions, args: [...(launchOptions.args ?? []), ...camera] });
      rmSync(folder, { recursive: true });
    },
    { scope: 'worker' },
  ],

  introSeen: [true, { option: true }],
  business: [false, { option: true }],
  startsAt: [undefined, { option: true }],

  sandbox: async ({ business, startsAt }, use) => {
    const offset = startsAt ? Date.parse(startsAt) - Date.now() : 0;
    const sandbox = createSandbox({ now: () => Date.now() + offset, log: () => undefined });
    const { url, close } = await sandbox.listen(business ? { www: 'www-business' } : {});
    await use({ ...sandbox, url });
    await close();
    // Mistakes are requests that the app should never send, and faults of the sandbox.
    expect(sandbox.mistakes).toEqual([]);
  },

  baseURL: ({ sandbox }, use) => use(sandbox.url),

  page: async ({ page, introSeen, startsAt }, use, testInfo) => {
    if (startsAt) await page.clock.install({ time: startsAt });
    if (introSeen) await page.addInitScript(() => localStorage.setItem('CapacitorStorage.intro:status:hide', 'true'));
    const calls: string[] = [];
    const missing: string[] = [];
    page.on('response', (reply) => {
      calls.push(`${reply.request().method()} ${reply.url()} ${reply.status()}`);
      if (reply.status() === 404 && reply.url().includes('/assets/')) missing.push(reply.url());
    });
    page.on('requestfailed', (call) => calls.push(`${call.method()} ${call.url()} ${call.failure()?.errorText}`));
    page.on('console', (message) => {
      calls.push(`console: ${message.text()}`);
      // The server may name home menu tiles for which the app has no icon.
      if (/^There is no icon "(?!pages\/dashboard\/menu-)/.test(message.text())) missing.push(message.text());
    });
    await use(page);
    // Requests that the app still makes must not fail the test in its own `page.route` handlers.
    await page.unrouteAll({ behavior: 'ignoreErrors' });
    // Add new icons to scripts/icons.json, and new pictures to scripts/illustrations.mjs.
    expect.soft(missing).toEqual([]);
    // Prints the latest requests and console messages, which no screenshot shows.
    if (testInfo.status !== testInfo.expectedStatus) console.log(calls.slice(-40).join('\n'));
  },
});
