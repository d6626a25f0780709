import { expect, test as base } from '@playwright/test';
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { createSandbox, type Sandbox } from '../sandbox/sandbox.ts';
import { cameraShowing, type Code } from './fake-camera.ts';

export { expect };

interface Fixtures {
  /** A server of the test's own, with fresh customers; the browser's `page` stands on it: `page.goto('/')`. */
  sandbox: Sandbox & { url: string };
  /** False shows the app as it is after installing, with the intro. */
  introLeft: boolean;
  /** A moment in ISO 8601 at which phone and server begin, where the day or the hour matters; else it is now. */
  startsAt: string | undefined;
  /** The edition for companies; by hand, `npm run build:business` builds it. */
  business: boolean;
}

interface WorkerFixtures {
  /** The code in front of the camera: `test.use({ cameraShows: { text: '…', format: 'QRCode' } })`, once for a file. */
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

  introLeft: [true, { option: true }],
  business: [false, { option: true }],
  startsAt: [undefined, { option: true }],

  sandbox: async ({ business, startsAt }, use) => {
    const offset = startsAt ? Date.parse(startsAt) - Date.now() : 0;
    const sandbox = createSandbox({ now: () => Date.now() + offset, log: () => undefined });
    const { url, close } = await sandbox.listen(business ? { www: 'www-business' } : {});
    await use({ ...sandbox, url });
    await close();
    // The app has asked for nothing that the server would not understand.
    expect(sandbox.mistakes).toEqual([]);
  },

  baseURL: ({ sandbox }, use) => use(sandbox.url),

  page: async ({ page, introLeft, startsAt }, use, testInfo) => {
    if (startsAt) await page.clock.install({ time: startsAt });
    if (introLeft) await page.addInitScript(() => localStorage.setItem('CapacitorStorage.intro:status:hide', 'true'));
    const calls: string[] = [];
    const missing: string[] = [];
    page.on('response', (reply) => {
      calls.push(`${reply.request().method()} ${reply.url()} ${reply.status()}`);
      if (reply.status() === 404 && reply.url().includes('/assets/')) missing.push(reply.url());
    });
    page.on('requestfailed', (call) => calls.push(`${call.method()} ${call.url()} ${call.failure()?.errorText}`));
    page.on('console', (message) => {
      calls.push(`console: ${message.text()}`);
      // The tiles of the home menu are the server's.
      if (/^There is no icon "(?!pages\/dashboard\/menu-)/.test(message.text())) missing.push(message.text());
    });
    await use(page);
    // What the app still fetches goes through a test's own `page.route` no longer.
    await page.unrouteAll({ behavior: 'ignoreErrors' });
    // A new icon wants a line in scripts/icons.json, a new picture one in scripts/illustrations.mjs.
    expect.soft(missing).toEqual([]);
    // What a picture of the page cannot tell.
    if (testInfo.status !== testInfo.expectedStatus) console.log(calls.slice(-40).join('\n'));
  },
});
