// npm run speed: measures how lists of 5,000 rows open and scroll on a slow phone. Needs npm run build first.
/* global PerformanceObserver, document, localStorage, performance, requestAnimationFrame, window */
import { randomUUID } from 'node:crypto';
import { chromium } from '@playwright/test';
import config from '../playwright.config.ts';
import { holdSoftToken, signIn } from '../e2e/sign-in.ts';
import { createSandbox } from '../sandbox/sandbox.ts';

const ROWS = 5000;
const SLOWER = 6;
const DAY = 24 * 60 * 60_000;

const sandbox = createSandbox({ log: () => undefined });
const ana = sandbox.who('Ana');
const { customer } = ana;
const now = sandbox.state.now();
for (let index = 0; index < ROWS; index++) {
  const at = now - 6 * DAY + (index * 6 * DAY) / ROWS;
  const amount = (index % 3 ? 1 : -1) * (100 + index);
  const names = ['Mercado Boa Safra Ltda', 'Maria Aparecida de Oliveira Vasconcelos Neto', 'Carla Moreira Dias'];
  const kind = index % 2 ? 'pix-transfer' : 'internal-transfer';
  const [id, transferId, correspondentName] = [randomUUID(), randomUUID(), names[index % names.length]];
  const row = { id, transferId, customer, purse: 'account', kind, isFee: false, amount, balance: 0, at };
  sandbox.state.movements.push({ ...row, correspondentName });
  const [from, to] = amount < 0 ? [customer, sandbox.who('Carla').customer] : [sandbox.who('Carla').customer, customer];
  sandbox.state.pixTransfers.push({ id: transferId, at, amount: Math.abs(amount), from, to, description: '' });
}
const { url, close } = await sandbox.listen();
const { launchOptions, ...phone } = config.use;
const browser = await chromium.launch(launchOptions);

/** Opens a list with the button that `steps` returns, then scrolls down, up and down again. */
async function measure(name, path, steps) {
  const page = await browser.newPage({ ...phone, baseURL: url });
  await page.addInitScript(() => localStorage.setItem('CapacitorStorage.intro:status:hide', 'true'));
  await holdSoftToken(page, ana);
  await signIn(page, ana);
  const tools = await page.context().newCDPSession(page);
  const last = await steps(page);
  await page.waitForTimeout(1500);
  await tools.send('Emulation.setCPUThrottlingRate', { rate: SLOWER });

  const first = page.evaluate(
    (path) =>
      new Promise((resolve) => {
        const look = () => {
          const row = document.querySelector('ion-nav > :last-child record-list .list:not(.skeleton) b');
          if (!row) return requestAnimationFrame(look);
          const answer = performance.getEntriesByType('resource').findLast((entry) => entry.name.includes(path));
          // When the next frame begins, the one with the rows has been drawn.
          return requestAnimationFrame(() => resolve(performance.now() - answer.responseEnd));
        };
        look();
      }),
    path,
  );
  await last.click();
  console.log(`${name}: first rows ${Math.round(await first)} ms after the answer`);

  await page.waitForTimeout(3000);
  await page.evaluate(() => {
    const seen = (window.seen = { tasks: [], frames: 0, blank: 0 });
    new PerformanceObserver((list) => seen.tasks.push(...list.getEntries().map((entry) => entry.duration))).observe({
      type: 'longtask',
    });
    const look = () => {
      seen.frames++;
      if (!document.elementFromPoint(180, 350)?.closest('.list > *, .day, section')) seen.blank++;
      requestAnimationFrame(look);
    };
    look();
  });
  for (const yDistance of [-40_000, 15_000, -40_000]) {
    await tools.send('Input.synthesizeScrollGesture', { x: 180, y: 400, yDistance, speed: 6000 });
  }
  const { tasks, frames, blank } = await page.evaluate(() => window.seen);
  const nodes = await page.evaluate(() => document.querySelectorAll('*').length);
  console.log(
    `  scrolling: a tap waits ${Math.round(Math.max(0, ...tasks))} ms at most, ${frames} frames, ${blank} of them without rows; ${nodes} elements`,
  );
  await page.close();
}

const button = (page, name) => page.getByRole('button', { name, exact: true }).last();

try {
  await measure('Statement', 'statement/account?', async (page) => {
    await button(page, 'Consultas').click();
    return page.locator('page-dashboard-consultas').getByRole('button', { name: 'Extrato' });
  });
  await measure('Pix statement', 'statement/account/pix?', async (page) => {
    for (const name of ['Pix', 'Extrato PIX', 'Continuar']) await button(page, name).click();
    const day = (at) => new Date(at).toLocaleDateString('pt-BR', { timeZone: phone.timezoneId });
    await page.getByLabel('Data de início').fill(day(now - 7 * DAY));
    await page.getByLabel('Data de término').fill(day(now));
    return button(page, 'Prosseguir');
  });
} finally {
  await browser.close();
  await close();
}
