/** The element of the page stack, which also holds alerts and toasts, above the pages. */
export function overlayHost(): Element {
  return document.querySelector('app-root ion-nav') ?? document.body;
}

/** Adds an element to the screen, and fades it in after 100 ms. `close` fades it out and removes it. */
export function present<T extends HTMLElement>(element: T): T & { close(): void } {
  const overlay = Object.assign(element, {
    close() {
      overlay.classList.remove('show');
      setTimeout(() => overlay.remove(), 500);
    },
  });
  overlayHost().append(overlay);
  // Puts the element above alerts that are already open. Older phones leave it at its place in the document.
  if ('showPopover' in overlay) overlay.showPopover();
  setTimeout(() => overlay.classList.add('show'), 100);
  return overlay;
}
