import type { Page } from '@playwright/test';
import { build } from 'esbuild';
import { basename } from 'node:path';
import { expect, test as base } from './fixtures.ts';
import { addFinger } from './actions.ts';

/** What src/app/native/testing/phone.ts puts into the page. */
declare const phone: {
  androidTouch: {
    encrypt(login: { username: string; password: string; dialogTitle: string }): Promise<{ token: string }>;
    decrypt(login: { token: string; dialogTitle: string }): Promise<{ password: string }>;
    isKept(token: string): Promise<boolean>;
    keep(username: string, password: string): Promise<string>;
  };
  barcodeScanner: { scan(): Promise<{ text: string; cancelled: boolean }> };
  camera: { getPicture(source?: 'library'): Promise<Blob> };
  clipboard: { paste(): Promise<string> };
  crop: { crop(photo: Blob): Promise<string | null> };
  deviceToken(): Promise<string>;
  fit(photo: Blob): Promise<string>;
  http: { request(call: object): Promise<{ status: number; data: unknown }> };
  secureStore: { get(name: string): Promise<unknown>; set(name: string, value: unknown): Promise<void> };
};

const test = base.extend<object, { bundle: Map<string, string> }>({
  bundle: [
    // eslint-disable-next-line no-empty-pattern
    async ({}, use) => {
      const { outputFiles } = await build({
        entryPoints: ['src/app/native/testing/phone.ts'],
        outdir: 'phone',
        bundle: true,
        splitting: true,
        format: 'esm',
        write: false,
        tsconfigRaw: { compilerOptions: { experimentalDecorators: true } },
        logLevel: 'error',
      });
      await use(new Map(outputFiles.map(({ path, text }) => [basename(path), text])));
    },
    { scope: 'worker' },
  ],

  page: async ({ page, bundle }, use) => {
    await page.route('**/phone/*', (route) =>
      route.fulfill({ contentType: 'text/javascript', body: bundle.get(basename(route.request().url())) }),
    );
    await use(page);
  },
});

const CODE = '00020126360014br.gov.bcb.pix0114+5541999990000';
test.use({ cameraShows: { text: CODE, format: 'QRCode' } });

async function open(page: Page, address = '/') {
  await page.goto(address);
  await page.addScriptTag({ type: 'module', url: '/phone/phone.js' });
}

/** Width and height of the picture in a data URL. */
const sizeOf = (page: Page, address: string | null) =>
  page.evaluate(async (src) => {
    const image = Object.assign(new Image(), { src });
    await image.decode();
    return [image.width, image.height];
  }, address ?? '');

test('the scanner reads the code in front of the camera', async ({ page }) => {
  await open(page);
  expect(await page.evaluate(() => phone.barcodeScanner.scan())).toEqual({ text: CODE, cancelled: false });
});

test('a photo is taken, resized and cropped to a square', async ({ page }) => {
  await open(page);
  const taken = page.evaluate(async () => phone.fit(await phone.camera.getPicture()));
  await page.getByRole('button', { name: 'Tirar foto' }).click();
  const photo = `data:image/jpeg;base64,${await taken}`;
  expect(await sizeOf(page, photo)).toEqual([1200, 675]);

  const cut = async () => {
    const square = page.evaluate(async (address) => phone.crop.crop(await (await fetch(address)).blob()), photo);
    await page.getByRole('button', { name: 'Selecionar' }).click();
    return square;
  };
  const square = await cut();
  expect(await sizeOf(page, square)).toEqual([600, 600]);
  await page.emulateMedia({ reducedMotion: 'reduce' });
  expect(await cut()).toBe(square);
});

test('the back button closes the camera and nothing else', async ({ page }) => {
  await open(page);
  const photo = page.evaluate(() => phone.camera.getPicture().catch((error: Error) => error.message));
  await expect(page.getByRole('dialog')).toBeVisible();
  await page.evaluate(() => document.dispatchEvent(new Event('backbutton')));
  expect(await photo).toBe('No Image Selected');
  await expect(page.getByRole('dialog')).toBeHidden();
  await expect(page.getByRole('alertdialog')).toBeHidden();
});

