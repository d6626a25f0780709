import { readFileSync } from 'node:fs';
import type { CapacitorConfig } from '@capacitor/cli';

// Of the edition that was built last, like the files in www/.
const settings = JSON.parse(readFileSync('src/edition/edition.json', 'utf8')) as { appId: string; appName: string };
const config: CapacitorConfig = {
  appId: settings.appId,
  appName: settings.appName,
  webDir: 'www',
  // Debug builds would log what the phone's services are given, secrets too.
  loggingBehavior: 'none',
  // It stays until the first page stands.
  plugins: { SplashScreen: { launchAutoHide: false } },
};
export default config;
