import type { Page } from '@playwright/test';

/** A button of the page on top: while it slides in, the one below is still there. */
export const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true }).last();

export const tap = (page: Page, name: string | RegExp) => button(page, name).click();

/** As on a phone that saves data: no page's code comes before somebody opens the page. */
export const fetchNothingAhead = (page: Page) =>
  page.addInitScript(() => Object.defineProperty(navigator, 'connection', { value: { saveData: true } }));
