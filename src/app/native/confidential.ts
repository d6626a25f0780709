import { registerPlugin } from '@capacitor/core';

/** The app's own plugin for phones, from native/confidential. */
export const confidential = registerPlugin<{
  copy(options: { text: string; seconds: number }): Promise<void>;
  /** On iPhones: a text that changes whenever a finger or a face is added or removed. */
  biometry(): Promise<{ state: string }>;
}>('Confidential');
