import { formatDate } from '@kit/dates';

/** The day that the server wrote, whatever time follows it and wherever the phone is: "05/04/2023", or nothing. */
export const writtenDay = (date?: string | null) => formatDate('DMY', date?.slice(0, 10) ?? '');
