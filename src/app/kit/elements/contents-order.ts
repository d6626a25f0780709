import { afterEveryRender } from '@angular/core';

/**
 * Works around a WebKit bug: an element that appears late in a `.contents` element of an `ion-content` is drawn below
 * its siblings, a chart under its list, say. Adding and removing a text node in the `ion-content` restores the order.
 */
export function keepContentsInOrder() {
  if (!navigator.vendor.startsWith('Apple')) return;
  const observer = new MutationObserver(putInOrder);
  observer.observe(document.body, { childList: true, subtree: true, attributeFilter: ['hidden'] });
  // The observer's callback runs too late: a page that scrolls to a new element would stop at the wrong place.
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
