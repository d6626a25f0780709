import { effect, inject } from '@angular/core';
import { endpoints } from '@core/endpoints';
import { Loading } from '@core/loading';
import { PageLife } from '@core/page-life';
import { loadTotp } from '@core/totp';
import type { PageRef } from './nav-ctrl';

/** Code that is still to be fetched, last entry first. Pages are added when other code refers to them. */
const named = new Set<() => Promise<unknown>>();

/** Makes the page registry record which pages are read from it: a new page reads those that it leads to. */
export function recordReads<T extends object>(pages: T): T {
  return new Proxy(pages, {
    get(all, name) {
      const page = Reflect.get(all, name) as PageRef;
      named.delete(page);
      named.add(page);
      return page;
    },
  });
}

/**
 * Fetches code while the phone is idle, one file after the other: first the pages that the page on top leads to, then
 * what the first calls to the server need.
 */
export function fetchAhead() {
  const life = inject(PageLife);
  const loading = inject(Loading);
  // Drops the pages that app.ts refers to only for comparisons.
  named.clear();
  for (const code of [loadTotp, ...Object.values(endpoints)]) named.add(code);

  effect((onCleanup) => {
    life.shown();
    let isCalm = !loading.active() && !savesData();
    onCleanup(() => (isCalm = false));
    void (async () => {
      await new Promise((resolve) => setTimeout(resolve, 1000));
      // Some browsers never retry code that failed to load, so none is fetched while offline.
      for (let page; isCalm && navigator.onLine && (page = [...named].pop()); await idle()) {
        named.delete(page);
        // A failure matters only when the customer opens the page.
        await page().catch(() => (isCalm = false));
      }
    })();
  });
}

const savesData = () => (navigator as { connection?: { saveData?: boolean } }).connection?.saveData;

/** Not every phone's browser has `requestIdleCallback`. */
const idle = () => new Promise<unknown>((resolve) => (window.requestIdleCallback ?? setTimeout)(resolve));
