// Creates the app's icons and pictures, assets/icons.json and assets/imgs, in the colours of one edition.
// Icons are copied from the icon package, as listed in icons.json. Pictures combine the package's duotone icons with
// hills and a sun. Those with a file extension are coloured and rendered to that format. The others are saved among the
// icons, with their colours as custom properties.
import { mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import sharp from 'sharp';

const brand = 'var(--brand)';
const light = 'var(--brand-light)';
const mid = 'var(--brand-mid)';
const paper = '#f8f6f1';

const svg = (box, content, attributes = '') =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="${box}"${attributes}>${content}</svg>`;
const circle = (x, y, r, fill, opacity = 1) =>
  `<circle cx="${x}" cy="${y}" r="${r}" fill="${fill}" opacity="${opacity}"/>`;
const path = (d, fill, opacity = 1) => `<path d="${d}" fill="${fill}" opacity="${opacity}"/>`;

/** The drawing of a package icon, without its `svg` element. The end of the name gives the weight. */
function glyph(name) {
  const weight = /-(bold|fill|duotone)$/.exec(name)?.[1] ?? 'regular';
  const file = new URL(import.meta.resolve(`@phosphor-icons/core/${weight}/${name}.svg`));
  return readFileSync(file, 'utf8').replace(/<\/?svg[^>]*>/g, '');
}

const place = (name, x, y, size, fill) =>
  `<g transform="translate(${x - size / 2} ${y - size / 2}) scale(${size / 256})" fill="${fill}">${glyph(name)}</g>`;

/** A large icon, the subject, in front of a round view of hills and a sun, with up to two small ones beside it. */
function scene(subject, left, right) {
  const [x, y, r] = [160, 114, 100];
  const rim = (height, side) => `${x + side * Math.sqrt(r * r - (height - y) ** 2)} ${height}`;
  const hill = (from, to, bend, fill) =>
    path(`M${rim(from, -1)}C110 ${from - bend} 190 ${to + bend} ${rim(to, 1)}A${r} ${r} 0 0 1 ${rim(from, -1)}z`, fill);
  const plate = (name, cx, cy, size) =>
    `<rect x="${cx - size / 2}" y="${cy - size / 2}" width="${size}" height="${size}" rx="${size * 0.28}" fill="#fff"/>` +
    place(`${name}-duotone`, cx, cy, size * 0.68, brand);
  return svg(
    '0 0 320 240',
    circle(x, y, r, '#fff') +
      circle(x, y, r, light, 0.35) +
      circle(212, 72, 27, light) +
      hill(128, 104, 34, mid) +
      hill(150, 146, 26, brand) +
      plate(subject, 160, 136, 116) +
      (left ? plate(left, 62, 92, 52) : '') +
      (right ? plate(right, 262, 170, 52) : ''),
    ' class="scene"',
  );
}

/** A page's full-screen background: hills at the bottom, with a sun behind them. `deep` suits light text. */
function landscape(horizon, sun, deep = false) {
  const hill = (top, lift, fall, fill, opacity) => {
    const d = `M0 ${top}C70 ${top - lift} 150 ${top - lift} 230 ${top}S360 ${top + fall} 430 ${top - fall / 2}V932H0z`;
    return path(d, paper) + path(d, fill, opacity);
  };
  return svg(
    '0 0 430 932',
    path('M0 0h430v932H0z', paper) +
      circle(sun, horizon - 20, 78, light, deep ? 1 : 0.4) +
      hill(horizon + 24, 50, 30, mid, deep ? 0.5 : 0.14) +
      hill(horizon + 84, 14, 44, mid, deep ? 1 : 0.26) +
      hill(horizon + 132, 46, 26, deep ? brand : light, deep ? 1 : 0.3),
  );
}

// Each picture's subject and small icons.
const scenes = {
  'general/empty-list': 'tray',
  'general/people/announcement': 'megaphone seal-percent hand-coins',
  'general/people/loading': 'hourglass-medium clock envelope-simple',
  'general/people/shop': 'storefront shopping-bag hand-coins',
  'general/success': 'check-circle',
  'pages/cadastro/05-conclusao-inicial/illustration.png': 'user-check envelope-simple-open hand-waving',
  'pages/cadastro/06-enviar-documentos-intro/tip-5-image.png': 'identification-card camera sun',
  'pages/cadastro/07-enviar-selfie-intro/illustration.png': 'user-focus sun camera',
  'pages/cadastro/08-conclusao-envio/illustration@2x.png': 'identification-card seal-check shield-check',
  'pages/cadastro/10-conclusao-final/illustration.png': 'confetti wallet seal-check',
  'pages/dashboard/beneficios/seguros/landing-page': 'umbrella heart shield-check',
  'pages/dashboard/beneficios/seguros/success': 'umbrella check-circle envelope-simple',
  'pages/dashboard/common/trofeu.png': 'trophy sparkle confetti',
  'pages/dashboard/corvento/archive-box': 'archive check-circle hand-coins',
  'pages/dashboard/marketplace/no-marketplace': 'storefront magnifying-glass',
  'pages/dashboard/opcoes/alterar-pergunta/cellphone': 'device-mobile chat-circle-dots password',
  'pages/dashboard/opcoes/alterar-pergunta/letter': 'envelope-simple-open at password',
  'pages/dashboard/opcoes/alterar-pergunta/selfie': 'user-focus identification-card camera',
  'pages/dashboard/opcoes/alterar-pergunta/success': 'check-circle clock envelope-simple',
  'pages/dashboard/opcoes/central-privacidade/request-successful': 'shield-check file-text envelope-simple',
  'pages/dashboard/opcoes/marketplace/header-marketplace.jpg': 'storefront seal-percent map-pin',
  'pages/dashboard/opcoes/marketplace/marketplace': 'storefront map-pin seal-percent',
  'pages/dashboard/opcoes/meus-limites/success': 'gauge check-circle envelope-simple',
  'pages/dashboard/pix/illustration-crypto-mobile.png': 'device-mobile key pix-logo',
  'pages/dashboard/pix/illustration-running.png': 'person-simple-run key bank',
  'pages/dashboard/pix/pix-main-mobile': 'pix-logo qr-code device-mobile',
  'pages/dashboard/pix/success': 'check-circle sparkle',
  'pages/dashboard/servicos/bloqueio-de-cartao/success-illustration--blocked.png':
    'credit-card lock-simple check-circle',
  'pages/dashboard/servicos/bloqueio-de-cartao/success-illustration--unblocked.png':
    'credit-card lock-simple-open check-circle',
  'pages/dashboard/servicos/cancelar-conta/success-illustration.png': 'hand-waving envelope-simple clock',
  'pages/dashboard/servicos/doacoes/doe.png': 'hand-heart heart plant',
  'pages/dashboard/servicos/indicar-amigos/success-illustration.png': 'users-three gift share-network',
  'pages/dashboard/servicos/solicitar-cartao/success-illustration.png': 'credit-card check-circle package',
  'pages/dashboard/servicos/token/already-active-illustration.png': 'device-mobile shield-check check-circle',
  'pages/dashboard/servicos/token/success-illustration.png': 'shield-check device-mobile check-circle',
  'pages/login/09-documentations-approval/approved/sucesso': 'seal-check identification-card confetti',
  'pages/login/09-documentations-approval/in-process/processo': 'hourglass-medium identification-card magnifying-glass',
  'pages/login/09-documentations-approval/refused/falha': 'seal-warning identification-card camera',
};

const support = (weight, mark) =>
  svg('0 0 256 256', glyph(`chat-circle${weight}`) + place('question-mark-bold', 128, 126, 116, mark));
/** Draws all assets of an edition from the theme, logo and icon in its folder. Returns the theme's properties. */
export async function drawAssets(folder, assets) {
  const own = (file) => readFileSync(join(folder, file), 'utf8');
  const properties = Object.fromEntries(
    Array.from(own('theme.css').matchAll(/--([\w-]+):\s*([^;]+)/g), ([, name, value]) => [name, value]),
  );
  const others = {
    'pages/dashboard/header-user-picture.jpg': svg(
      '0 0 160 160',
      path('M0 0h160v160H0z', '#fff') +
        path('M0 0h160v160H0z', light, 0.35) +
        place('user-duotone', 80, 84, 104, brand),
    ),
    'pages/dashboard/tabs/atendimento': support('', 'currentColor'),
    'pages/dashboard/tabs/atendimento-active': support('-fill', '#fff'),
    'pages/intro/background-image-2.png': landscape(500, 300, true),
    'pages/login/02-touchid-erro/background.png': landscape(640, 320),
    'pages/login/02-touchid-intro/background.png': landscape(640, 320),
    'pages/login/02-touchid-sucesso/background.png': landscape(600, 215),
    'pages/login/03-sucesso/background.png': landscape(600, 215),
    'pages/login/bg1.png': landscape(640, 320),
    'pages/login/bg2.png': landscape(700, 110),
    'pages/logo.png': own('logo.svg'),
    'app/icon.svg': own('icon.svg'),
  };

  const icons = {};
  async function save(name, drawing) {
    const rendered = /\.(png|jpg|svg)$/.exec(name)?.[1];
    if (!rendered) return void (icons[name] = drawing);
    const file = join(assets, `imgs/${name}`);
    mkdirSync(dirname(file), { recursive: true });
    const painted = drawing.replace(/var\(--([\w-]+)\)/g, (_, property) => properties[property]);
    if (rendered === 'svg') return writeFileSync(file, painted);
    const image = sharp(Buffer.from(painted), { density: 144 });
    await (
      rendered === 'png' ? image.png({ palette: true }) : image.flatten({ background: paper }).jpeg({ quality: 88 })
    ).toFile(file);
  }

  const glyphs = JSON.parse(readFileSync(new URL('icons.json', import.meta.url), 'utf8'));
  for (const [name, icon] of Object.entries(glyphs)) await save(name, svg('0 0 256 256', glyph(icon)));
  for (const [name, subjects] of Object.entries(scenes)) await save(name, scene(...subjects.split(' ')));
  for (const [name, drawing] of Object.entries(others)) await save(name, drawing);
  writeFileSync(join(assets, 'icons.json'), JSON.stringify(icons));
  return properties;
}
