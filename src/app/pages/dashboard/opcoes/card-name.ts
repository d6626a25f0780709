import { edition } from '@core/edition';
import type { UserInfo } from '@core/user-info';

/**
 * The name to print on a card: its first and last words in full, initials in between. Empty if there is only one word,
 * or if the result exceeds 20 characters.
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
