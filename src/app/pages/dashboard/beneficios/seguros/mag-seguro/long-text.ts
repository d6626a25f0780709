import { Component, computed, input, signal } from '@angular/core';

const ENOUGH = 80;

/** The beginning of a text that may be long, and the rest for who wants to read it. */
@Component({
  selector: 'long-text',
  template: `
    <small>{{ isOpen() || !isLong() ? text() : text()?.slice(0, enough) + '...' }}</small>
    @if (isLong()) {
      <button type="button" class="link" [attr.aria-expanded]="isOpen()" (click)="isOpen.set(!isOpen())">
        {{ isOpen() ? 'Entendi!' : 'Saiba Mais' }}
      </button>
    }
  `,
})
export class LongText {
  readonly text = input<string | null>();
  readonly isOpen = signal(false);
  readonly enough = ENOUGH;
  readonly isLong = computed(() => (this.text() ?? '').length > ENOUGH);
}
