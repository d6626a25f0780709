import { Component, computed, input, signal } from '@angular/core';

const ENOUGH = 80;

/** Shortens a long text, with a button that shows the rest. */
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
