import {
  Component,
  DestroyRef,
  ElementRef,
  afterNextRender,
  computed,
  input,
  output,
  signal,
  viewChildren,
} from '@angular/core';
import { Busy } from '../busy';
import { VectorComponent } from '../elements/vector.component';
import { uniqueId } from '../unique-id';

const WAIT = 120;

/** The error toast for a code that the server has refused. */
export const WRONG_CODE = {
  title: 'Ocorreu um erro:',
  message: 'Verifique se token está incorreto ou expirou.',
  hideOkButton: true,
};

/** Six boxes for the code from an e-mail or SMS, with the button that submits it. */
@Component({
  selector: 'code-boxes',
  imports: [VectorComponent],
  host: { class: 'contents' },
  template: `
    <form class="form" [id]="id" (submit)="code.emit(text()); $event.preventDefault()">
      <fieldset class="field-group code">
        <legend><vector src="general/forms/password" /> {{ label() }}</legend>
        @for (position of positions; track position) {
          <input
            #box
            class="field token-number"
            inputmode="numeric"
            required
            [attr.autocomplete]="position ? 'off' : 'one-time-code'"
            [attr.aria-label]="'Dígito ' + (position + 1)"
            (focus)="box.select()"
            (input)="action__enter(position, $event)"
            (keydown.backspace)="action__goBack(position)"
          />
        }
      </fieldset>
      @if (resend()) {
        <p class="note" role="timer">{{ counterSeconds() }} {{ unitTime() }}</p>
        @if (!counterSeconds()) {
          <button class="link" type="button" (click)="action__resend()">Reenviar código</button>
        }
      }
    </form>
    <div class="actions">
      <div class="action">
        <button type="submit" [attr.form]="id" [disabled]="text().length < positions.length">{{ submit() }}</button>
      </div>
      @if (second(); as text) {
        <div class="action action-cancel">
          <button type="button" (click)="secondTapped.emit()">{{ text }}</button>
        </div>
      }
    </div>
  `,
})
export class CodeBoxes {
  readonly label = input.required<string>();
  /** Text of the button. */
  readonly submit = input.required<string>();
  /** Sends a new code; offered two minutes after the last one. */
  readonly resend = input<() => Promise<unknown>>();
  /** Text of a second button, whose taps the page handles. */
  readonly second = input<string>();
  readonly code = output<string>();
  readonly secondTapped = output();

  readonly id = uniqueId('code');
  readonly positions = [0, 1, 2, 3, 4, 5];
  readonly text = signal('');
  readonly counterSeconds = signal(WAIT);
  readonly unitTime = computed(() =>
    this.counterSeconds() > 1 ? 'segundos' : this.counterSeconds() ? 'segundo' : ' - Tempo esgotado.',
  );

  private readonly boxes = viewChildren<ElementRef<HTMLInputElement>>('box');
  private end = 0;

  constructor(
    private readonly busy: Busy,
    destroyRef: DestroyRef,
  ) {
    this.restart();
    // Goes by the clock, because timers pause while the customer reads the message in another app.
    const timer = setInterval(() => {
      this.counterSeconds.set(Math.max(0, Math.round((this.end - Date.now()) / 1000)));
    }, 1000);
    destroyRef.onDestroy(() => clearInterval(timer));
    afterNextRender(() => setTimeout(() => this.text() || this.boxes()[0]?.nativeElement.focus(), 3000));
  }

  /** Keeps one character per box and moves the focus on, also for a pasted or autofilled code. */
  action__enter(position: number, { data }: Event & { data?: string | null }) {
    const boxes = this.boxes().map(({ nativeElement }) => nativeElement);
    // Only the new text: a second tap on a box deselects its old digit, which would then move on to the next box.
    const typed = [...(data || boxes[position].value).replace(/\s/g, '')];
    boxes[position].value = '';
    // A whole code starts in the first box, whichever box it was pasted into.
    const start = typed.length < boxes.length ? position : 0;
    for (const [offset, char] of typed.entries()) {
      const box = boxes.at(start + offset);
      if (box) box.value = char;
    }
    if (typed.length) boxes[Math.min(start + typed.length, boxes.length - 1)].focus();
    this.text.set(boxes.map(({ value }) => value).join(''));
  }

  action__goBack(position: number) {
    const [before, here] = [position - 1, position].map((index) => this.boxes()[index]?.nativeElement);
    if (before && !here.value) before.focus();
  }

  async action__resend() {
    await this.busy.run(this, async () => this.resend()?.());
    this.restart();
  }

  private restart() {
    this.end = Date.now() + WAIT * 1000;
    this.counterSeconds.set(WAIT);
  }
}
