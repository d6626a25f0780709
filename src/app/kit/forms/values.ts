import { fieldsOf, textOf } from './fields';
import { unmasked } from './masks';
import { amountOf } from './rules';

/** The value that the page gets for a group. */
export async function valueOf(group: HTMLElement): Promise<unknown> {
  const value = (await readValue(group)) as string | undefined;
  if (value === undefined) return value;
  if (group.dataset.valueType === 'number') return Number(value);
  return group.dataset.valueType === 'string' ? String(value) : value;
}

async function readValue(group: HTMLElement): Promise<unknown> {
  const fields = fieldsOf(group);
  const text = textOf(group);
  const isUnmasked = group.classList.contains('data-unmasked');
  switch (group.dataset.type ?? group.getAttribute('valid')) {
    case 'checkbox':
      return fields.flatMap(({ value, checked }) => (value === 'true-false' ? checked : checked ? value : []));
    case 'radio':
      return fields.find(({ checked }) => checked)?.value;
    case 'currency-complete':
      return isUnmasked ? amountOf(text) : text;
    case 'date-full':
      if (!text || group.classList.contains('data-formatted')) return text.split('/').reverse().join('-');
      return (await import('./date-fields')).dateIn(group);
    case 'datepicker':
      return (await import('./date-fields')).dateIn(group);
    case 'full-name':
    case 'security-answer': // phone keyboards add a space after a suggested word
      return text.trim();
    case 'token':
      return text.toUpperCase();
    default:
      return isUnmasked && fields.length ? unmasked(fields[0]) : text;
  }
}
