/** The element of the page stack: alerts and toasts stand in it, above the pages. */
export function overlayHost(): Element {
  return document.querySelector('app-root ion-nav') ?? document.body;
}

/** Appended invisible, shown 100 ms later; `close` lets it fade out before it goes. */
export function present<T extends HTMLElement>(element: T): T & { close(): void } {
  const overlay = Object.assign(element, {
    close() {
      overlay.classList.remove('show');
      setTimeout(() => overlay.remove(), 500);
    },
  });
  overlayHost().append(overlay);
  // Above whatever else lies over the pages; older phones show it in its place.
  if ('showPopover' in overlay) overlay.showPopover();
  setTimeout(() => overlay.classList.add('show'), 100);
  return overlay;
}
