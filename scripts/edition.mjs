// node scripts/edition.mjs [NAME]: puts one edition in place for the build, in src/edition/ (not committed).
// NAME, else the variable EDITION, else "orvane", is a folder of editions/.
import { createHash } from 'node:crypto';
import fs from 'node:fs';
import { drawAssets } from './illustrations.mjs';

const name = process.argv[2] ?? process.env.EDITION ?? 'orvane';
const folder = `editions/${name}`;
if (!/^[\w-]+$/.test(name) || !fs.existsSync(`${folder}/edition.json`)) {
  const names = fs.readdirSync('editions').filter((entry) => fs.existsSync(`editions/${entry}/edition.json`));
  console.error(`There is no edition "${name}". Editions: ${names.join(', ')}.`);
  process.exit(1);
}

const sources = [
  `${folder}/edition.json`,
  `${folder}/theme.css`,
  `${folder}/logo.svg`,
  'scripts/icons.json',
  'scripts/illustrations.mjs',
  'package-lock.json',
];
const hash = createHash('sha256');
for (const file of sources) hash.update(fs.readFileSync(file));
const stamp = hash.digest('hex');
const stampFile = 'src/edition/stamp';
if (!fs.existsSync(stampFile) || fs.readFileSync(stampFile, 'utf8') !== stamp) {
  fs.rmSync('src/edition', { recursive: true, force: true });
  fs.mkdirSync('src/edition', { recursive: true });
  await drawAssets(`${folder}/theme.css`, 'src/edition/assets');
  for (const file of ['edition.json', 'theme.css']) fs.copyFileSync(`${folder}/${file}`, `src/edition/${file}`);
  fs.writeFileSync(stampFile, stamp);
}
