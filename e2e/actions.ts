import { type Locator, type Page, expect } from '@playwright/test';

/** A button of the page on top: the last match, because the page below stays visible during the transition. */
export const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true }).last();

export const tap = (page: Page, name: string | RegExp) => button(page, name).click();

/** Taps a tab in the bar at the foot of the page. */
export const openTab = (page: Page, name: string) =>
  page.getByRole('navigation', { name: 'Menu principal' }).getByRole('button', { name }).last().click();

export const alert = (page: Page) => page.getByRole('alertdialog');
/** To check that there is no toast, use `count()`: `toHaveCount(0)` retries until it has faded by itself. */
export const toast = (page: Page, text: string) => page.locator('.toast', { hasText: text });
/** The toast that reports an error. */
export const failure = (page: Page) => page.locator('.toast-error, .toast-serverError');

/** Chooses an option from the sheet that a select opens. */
export async function choose(page: Page, name: string | RegExp, select: Locator = page.locator('ion-select')) {
  const sheet = page.locator('ion-action-sheet');
  await select.click();
  await sheet.getByRole('radio', { name, exact: true }).click();
  await expect(sheet).toHaveCount(0);
}

/** Picks an entry of the long list that a field opens as a page of its own. */
export async function pick(page: Page, label: string, name: string) {
  const list = page.locator('page-util-select');
  await page.getByRole('button', { name: label }).last().click();
  await list.getByRole('button', { name, exact: true }).click();
  await expect(list).toHaveCount(0);
}

/** Waits for each page to close, because an earlier tap would hit the button of the closing page again. */
export async function goBack(page: Page, pages = 1) {
  const stack = page.locator('ion-nav > .ion-page');
  for (let left = pages; left > 0; left--) {
    const count = await stack.count();
    await tap(page, 'Voltar');
    await expect(stack).toHaveCount(count - 1);
  }
}

/** Simulates a phone in data-saving mode: the code of a page loads only when the page is opened. */
export const fetchNothingAhead = (page: Page) =>
  page.addInitScript(() => Object.defineProperty(navigator, 'connection', { value: { saveData: true } }));

/**
 * Makes a menu entry open a page that no menu leads to. Call it before the app starts:
 * `await leadTo(page, 'indicar-amigos', 'ExamplePage')`.
 */
export const leadTo = (page: Page, key: string, name: string) =>
  page.route('**/*.js', async (route) => {
    const response = await route.fetch();
    const code = await response.text();
    await route.fulfill({ response, body: code.replace(new RegExp(`("${key}":[\\w$]+\\.)\\w+`), `$1${name}`) });
  });

/** Adds a fingerprint reader to the device. It accepts the finger until `accept(false)` is called. */
export async function addFinger(page: Page) {
  const devTools = await page.context().newCDPSession(page);
  await devTools.send('WebAuthn.enable');
  const { authenticatorId } = await devTools.send('WebAuthn.addVirtualAuthenticator', {
    options: {
      protocol: 'ctap2',
      transport: 'internal',
      hasResidentKey: true,
      hasUserVerification: true,
      isUserVerified: true,
    },
  });
  return {
    accept: (isUserVerified: boolean) => devTools.send('WebAuthn.setUserVerified', { authenticatorId, isUserVerified }),
    /** The number of passkeys on the device. */
    passkeys: async () => (await devTools.send('WebAuthn.getCredentials', { authenticatorId })).credentials.length,
  };
}
