const DAY = 24 * 60 * 60_000;
const format = new Intl.DateTimeFormat('sv-SE', { timeZone: 'America/Sao_Paulo', dateStyle: 'short' });

/** "YYYY-MM-DD" of a moment, as a calendar in Brazil has it. */
export const localDay = (at: number) => format.format(at);

/** The birth date of somebody who turned so many years old a month ago. */
export function birthdateAt(now: number, age: number) {
  const [year, month, day] = localDay(now - 30 * DAY).split('-');
  return `${Number(year) - age}-${month}-${Math.min(Number(day), 28)}`;
}
