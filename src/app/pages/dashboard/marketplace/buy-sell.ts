import type { BuySellFilter } from '@core/endpoints/transfers';
import { dayjs } from '@kit/dates';
import type { ShownPeriod } from '@kit/lists/period-filter';

/** The period and filter of a list of purchases or sales. */
export type BuySellPeriod = ShownPeriod & BuySellFilter;

export const FIRST_TAB = 'day';

/** The text for a purchase's status; undefined for statuses that a newer server may add. */
export const statusWord = (status: string): string | undefined =>
  ({
    'waiting-approve': 'Aguardando Aprovação',
    'paid-by-account': 'Pago pela Conta/App',
    approved: 'Aprovado',
    refused: 'Recusado',
  })[status];

/** The text for the period that a list shows. */
export function periodLabel({ filterCustom, startDate, endDate }: ShownPeriod): string {
  const days = [...new Set([startDate, endDate])];
  if (days.length === 1 && (!filterCustom || dayjs().isSame(endDate, 'day'))) return 'Hoje';
  if (filterCustom) return days.map((day) => dayjs(day).format('DD/MM/YYYY')).join(' - ');
  return dayjs(endDate).diff(startDate, 'day') > 7 ? 'Último mês' : 'Últimos 7 dias';
}
