import type { LecuponAuth, LecuponOrganization, LecuponPosition } from '@core/endpoints/customs';

/** A visit to the coupon club: the customer's login there, and their position at the start. */
export interface ClubVisit extends LecuponAuth {
  geolocation: LecuponPosition;
}

/** A visit in which the customer has chosen a store. */
export interface StoreVisit extends ClubVisit {
  organization: LecuponOrganization;
}

/** The confirmation key in the QR code displayed at a store's branch; undefined for any other code. */
export function confirmationKey(text: string): string | undefined {
  try {
    const { confirmation_key: key } = (JSON.parse(text) ?? {}) as { confirmation_key?: unknown };
    return typeof key === 'string' || typeof key === 'number' ? String(key) : undefined;
  } catch {
    return undefined;
  }
}
