import { existsSync } from 'node:fs';
import { delimiter, join } from 'node:path';

// The headless shell comes first: without the overhead of a window, the tests take half the processor time.
const names = ['chromium-headless-shell', 'chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable'];
const folders = (process.env['PATH'] ?? '').split(delimiter).filter(Boolean);

/** The Chromium on PATH. Without one it is undefined, and the test runner uses its own download. */
export const findBrowser = () => folders.flatMap((folder) => names.map((name) => join(folder, name))).find(existsSync);
