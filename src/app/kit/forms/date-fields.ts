import type { Dayjs, ManipulateType } from 'dayjs';
import type { DatePicker } from '@native/date-picker';
import { dayjs } from '../dates';
import { type Field, fieldsOf, groupsOf, updateState, textOf } from './fields';

const TYPED = 'DD/MM/YYYY';
const picked = new WeakMap<Element, Dayjs>();

/** Lets the customer choose a date in the phone's dialog, within the limits of the group. */
export async function pickDate(group: HTMLElement, field: Field, datePicker: DatePicker) {
  const { minDate, maxDate } = group.dataset;
  const date = (picked.get(group) ?? dayjs()).format('YYYY-MM-DD');
  const answer = await datePicker.show({ date, min: dayOf(minDate), max: dayOf(maxDate) }).catch(() => null);
  if (answer) selectDate(group, field, dayjs(answer));
  else field.blur();
}

/** Writes a date into its group, and keeps the start and the end of a period in order. */
export function selectDate(group: HTMLElement, field: Field, date: Dayjs) {
  showDate(group, field, date);
  // Removes the message about the previous date, as typing does.
  field.dispatchEvent(new Event('input', { bubbles: true }));

  const [range, side] = group.dataset.range?.split(',') ?? [];
  const isStart = side === 'start';
  const partner =
    range &&
    groupsOf(group.closest('.form')!).find(({ dataset }) => dataset.range === `${range},${isStart ? 'end' : 'start'}`);
  if (!partner) return;
  const bound = isStart ? 'min-date' : 'max-date';
  if ([bound, 'true'].includes(partner.dataset.datepickerLockLimits ?? '')) return;
  partner.setAttribute(`data-${bound}`, date.format('YYYY/MM/DD'));
  const other = picked.get(partner);
  if (other && (isStart ? other.isBefore(date, 'day') : other.isAfter(date, 'day'))) {
    showDate(partner, fieldsOf(partner)[0], date);
  }
}

/** The date that a group shows. It is invalid when the text is not a date. */
export function dateIn(group: HTMLElement): Dayjs {
  const text = textOf(group);
  const date = picked.get(group);
  return date && text === textFor(group, date) ? date : dayjs(text, TYPED, true);
}

/** The error message for a typed date. The phone's dialog offers only valid dates. */
export function dateFault(group: HTMLElement): string | undefined {
  if (!textOf(group)) return undefined;
  const date = dateIn(group);
  if (!date.isValid()) return 'O formato de data informado é inválido.';
  const [min, max] = [group.dataset.minDate, group.dataset.maxDate].map((bound) => bound && dayOf(bound));
  if (min && date.isBefore(min, 'day')) return `A data mínima aceita é ${dayjs(min).format(TYPED)}`;
  if (max && date.isAfter(max, 'day')) return `A data máxima aceita é ${dayjs(max).format(TYPED)}`;
  return undefined;
}

/** Writes a date into its group, without limiting the other end of a period. */
export function showDate(group: HTMLElement, field: Field, date: Dayjs) {
  picked.set(group, date);
  field.value = textFor(group, date);
  updateState(group);
}

/** Fields for typing, as in browsers, always use the format that can be parsed again. */
const textFor = (group: HTMLElement, date: Dayjs) =>
  date.format((fieldsOf(group)[0].readOnly && group.dataset.dateFormat) || TYPED);

/** Parses a limit: "today", "+ 180 days" or a date. Anything else is no limit. */
function dayOf(text = ''): string | undefined {
  const [, count, unit] = /^\+ (\d+) (\w+)$/.exec(text) ?? [];
  const date = text === 'today' ? dayjs() : count ? dayjs().add(Number(count), unit as ManipulateType) : dayjs(text);
  return date.isValid() ? date.format('YYYY-MM-DD') : undefined;
}
