import { globSync, readFileSync, writeFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import { gzipSync } from 'node:zlib';
import { BRANCH_CODE } from './areas/customs/coupon-club.ts';
import { NEWCOMERS } from './areas/signup.ts';
import { PIN } from './areas/cards/seeding.ts';
import { KEYS_ELSEWHERE } from './areas/pix/seeding.ts';
import { createSandbox } from './sandbox.ts';
import { COMMON, SEEDS } from './seeds.ts';

const built = JSON.parse(readFileSync(new URL('../src/edition/edition.json', import.meta.url), 'utf8')) as {
  partnerID: string;
};
const sandbox = createSandbox();
const partner = sandbox.state.partners.find(({ id }) => id === built.partnerID);
if (!partner) throw new Error('This edition has no partner in sandbox/partners.ts.');
const { edition, name } = partner;
const rows = SEEDS[edition].flatMap(({ company, ...holder }) =>
  [holder, ...(company?.invited ?? [])].map(({ cpf, use, ...user }) => [company?.cnpj ?? '', cpf, user.name, use]),
);

// Each file that compresses well gets a compressed copy beside it, which browsers receive.
const www = fileURLToPath(new URL('../www', import.meta.url));
for (const file of globSync(`${www}/**/*.{html,css,js,json,svg,wasm}`))
  writeFileSync(`${file}.gz`, gzipSync(readFileSync(file)));

const { url } = await sandbox.listen({ port: Number(process.env.PORT || 4300) });
const { password, birthdate, mothersname, securityAnswer } = COMMON;
// Browsers offer the fingerprint only at a host name, not at an IP address.
console.log(`
${name}: ${url.replace('127.0.0.1', 'localhost')}

Sign in with one of these; the password is always ${password}.
${rows.map(([cnpj, cpf, who, use]) => `  ${cnpj && `${cnpj}  `}${cpf}  ${who.padEnd(22)} ${use}`).join('\n')}

Born on ${birthdate.split('-').reverse().join('/')}, mother ${mothersname}, security answer "${securityAnswer}", e-mail as in ana@example.com.
To open an account:
${NEWCOMERS.map(([text, use]) => `  ${text.padEnd(14)}  ${use}`).join('\n')}

Pix keys of other banks:
${KEYS_ELSEWHERE.map(({ key, use }) => `  ${key.padEnd(23)} ${use}`).join('\n')}

Pix codes to paste:
${sandbox.state.sampleCodes.map(({ use, text }) => `  ${use}:\n${text}`).join('\n')}

Bills to pay by their lines:
${sandbox.state.bills.map(({ use, digitableLine }) => `  ${digitableLine.padEnd(48)}  ${use}`).join('\n')}

Payment codes of other customers, to show to the camera:
${sandbox.state.paymentCodes
  .filter(({ receiver }) => receiver.arrangementId === partner.arrangementId)
  .map(({ use, hash }) => `  ${hash}  ${use}`)
  .join('\n')}

Cards by their last digits; the PIN of those in use is ${PIN}:
${sandbox.state.customers
  .filter(({ partnerId }) => partnerId === partner.id)
  .flatMap(({ fullname, cards }) =>
    cards.map(({ lastFourDigits, status }) => `  ${lastFourDigits}  ${fullname}, ${status}`),
  )
  .join('\n')}

The code at the till of a coupon club's store, to show to the camera: ${BRANCH_CODE}

${partner.menu.length ? '' : 'Not every home menu leads to shops, sales and virtual cards. One that does: EDITION=pellanor npm start\n'}
E-mails and text messages, with their codes, appear here.
`);
