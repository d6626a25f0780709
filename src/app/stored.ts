import type { AuthSecretEntry } from './core/api-types';
import type { InvitedUser } from './core/endpoints/userdata';
import type { UserInfo } from './core/user-info';
import type { UnsettledAttempt } from './kit/once';
import type { Documents } from './kit/session/saved-login';
import type { SignupDraft } from './kit/session/signup-draft';

/** The keys of a session. Their values stay in memory, because a phone includes its store in backups. */
export const OF_SESSION = [
  'general:data:session_token',
  'general:data:user_info',
  'general:data:subuser_login',
  'general:data:user_permissions',
  'general:status:is_logged',
] as const satisfies (keyof Stored)[];
export type OfSession = (typeof OF_SESSION)[number];

/** Everything that is kept outside the phone's secure store, by key. */
export interface Stored {
  // Session data, deleted when the session ends
  'general:data:session_token': string;
  'general:data:user_info': UserInfo;
  'general:data:subuser_login': InvitedUser;
  'general:data:user_permissions': unknown;
  'general:status:is_logged': boolean;

  // Data of the phone
  'general:data:auth_secret': AuthSecretEntry[] | string;
  /**
   * The attempts at each operation with an unknown outcome, by the hash of its name; the latest comes last. Earlier
   * versions stored only the times, or a single time.
   */
  'general:data:unsettled_operations': Record<string, (UnsettledAttempt | number)[] | number>;
  'general:data:user_login': string | Partial<Documents>;
  'general:status:password_is_blocked': boolean;
  'general:status:touch_id_enabled': boolean;
  'signup:data:user': SignupDraft;
  'signup:status:ongoing': boolean;
  onSignup: boolean;

  // What the customer has seen or answered
  'general:banner': { id: string; clickedOk?: boolean; doNotShowAgain: boolean };
  'general:banner:marketplace': { doNotShowAgain: boolean };
  'general:hasClicked': boolean;
  'general:termOfUse:lastCheck': string;
  'intro:status:hide': boolean;
  'emitir_boleto_intro:status:hide': boolean;
  '#Dashboard__CashbackCompras_PagarComParceiroPage--do_not_show_again': boolean;
  [tip: `oto:status:${string}`]: boolean;
  [intro: `${string}:intro:${string}`]: boolean;
  [offer: `touchid:${string}`]: boolean;
}
