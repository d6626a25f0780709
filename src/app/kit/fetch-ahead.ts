import { effect, inject } from '@angular/core';
import { endpoints } from '@core/endpoints';
import { Loading } from '@core/loading';
import { PageLife } from '@core/page-life';
import { loadTotp } from '@core/totp';
import type { PageRef } from './nav-ctrl';

/** What is still to be fetched: pages that code has named since the start, the latest last. */
const named = new Set<() => Promise<unknown>>();

/** Makes the registry notice which of its pages are named: a page names those that it leads to while it is built. */
export function noticing<T extends object>(pages: T): T {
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
 * Fetches the code of the pages that the one on top leads to while the phone has nothing else to do; then what the
 * first calls to the server would wait for, one after the other.
 */
export function fetchAhead() {
  const life = inject(PageLife);
  const loading = inject(Loading);
  // Drops those that app.ts names only to compare with them.
  named.clear();
  for (const code of [loadTotp, ...Object.values(endpoints)]) named.add(code);

  effect((onCleanup) => {
    life.shown();
    let isCalm = !loading.active() && !savesData();
    onCleanup(() => (isCalm = false));
    void (async () => {
      await new Promise((resolve) => setTimeout(resolve, 1000));
      // Not every browser asks again for code that a bad line has cost it: without a line none is fetched.
      for (let page; isCalm && navigator.onLine && (page = [...named].pop()); await idle()) {
        named.delete(page);
        // A failure counts only when the customer opens the page.
        await page().catch(() => (isCalm = false));
      }
    })();
  });
}

const savesData = () => (navigator as { connection?: { saveData?: boolean } }).connection?.saveData;

/** Not every phone's browser says when it is idle. */
const idle = () => new Promise<unknown>((resolve) => (window.requestIdleCallback ?? setTimeout)(resolve));
