/** An input, a text area or a select of the framework: all have what is used here. */
export type Field = HTMLInputElement;

export const groupsOf = (root: ParentNode) => [...root.querySelectorAll<HTMLElement>('.field-group')];
export const groupNamed = (root: ParentNode, name?: string) =>
  groupsOf(root).find((group) => group.dataset.name === name);
export const fieldsOf = (group: Element) => [...group.querySelectorAll<Field>('.field, ion-select')];

/** The text of a group's first field; of several options, the ticked one. */
export function textOf(group: HTMLElement): string {
  const fields = fieldsOf(group);
  const field = group.dataset.type === 'radio' ? fields.find(({ checked }) => checked) : fields.at(0);
  return String(field?.value ?? '');
}

export function setInvalid(group: Element, invalid: boolean) {
  group.classList.toggle('invalid', invalid);
  if (invalid) group.classList.remove('valid');
  for (const field of fieldsOf(group)) field.setAttribute('aria-invalid', String(invalid));
}

/** Brings the states of a group up to date that was left, or got a new value. */
export function settle(group: HTMLElement) {
  const filled = textOf(group) !== '';
  group.classList.remove('focus');
  group.classList.toggle('not-empty', filled);
  if (!filled && !group.hasAttribute('required')) group.classList.remove('valid');
  setInvalid(group, false);
}

/** Writes a value as if it had been typed, so that masks and pages see it; it starts no look-up. */
export function write(group: HTMLElement, value: string | number) {
  for (const field of fieldsOf(group)) {
    field.value = value as string; // a select finds its option only by the very value
    field.dispatchEvent(new Event('input', { bubbles: true }));
  }
  settle(group);
}
