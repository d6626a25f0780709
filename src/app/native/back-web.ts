/**
 * Browser builds: the browser's Back becomes the phone's back button. It takes back one entry of the history at a time,
 * and browsers count only those that a tap has left. So every tap leaves two, for the way back and for the question
 * before the app is left, and none is put back after a press.
 */
const MOST_ENTRIES = 20;
/** How many lie below the current one. */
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
  // Whoever comes back to the app has pressed nothing in it.
  addEventListener('pagehide', () => (last = 0));
}

/** To what was open before the app, if anything was. */
export const leaveInBrowser = () => history.go(-entries() - 1);