test('a secret survives a restart, and is never stored in plain text', async ({ page }) => {
  await open(page);
  await page.evaluate(() => phone.secureStore.set('secret', [{ token: 'JBSWY3DPEHPK3PXP' }]));
  await open(page);
  expect(await page.evaluate(() => phone.secureStore.get('secret'))).toEqual([{ token: 'JBSWY3DPEHPK3PXP' }]);
  const { origins } = await page.context().storageState({ indexedDB: true });
  expect(JSON.stringify(origins)).toContain('value:secret');
  expect(JSON.stringify(origins)).not.toContain('JBSWY3DPEHPK3PXP');
});

test('storing a secret fails when the disk is full', async ({ page, sandbox }) => {
  await open(page);
  const devTools = await page.context().newCDPSession(page);
  await devTools.send('Storage.overrideQuotaForOrigin', { origin: sandbox.url, quotaSize: 1 });
  const kept = page.evaluate(() => phone.secureStore.set('secret', 'JBSWY3DPEHPK3PXP'));
  await expect(kept).rejects.toThrow('QuotaExceededError');
});

test('on Android, the fingerprint can be tried five times, and a new finger invalidates the password', async ({
  page,
}) => {
  // Replaces the phone's bridge with a fingerprint reader that gives the answers passed to `decrypt` in turn.
  await page.addInitScript(() => {
    const answers: unknown[] = [];
    const nativePromise = async () => {
      const answer = answers.shift();
      if (typeof answer === 'string') return { value: answer };
      throw Object.assign(new Error(), answer);
    };
    const PluginHeaders = [{ name: 'NativeBiometric', methods: [{ name: 'getSecureData', rtype: 'promise' }] }];
    Object.assign(window, { androidBridge: {}, answers, Capacitor: { PluginHeaders, nativePromise } });
  });
  await open(page, '/phone/');
  const decrypt = (answers: unknown[]) =>
    page.evaluate(async (given) => {
      const { answers } = window as unknown as { answers: unknown[] };
      answers.splice(0, Infinity, ...given);
      const login = { token: 'touch:52998224725', dialogTitle: 'Confirme sua digital' };
      const { password } = await phone.androidTouch
        .decrypt(login)
        .catch(({ message }: Error) => ({ password: message }));
      return [password, answers.length];
    }, answers);
  const misread = { code: '4', message: 'Too many failed attempts' };

  expect(await decrypt([misread, misread, misread, misread, '135790'])).toEqual(['135790', 0]);
  expect(await decrypt(Array(6).fill(misread))).toEqual([misread.message, 1]);
  expect(await decrypt([{ code: '4', message: 'Muitas tentativas.' }, misread])).toEqual(['Muitas tentativas.', 1]);
  expect(await decrypt([misread, { code: '16' }])).toEqual(['FINGERPRINT_CANCELLED', 0]);
  for (const final of [{ code: '0', message: 'Biometric enrollment changed' }, { code: '21' }]) {
    expect(await decrypt([final])).toEqual(['FINGERPRINT_INVALIDATED', 0]);
  }
});

test('on Android, a late error of the push service does not fail the next attempt', async ({ page }) => {
  await page.addInitScript(() => {
    const listeners = new Map<unknown, (event: object) => void>();
    const names = ['requestPermissions', 'register', 'removeAllListeners'];
    const methods = [...names.map((name) => ({ name, rtype: 'promise' })), { name: 'addListener' }];
    const nativePromise = async (_: string, name: string) => {
      if (name === 'register') setTimeout(() => listeners.get('registration')!({ value: 'token' }));
    };
    const nativeCallback = async (_: string, __: string, { eventName }: { eventName: string }, listen: () => void) => {
      listeners.set(eventName, listen);
      // The phone keeps a late event for the next listener.
      if (eventName === 'registrationError') listen();
    };
    const PluginHeaders = [{ name: 'PushNotifications', methods }];
    Object.assign(window, { androidBridge: {}, Capacitor: { PluginHeaders, nativePromise, nativeCallback } });
  });
  await open(page, '/phone/');
  expect(await page.evaluate(() => phone.deviceToken())).toBe('token');
});

