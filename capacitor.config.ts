import type { CapacitorConfig } from '@capacitor/cli';
import { existsSync, readFileSync } from 'node:fs';

const readJson = (file: string) => JSON.parse(readFileSync(file, 'utf8')) as unknown;
// The settings of the edition that was built last, like the files in www/.
const settings = readJson('src/edition/edition.json') as { appId: string; appName: string };
const { dependencies } = readJson('package.json') as { dependencies: object };

const config: CapacitorConfig = {
  appId: settings.appId,
  appName: settings.appName,
  webDir: 'www',
  // Debug builds would log everything that is passed to plugins, including secrets.
  loggingBehavior: 'none',
  // The splash screen stays until the first page is ready.
  plugins: { SplashScreen: { launchAutoHide: false } },
};
// An app built with another partner's code would send its customers' passwords to the wrong server.
const projects = ['android/app/build.gradle', 'ios/App/App.xcodeproj/project.pbxproj'].filter((file) =>
  existsSync(file),
);
if (!projects.every((file) => new RegExp(`[ "]${settings.appId}[";]`).test(readFileSync(file, 'utf8')))) {
  throw new Error(`android/ or ios/ is not ${settings.appName}'s: "npm run native -- EDITION" writes both anew.`);
}
// Leaves out the contacts plugin: app stores ask for its purpose, and no button uses it yet. See
// editions/native.yaml.
const plugins = Object.keys(dependencies).filter((name) => name !== '@capgo/capacitor-contacts');
config.ios = { includePlugins: plugins };
// Without Firebase's settings, the push plugin crashes the app when it is asked for a token.
const hasFirebase = existsSync('android/app/google-services.json');
config.android = {
  includePlugins: hasFirebase ? plugins : plugins.filter((name) => name !== '@capacitor/push-notifications'),
  // Older versions have no popovers: toasts are hidden behind the page. Up to 109, nobody gets past the login page.
  minWebViewVersion: 114,
};
const isIos = process.argv.includes('ios');
if (!isIos && !process.argv.includes('android') && ['copy', 'sync', 'update'].includes(process.argv[2])) {
  throw new Error(`Name the platform, as in "npx cap ${process.argv[2]} android": some settings differ.`);
}
// The page for phones with an older WebView. An iPhone would also show it after a load that was only interrupted.
if (!isIos) config.server = { errorPath: 'assets/update.html' };
export default config;
