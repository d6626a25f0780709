/** In milliseconds. */
export const DAY = 24 * 60 * 60_000;

const format = new Intl.DateTimeFormat('sv-SE', { timeZone: 'America/Sao_Paulo', dateStyle: 'short' });

/** "YYYY-MM-DD" of a moment, as a calendar in Brazil has it. */
export const localDay = (at: number) => format.format(at);

const clock = new Intl.DateTimeFormat('pt-BR', { timeZone: 'America/Sao_Paulo', timeStyle: 'short' });

/** "HH:MM" of a moment in Brazil. */
export const localTime = (at: number) => clock.format(at);

/** First and last day, both included. */
export interface Period {
  startDate: string;
  endDate: string;
}
export const isIn = ({ startDate, endDate }: Period, at: number) =>
  localDay(at) >= startDate && localDay(at) <= endDate;
/** The lists of schedules count up to the beginning of the last day. */
export const isScheduledIn = (period: Period, at: number) => localDay(at) < period.endDate && isIn(period, at);

/** Whole years from a birth date to a moment. */
export function ageOf(birthdate: string, at: number): number {
  const today = localDay(at);
  return Number(today.slice(0, 4)) - Number(birthdate.slice(0, 4)) - (today.slice(5) < birthdate.slice(5) ? 1 : 0);
}

/** "YYYY-MM-DD" of somebody whose birthday was on the first of this year. */
export const birthdateAt = (age: number, at: number) => `${Number(localDay(at).slice(0, 4)) - age}-01-01`;
