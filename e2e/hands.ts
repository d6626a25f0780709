import type { Page } from '@playwright/test';

/** A button of the page on top: while it slides in, the one below is still there. */
export const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true }).last();

export const tap = (page: Page, name: string | RegExp) => button(page, name).click();

/** As on a phone that saves data: no page's code comes before somebody opens the page. */
export const fetchNothingAhead = (page: Page) =>
  page.addInitScript(() => Object.defineProperty(navigator, 'connection', { value: { saveData: true } }));

/**
 * Lets an entry of the menus open a page that nothing leads to: `await leadTo(page, 'indicar-amigos', 'ExamplePage')`
 * before the app starts.
 */
export const leadTo = (page: Page, key: string, name: string) =>
  page.route('**/*.js', async (route) => {
    const response = await route.fetch();
    const code = await response.text();
    await route.fulfill({ response, body: code.replace(new RegExp(`("${key}":[\\w$]+\\.)\\w+`), `$1${name}`) });
  });
