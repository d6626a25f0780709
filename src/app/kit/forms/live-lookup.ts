/** How browsers call a paste, and the keyboard's return key. */
export const [PASTED, SENT] = ['insertFromPaste', 'insertLineBreak'];
/** In milliseconds: who types makes pauses, and a code has dozens of characters. */
const PAUSE = 1500;

export interface Entry {
  /** Tells a pasted text from a typed one. */
  inputType: string;
  /** Waits for who types a long text; false when they have gone on meanwhile. */
  pause: () => Promise<boolean>;
}

/**
 * Asks while the customer types, and shows only the answer for the text that stands in the field.
 * `ask` gives nothing where there is nothing to ask yet.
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
    // Keyboards add a blank to a word that they suggest.
    const typed = field.value.trim();
    // Masks report a key press twice; who sends the text off is tired of waiting.
    if (asked && typed === text && inputType !== SENT) return;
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

/** Asks for a text that was pasted or sent off, also for the same one again. */
export function enter(field: HTMLInputElement, inputType: string, text = field.value) {
  field.value = text;
  field.dispatchEvent(new InputEvent('input', { inputType }));
}
