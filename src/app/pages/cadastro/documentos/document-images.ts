import type { ApiFailure } from '@core/api-types';

/** What the customer has photographed on the way, each as the Base64 text of a JPEG; empty until then. */
export type DocumentImages = Record<'front' | 'back' | 'selfie', string>;

/** How the pages of the photos hand over to each other. */
export interface PhotoParams {
  /** Whose photos they are. */
  userID: string;
  /** The customer was asked for them after signing in, and returns to the account's set-up. */
  isLogin?: boolean;
}

/** What the server has against a photo; nothing when the photo is not the matter. */
export const refusalOf = (result: { status?: 'success' } | ApiFailure) =>
  result.status === 'error' && result.errorType === 'validation_error' ? result.errorMessage || undefined : undefined;
