import { DatePicker, type DateChoice } from './date-picker';
import type { ModalCtrl } from './modal-ctrl';

it.each([
  [{ date: '2026-03-10' }, '2026-03-10'],
  [{ date: '2026-03-10', max: '2026-02-28' }, '2026-02-28'],
  [{ date: '2026-03-10', min: '2026-03-12', max: '2026-04-30' }, '2026-03-12'],
])('given %j, returns %s if the customer picks no other day', async (choice, date) => {
  const untouched = { open: (_page: unknown, shown: DateChoice) => Promise.resolve(shown.date) };
  expect(await new DatePicker(untouched as unknown as ModalCtrl).show(choice)).toBe(date);
});
