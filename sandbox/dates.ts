/** In milliseconds. */
export const DAY = 24 * 60 * 60_000;

const format = new Intl.DateTimeFormat('sv-SE', { timeZone: 'America/Sao_Paulo', dateStyle: 'short' });

/** The date of a moment in Brazil, as "YYYY-MM-DD". */
export const localDay = (at: number) => format.format(at);

const clock = new Intl.DateTimeFormat('pt-BR', { timeZone: 'America/Sao_Paulo', timeStyle: 'short' });

/** The time of a moment in Brazil, as "HH:MM". */
export const localTime = (at: number) => clock.format(at);

/** First and last day, both included. */
export interface Period {
  startDate: string;
  endDate: string;
}
export const isIn = ({ startDate, endDate }: Period, at: number) =>
  localDay(at) >= startDate && localDay(at) <= endDate;
/** Lists of schedules leave out the last day of the period. */
export const isScheduledIn = (period: Period, at: number) => localDay(at) < period.endDate && isIn(period, at);

/** Whole years from a birth date to a moment. */
export function ageOf(birthdate: string, at: number): number {
  const today = localDay(at);
  return Number(today.slice(0, 4)) - Number(birthdate.slice(0, 4)) - (today.slice(5) < birthdate.slice(5) ? 1 : 0);
}

/** The birth date, as "YYYY-MM-DD", of somebody who reached this age on 1 January of this year. */
export const birthdateAt = (age: number, at: number) => `${Number(localDay(at).slice(0, 4)) - age}-01-01`;
