import type { CapacitorConfig } from '@capacitor/cli';
import { existsSync, readFileSync } from 'node:fs';

const readJson = (file: string) => JSON.parse(readFileSync(file, 'utf8')) as unknown;
// Of the edition that was built last, like the files in www/.
const settings = readJson('src/edition/edition.json') as { appId: string; appName: string };
const { dependencies } = readJson('package.json') as { dependencies: object };

const config: CapacitorConfig = {
  appId: settings.appId,
  appName: settings.appName,
  webDir: 'www',
  // Debug builds would log what the phone's services are given, secrets too.
  loggingBehavior: 'none',
  // It stays until the first page stands.
  plugins: { SplashScreen: { launchAutoHide: false } },
};
// With another partner's code an app would send its customers' passwords to the wrong server.
const projects = ['android/app/build.gradle', 'ios/App/App.xcodeproj/project.pbxproj'].filter((file) =>
  existsSync(file),
);
if (!projects.every((file) => new RegExp(`[ "]${settings.appId}[";]`).test(readFileSync(file, 'utf8')))) {
  throw new Error(`android/ or ios/ is not ${settings.appName}'s: "npm run native -- EDITION" writes both anew.`);
}
// A store asks what the phone's contacts are read for, and nothing reads them yet: see editions/native.yaml.
const plugins = Object.keys(dependencies).filter((name) => name !== '@capgo/capacitor-contacts');
config.ios = { includePlugins: plugins };
// Asked for a token, the push plugin ends an app that lacks Firebase's settings.
const hasFirebase = existsSync('android/app/google-services.json');
config.android = {
  includePlugins: hasFirebase ? plugins : plugins.filter((name) => name !== '@capacitor/push-notifications'),
  // Older ones know no popovers: notices lie behind the page. Up to 109 nobody gets past the login page.
  minWebViewVersion: 114,
};
// What phones with an older one show instead. An iPhone would show it also for a load that was only broken off.
if (!process.argv.includes('ios')) config.server = { errorPath: 'assets/update.html' };
export default config;
