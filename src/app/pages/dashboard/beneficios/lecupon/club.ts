import type { LecuponAuth, LecuponOrganization, LecuponPosition } from '@core/endpoints/customs';

/** A visit to the coupon club: where the customer was when it began, and what the club knows them by. */
export interface ClubVisit extends LecuponAuth {
  geolocation: LecuponPosition;
}

/** A visit that has come to one store. */
export interface StoreVisit extends ClubVisit {
  organization: LecuponOrganization;
}

/** The key in the code that hangs in a store's branch; none in whatever else was scanned. */
export function confirmationKey(text: string): string | undefined {
  try {
    const { confirmation_key: key } = (JSON.parse(text) ?? {}) as { confirmation_key?: unknown };
    return typeof key === 'string' || typeof key === 'number' ? String(key) : undefined;
  } catch {
    return undefined;
  }
}
