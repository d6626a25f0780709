/** The `inputType` that browsers report for a paste and for the return key. */
export const [PASTED, RETURN_KEY] = ['insertFromPaste', 'insertLineBreak'];
/** In milliseconds. People pause while they type a code with dozens of characters. */
const PAUSE = 1500;

export interface Entry {
  /** Tells a pasted text from a typed one. */
  inputType: string;
  /** Waits for a pause in typing. Resolves to false if the customer has typed on or closed the page. */
  pause: () => Promise<boolean>;
}

/**
 * Looks up a text while the customer types, and shows only the response for the current text.
 * `ask` returns undefined while there is nothing to look up yet.
 */
export function liveLookup<T>(
  field: HTMLInputElement | HTMLTextAreaElement,
  ask: (text: string, entry: Entry) => Promise<T> | undefined,
  show: (answer: T) => unknown,
) {
  let asked: Promise<T> | undefined;
  let text = '';
  let latest: Event;
  field.addEventListener('input', async (event) => {
    const { inputType } = event as InputEvent;
    // Phone keyboards add a space after a suggested word.
    const typed = field.value.trim();
    // Ignores the second event that masks fire for each key press. The return key looks up the same text anew, because
    // the pending look-up may still be waiting for a pause.
    if (asked && typed === text && inputType !== RETURN_KEY) return;
    text = typed;
    latest = event;
    const pause = async () => {
      await new Promise((resolve) => setTimeout(resolve, PAUSE));
      return field.isConnected && latest === event;
    };
    const mine = (asked = ask(text, { inputType, pause }));
    if (!mine) return;
    const answer = await mine;
    if (asked !== mine) return;
    asked = undefined;
    if (field.isConnected) show(answer);
  });
}

/** Looks up a text that was pasted or submitted, even if it is the same as before. */
export function enter(field: HTMLInputElement, inputType: string, text = field.value) {
  field.value = text;
  field.dispatchEvent(new InputEvent('input', { inputType }));
}
