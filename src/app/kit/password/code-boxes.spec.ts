import { TestBed } from '@angular/core/testing';
import { CodeBoxes } from './code-boxes';

describe('CodeBoxes', () => {
  beforeEach(
    () => void vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'setInterval', 'clearInterval', 'Date'] }),
  );
  afterEach(() => void vi.useRealTimers());

  function open(resend?: () => Promise<unknown>) {
    const fixture = TestBed.createComponent(CodeBoxes);
    fixture.componentRef.setInput('label', 'Código');
    fixture.componentRef.setInput('submit', 'Continuar');
    fixture.componentRef.setInput('resend', resend);
    const root = fixture.nativeElement as HTMLElement;
    document.body.replaceChildren(root);
    const codes: string[] = [];
    fixture.componentInstance.code.subscribe((code) => codes.push(code));
    fixture.detectChanges();
    const boxes = [...root.querySelectorAll('input')];
    return {
      root,
      boxes,
      codes,
      texts: () => boxes.map(({ value }) => value).join('|'),
      /** Types into the focused box; `data` is the new part of its text. */
      type: (text: string, data?: string) => {
        const box = document.activeElement as HTMLInputElement;
        box.value = text;
        box.dispatchEvent(new InputEvent('input', { data }));
        fixture.detectChanges();
      },
      pass: async (seconds: number) => {
        await vi.advanceTimersByTimeAsync(seconds * 1000);
        fixture.detectChanges();
      },
      button: () => root.querySelector<HTMLButtonElement>('.action button')!,
    };
  }

  it('moves from box to box, and submits six characters', () => {
    const { boxes, codes, type, texts, button } = open();
    boxes[0].focus();
    for (const char of '12345') type(char);
    expect([texts(), button().disabled]).toEqual(['1|2|3|4|5|', true]);
    type('6');
    boxes[2].focus();
    type('39', '9'); // with the caret after the old digit
    button().click();
    expect(codes).toEqual(['129456']);
  });

  it('keeps the focus in a box that was emptied', () => {
    const { boxes, type } = open();
    boxes[0].focus();
    type('1');
    type('2');
    boxes[1].focus();
    type('');
    expect(document.activeElement).toBe(boxes[1]);
  });

  it.each([0, 5])('spreads a code that is pasted into box %i over all boxes', (position) => {
    const { boxes, type, texts, button } = open();
    boxes[position].focus();
    type('987 6543');
    expect([texts(), button().disabled]).toEqual(['9|8|7|6|5|4', false]);
  });

  it('offers a new code after two minutes, and then restarts the countdown', async () => {
    const resend = vi.fn(() => Promise.resolve());
    const { root, pass } = open(resend);
    const line = () => root.querySelector('[role=timer]')!.textContent;
    const link = () => root.querySelector<HTMLElement>('.link');
    expect([line(), link()]).toEqual(['120 segundos', null]);
    await pass(119);
    expect(line()).toBe('1 segundo');
    await pass(1);
    expect(line()).toBe('0  - Tempo esgotado.');
    link()!.click();
    link()!.click();
    await pass(0);
    expect(resend).toHaveBeenCalledTimes(1);
    expect([line(), link()]).toEqual(['120 segundos', null]);
  });
});
