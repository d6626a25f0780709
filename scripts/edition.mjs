// node scripts/edition.mjs [NAME]: prepares one edition for the build, in src/edition/ (not committed).
// NAME is a folder in editions/. It defaults to the environment variable EDITION, or else to "orvane".
import { createHash } from 'node:crypto';
import fs from 'node:fs';
import { drawAssets } from './illustrations.mjs';

const name = process.argv[2] ?? process.env.EDITION ?? 'orvane';
const settingsFile = `editions/${name}/edition.json`;
if (!/^[\w-]+$/.test(name) || !fs.existsSync(settingsFile)) {
  const names = fs.readdirSync('editions').filter((entry) => fs.existsSync(`editions/${entry}/edition.json`));
  console.error(`There is no edition "${name}". Editions: ${names.join(', ')}.`);
  process.exit(1);
}
// A partner's second app can look like the first: `look` names the first one's folder.
const { look: lookName = name, ...settings } = JSON.parse(fs.readFileSync(settingsFile, 'utf8'));
const look = `editions/${lookName}`;

const sources = [
  settingsFile,
  `${look}/theme.css`,
  `${look}/logo.svg`,
  `${look}/icon.svg`,
  'src/index.html',
  'scripts/edition.mjs',
  'scripts/icons.json',
  'scripts/illustrations.mjs',
  'package-lock.json',
];
const hash = createHash('sha256');
for (const file of sources) hash.update(fs.readFileSync(file));
const stamp = hash.digest('hex');
const stampFile = 'src/edition/stamp';
if (!fs.existsSync(stampFile) || fs.readFileSync(stampFile, 'utf8') !== stamp) {
  // The other files are overwritten, never deleted: a running `npx ng serve` may read them at any time.
  for (const old of [stampFile, 'src/edition/assets']) fs.rmSync(old, { recursive: true, force: true });
  fs.mkdirSync('src/edition', { recursive: true });
  const { brand } = await drawAssets(look, 'src/edition/assets');
  const page = fs.readFileSync('src/index.html', 'utf8');
  fs.writeFileSync('src/edition/index.html', page.replace('{appName}', settings.appName).replace('{brand}', brand));
  fs.writeFileSync('src/edition/edition.json', JSON.stringify(settings));
  fs.copyFileSync(`${look}/theme.css`, 'src/edition/theme.css');
  fs.writeFileSync(stampFile, stamp);
}
