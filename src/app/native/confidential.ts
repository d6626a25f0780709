import { registerPlugin } from '@capacitor/core';

/** The app's own service of the phone, native/confidential. */
export const confidential = registerPlugin<{
  copy(options: { text: string; seconds: number }): Promise<void>;
  /** On iPhones: another text as soon as a finger or a face is added or taken away. */
  biometry(): Promise<{ state: string }>;
}>('Confidential');
