import { existsSync } from 'node:fs';
import { delimiter, join } from 'node:path';

// The first draws without a window's overhead: the tests take half the processor's time.
const names = ['chromium-headless-shell', 'chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable'];
const folders = (process.env['PATH'] ?? '').split(delimiter).filter(Boolean);

/** The Chromium on PATH; undefined where there is none, and the test tool takes its own download. */
export const findBrowser = () => folders.flatMap((folder) => names.map((name) => join(folder, name))).find(existsSync);
