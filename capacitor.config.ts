import { readFileSync } from 'node:fs';
import type { CapacitorConfig } from '@capacitor/cli';

const { appId, appName } = JSON.parse(
  readFileSync(`editions/${process.env['EDITION'] ?? 'orvane'}/edition.json`, 'utf8'),
);
const config: CapacitorConfig = { appId, appName, webDir: 'dist/app/browser', loggingBehavior: 'none' };
export default config;
