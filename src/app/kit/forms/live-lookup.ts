/**
 * Asks while the customer types, and shows only the answer for the text that stands in the field.
 * `ask` gives nothing where there is nothing to ask yet; the event tells a pasted text from a typed one.
 */
export function liveLookup<T>(
  field: HTMLInputElement | HTMLTextAreaElement,
  ask: (text: string, event: InputEvent) => Promise<T> | undefined,
  show: (answer: T) => unknown,
) {
  let asked: Promise<T> | undefined;
  let text = '';
  field.addEventListener('input', async (event) => {
    if (asked && field.value === text) return; // masks report a key press twice
    text = field.value;
    const mine = (asked = ask(text, event as InputEvent));
    if (!mine) return;
    const answer = await mine;
    if (asked !== mine) return;
    asked = undefined;
    if (field.isConnected) show(answer);
  });
}
