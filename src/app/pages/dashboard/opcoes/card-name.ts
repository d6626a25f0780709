import { edition } from '@core/edition';
import type { UserInfo } from '@core/user-info';

/**
 * How the customer's name is printed on a card: the first and the last word whole, initials between them. Empty for what
 * does not fit.
 */
export function cardName(
  user: Pick<UserInfo, 'fullname' | 'socialname'> | null,
  business = edition.envAppCnpj,
): string {
  const name = (business ? user?.socialname : user?.fullname) ?? '';
  const [first, ...others] = name.trim().split(' ');
  const last = others.pop();
  const printed = [first, ...others.map((word) => word.charAt(0).toUpperCase()), last].join(' ');
  return last && printed.length >= 3 && printed.length <= 20 ? printed : '';
}