test('an iPhone keeps a password only until another face is added', async ({ page }) => {
  await page.addInitScript(() => {
    const kept = new Map<unknown, unknown>();
    const services: Record<string, (options: { key: unknown; value: unknown }) => unknown> = {
      setData: ({ key, value }) => void kept.set(key, value),
      getData: ({ key }) => ({ value: kept.get(key) }),
      isDataSaved: ({ key }) => ({ isSaved: kept.has(key) }),
      biometry: () => ({ state: (window as unknown as { faces: string }).faces }),
    };
    const methods = Object.keys(services).map((name) => ({ name, rtype: 'promise' }));
    Object.assign(window, {
      webkit: { messageHandlers: { bridge: {} } },
      Capacitor: {
        PluginHeaders: ['NativeBiometric', 'Confidential'].map((name) => ({ name, methods })),
        nativePromise: async (_: string, name: string, options: never) => services[name](options),
      },
    });
  });
  await open(page, '/phone/');
  const isKept = (faces: string) =>
    page.evaluate((faces) => {
      Object.assign(window, { faces });
      return phone.androidTouch.isKept('touch:52998224725');
    }, faces);
  await page.evaluate(
    () => Object.assign(window, { faces: 'Ana' }) && phone.androidTouch.keep('52998224725', '135790'),
  );
  expect([await isKept('Ana'), await isKept('Ana, Beto'), await isKept('')]).toEqual([true, false, false]);
});

test('a stored password is returned only after the fingerprint', async ({ page, sandbox }) => {
  const finger = await addFinger(page);
  // WebAuthn accepts host names, but no IP addresses.
  await open(page, sandbox.url.replace('127.0.0.1', 'localhost'));
  const decrypt = () =>
    page.evaluate(() =>
      phone.androidTouch
        .decrypt({ token: 'touch:52998224725', dialogTitle: 'Confirme sua digital' })
        .catch((error: Error) => error.message),
    );

  const login = { username: '52998224725', password: '135790', dialogTitle: 'Cadastre sua digital' };
  expect(await page.evaluate((login) => phone.androidTouch.encrypt(login), login)).toEqual({
    token: 'touch:52998224725',
  });
  expect(await decrypt()).toEqual({ password: '135790' });
  await finger.accept(false);
  expect(await decrypt()).toBe('FINGERPRINT_CANCELLED');
});

test('an iPhone sends the JSON text unchanged, and gives no data for an unreadable response', async ({ page }) => {
  await page.addInitScript(() => {
    const said = "The data couldn't be read because it isn't in the correct format.";
    const request = (_plugin: string, _method: string, { data, url }: { data: unknown; url: string }) => {
      const headers = { 'content-type': 'application/json', 'content-length': url === '/silent' ? '0' : '9' };
      return Promise.resolve({ status: 200, headers, data: data ? [data] : said });
    };
    Object.assign(window, {
      webkit: { messageHandlers: { bridge: {} } },
      Capacitor: {
        PluginHeaders: [{ name: 'CapacitorHttp', methods: [{ name: 'request', rtype: 'promise' }] }],
        nativePromise: request,
      },
    });
  });
  await page.route('**/empty', (route) => route.fulfill({ contentType: 'text/html', body: '' }));
  await open(page, '/empty');
  const answers = await page.evaluate(async () => {
    const call = { url: '/', method: 'POST', timeout: 1000 };
    const calls = [{ ...call, body: '{"amount":0.1}' }, call, { ...call, url: '/silent' }];
    return Promise.all(calls.map((each) => phone.http.request(each)));
  });
  expect(answers).toEqual([{ status: 200, data: ['{"amount":0.1}'] }, { status: 200 }, { status: 200, data: '' }]);
});

test('an iPhone does not paste a picture as megabytes of text', async ({ page }) => {
  await page.addInitScript(() => {
    const copied = { type: 'image/png', value: 'data:image/png;base64,iVBORw0KGgo=' };
    Object.assign(window, {
      webkit: { messageHandlers: { bridge: {} } },
      Capacitor: {
        PluginHeaders: [{ name: 'Clipboard', methods: [{ name: 'read', rtype: 'promise' }] }],
        nativePromise: () => Promise.resolve(copied),
      },
    });
  });
  await open(page, '/phone/');
  expect(await page.evaluate(() => phone.clipboard.paste())).toBe('');
});
