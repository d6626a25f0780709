import { DAY, localDay, localTime } from './dates.ts';
import type { Customer, State } from './state.ts';

/** The bank holidays of every year, as "MM-DD". */
const HOLIDAYS = ['01-01', '04-21', '05-01', '09-07', '10-12', '11-02', '11-15', '12-25'];

/** Services with working hours of their own. */
export type Desk = 'external-transfer' | 'payment';

/** Whether a day is a bank holiday. The app recognises weekends by itself. */
export const isHoliday = ({ holidays }: State, day: string) =>
  holidays.includes(day) || HOLIDAYS.includes(day.slice(5));

const dayAfter = (day: string) => new Date(Date.parse(day) + DAY).toISOString().slice(0, 10);

/** The day itself, or else the next one on which the banks work. */
export function businessDay(state: State, day: string): string {
  const isWeekend = [0, 6].includes(new Date(day).getUTCDay());
  return isWeekend || isHoliday(state, day) ? businessDay(state, dayAfter(day)) : day;
}

/** Whether money leaves at once, and the day on which it leaves otherwise. */
export function clearing(state: State, { partnerId }: Customer, desk: Desk): { isOpen: boolean; nextDay: string } {
  const { workingTime } = state.partners.find(({ id }) => id === partnerId)!;
  const [from, to] = ['starting', 'ending'].map((end) =>
    workingTime[`${desk}-${end}-time`].replace('\\', '').padStart(5, '0'),
  );
  const [today, time] = [localDay(state.now()), localTime(state.now())];
  return {
    isOpen: time >= from && time <= to && businessDay(state, today) === today,
    nextDay: businessDay(state, time < from ? today : dayAfter(today)),
  };
}
