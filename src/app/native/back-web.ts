/**
 * In a browser, the Back button acts like a phone's. Each press uses up an entry of the history, and browsers count
 * only entries added by a tap. So every tap in the app adds two entries, one to go back and one for the question before
 * leaving the app, and pressing Back adds none.
 */
const MOST_ENTRIES = 20;
/** The number of the app's history entries below the current one. */
const entries = () => Number(history.state) || 0;

export function followBrowserBack() {
  let last = entries();
  addEventListener(
    'click',
    ({ isTrusted }) => {
      for (let left = 2; isTrusted && left && entries() < MOST_ENTRIES; left--) history.pushState(entries() + 1, '');
      last = entries();
    },
    true,
  );
  addEventListener('popstate', () => {
    const isBack = entries() < last;
    last = entries();
    if (isBack) document.dispatchEvent(new Event('backbutton'));
  });
  // Returning to the app from another site is not a press of Back in the app.
  addEventListener('pagehide', () => (last = 0));
}

/** Goes back to the site that was open before the app, if any. */
export const leaveInBrowser = () => history.go(-entries() - 1);
