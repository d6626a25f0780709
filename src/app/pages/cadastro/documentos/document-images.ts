import type { ApiFailure } from '@core/api-types';

/** The photos taken so far, each as the Base64 text of a JPEG; empty until taken. */
export type DocumentImages = Record<'front' | 'back' | 'selfie', string>;

/** What the photo pages pass on to each other. */
export interface PhotoParams {
  /** Whose photos they are. */
  userID: string;
  /** Returns to the account's set-up after the photos, instead of going on with the signup. */
  isLogin?: boolean;
}

/** Why the server refused a photo; undefined for a success or any other failure. */
export const refusalOf = (result: { status?: 'success' } | ApiFailure) =>
  result.status === 'error' && result.errorType === 'validation_error' ? result.errorMessage || undefined : undefined;
