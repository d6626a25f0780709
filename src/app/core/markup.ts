import { SecurityContext } from '@angular/core';
import type { DomSanitizer } from '@angular/platform-browser';

const entities: Record<string, string> = { '&': '&amp;', '<': '&lt;', '>': '&gt;', '"': '&quot;', "'": '&#39;' };

/** Builds markup for alerts and toasts. Inserted values are escaped, and show as plain text. */
export function html(strings: TemplateStringsArray, ...values: (string | number | null | undefined)[]): string {
  const texts = values.map((value) => String(value ?? '').replace(/[&<>"']/g, (char) => entities[char]));
  return String.raw({ raw: strings }, ...texts);
}

/** Fills an element with markup, without its scripts, event handlers and anything loaded from other servers. */
export function setMarkup(element: Element, markup: string, sanitizer: DomSanitizer) {
  const template = document.createElement('template');
  template.innerHTML = sanitizer.sanitize(SecurityContext.HTML, markup) ?? '';
  for (const media of template.content.querySelectorAll('[src], [srcset]')) {
    if (media.hasAttribute('srcset') || !/^(assets\/|data:image\/)/.test(media.getAttribute('src') ?? ''))
      media.remove();
  }
  for (const link of template.content.querySelectorAll('a[href]')) {
    if (!/^(https:|mailto:|tel:)/i.test(link.getAttribute('href') ?? '')) link.removeAttribute('href');
  }
  element.replaceChildren(template.content);
}

/** Reduces markup from the server to emphasis, paragraphs and line breaks: no links, pictures or attributes. */
export function textMarkup(markup: string | null | undefined): string {
  return cleaned(new DOMParser().parseFromString(markup ?? '', 'text/html').body);
}

function cleaned(node: Node): string {
  if (node.nodeType === Node.TEXT_NODE) return html`${node.textContent}`;
  const tag = node.nodeName.toLowerCase();
  if (tag === 'br') return '<br>';
  if (/^(#comment|script|style|template|title)$/.test(tag)) return '';
  const content = [...node.childNodes].map(cleaned).join('');
  return /^(b|strong|i|em|u|p|small)$/.test(tag) ? `<${tag}>${content}</${tag}>` : content;
}
