import { formatDate } from '@kit/dates';

/** The date part of a server timestamp, not converted to the phone's time zone: "05/04/2023", or empty. */
export const writtenDay = (date?: string | null) => formatDate('DMY', date?.slice(0, 10) ?? '');
