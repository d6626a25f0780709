import { uniqueId } from '../unique-id';

/** An input, a text area or an `ion-select`: all have the properties used here. */
export type Field = HTMLInputElement;

/** The groups outside disabled fieldsets. Those inside are neither validated nor gathered. */
export const groupsOf = (root: ParentNode) => [
  ...root.querySelectorAll<HTMLElement>('.field-group:not(fieldset:disabled *)'),
];
export const groupNamed = (root: ParentNode, name?: string) =>
  groupsOf(root).find((group) => group.dataset.name === name);
export const fieldsOf = (group: Element) => [...group.querySelectorAll<Field>('.field, ion-select')];

/** The text of a group's first field, or of its selected radio button. */
export function textOf(group: HTMLElement): string {
  const fields = fieldsOf(group);
  const field = group.dataset.type === 'radio' ? fields.find(({ checked }) => checked) : fields.at(0);
  return String(field?.value ?? '');
}

const CONTROL = ':is(.field:not([type=hidden]), .value, ion-select)';

/** Marks a group as invalid, with the reason beside it, or removes both. */
export function setInvalid(group: Element, invalid: boolean, message?: string) {
  group.classList.toggle('invalid', invalid);
  if (invalid) group.classList.remove('valid');
  group.querySelector('.fault')?.remove();
  const fault = Object.assign(document.createElement('small'), {
    className: 'fault',
    id: uniqueId('fault'),
    textContent: message,
  });
  // Above the field, where no keyboard covers it.
  if (message) [...group.children].find((part) => part.matches(`${CONTROL}, :has(${CONTROL})`))?.before(fault);
  for (const control of group.querySelectorAll(CONTROL)) {
    if (!control.matches('.value')) control.setAttribute('aria-invalid', String(invalid));
    if (message) control.setAttribute('aria-describedby', fault.id);
    else control.removeAttribute('aria-describedby');
  }
}

/** Scrolls to the first field with an error message, and focuses it. */
export function showFault(form: Element) {
  const group = form.querySelector('.fault')?.closest('.field-group');
  const control = group?.querySelector<HTMLElement>(CONTROL);
  // An `ion-select` takes the focus only on the button inside it.
  (control?.shadowRoot?.querySelector('button') ?? control)?.focus({ preventScroll: true });
  group?.scrollIntoView({ block: 'center' });
}

/** Updates the state of a group that has lost the focus or got a new value. */
export function updateState(group: HTMLElement) {
  const filled = textOf(group) !== '';
  group.classList.remove('focus');
  group.classList.toggle('not-empty', filled);
  if (!filled && !group.hasAttribute('required')) group.classList.remove('valid');
}

/** Writes a value as if it had been typed, so that masks, look-ups and pages see it. */
export function write(group: HTMLElement, value: string | number) {
  for (const field of fieldsOf(group)) {
    field.value = value as string; // numbers stay numbers: a select finds its option only by the identical value
    field.dispatchEvent(new Event('input', { bubbles: true }));
    field.dispatchEvent(new Event('change', { bubbles: true }));
  }
  updateState(group);
}
