import { afterEveryRender } from '@angular/core';

/**
 * What comes late into a piece with the class "contents" WebKit draws below the whole piece where that stands in an
 * `ion-content`: a chart under its list, say. A text that comes and goes beside the piece has WebKit put all in order.
 */
export function keepContentsInOrder() {
  if (!navigator.vendor.startsWith('Apple')) return;
  const observer = new MutationObserver(putInOrder);
  observer.observe(document.body, { childList: true, subtree: true, attributeFilter: ['hidden'] });
  // The observer itself reports later: a page that scrolls to what has just come would stop at the wrong place.
  afterEveryRender({ earlyRead: () => putInOrder(observer.takeRecords()) });
}

function putInOrder(changes: MutationRecord[]) {
  const pages = new Set<Element>();
  for (const { type, target } of changes) {
    const piece = type === 'childList' ? (target as Element) : target.parentElement;
    const page = piece?.closest(':not(.contents)');
    if (page !== piece && page?.shadowRoot) pages.add(page);
  }
  for (const page of pages) {
    const text = new Text(' ');
    page.append(text);
    text.remove();
  }
}
