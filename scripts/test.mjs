// npm test: runs every check of the app. Independent checks run in parallel; the browser tests come last.
import { spawn } from 'node:child_process';
import { existsSync } from 'node:fs';
import { chromium } from '@playwright/test';
import { findBrowser } from '../e2e/browser.ts';

/** Runs a command without input and collects its output. */
function run(command, environment = {}) {
  return new Promise((resolve) => {
    const child = spawn(command, {
      shell: true,
      stdio: ['ignore', 'pipe', 'pipe'],
      env: { ...process.env, ...environment },
    });
    let output = '';
    for (const stream of [child.stdout, child.stderr]) stream.on('data', (data) => (output += data));
    child.on('close', (code) => resolve({ passed: code === 0, output }));
  });
}

let tests = 0;

async function step(name, work) {
  const start = Date.now();
  const { passed, output } = await (typeof work === 'string' ? run(work) : work());
  const seconds = ((Date.now() - start) / 1000).toFixed(1);
  // Test runners print the total last.
  const count = Number(output.match(/\d+(?= passed)/g)?.at(-1) ?? 0);
  tests += count;
  const result = `${name}${count ? `: ${count} passed` : ''} (${seconds} s)`;
  console.log(passed ? `✓ ${result}` : `\n✗ ${result}\n${output.trimEnd()}\n`);
  return passed ? [] : [name];
}

async function tryBrowser() {
  try {
    await (await chromium.launch({ executablePath: findBrowser() })).close();
    return { passed: true, output: '' };
  } catch (error) {
    return { passed: false, output: error.message };
  }
}

/** Finds a Chromium or installs one: Debian's package when running as root, otherwise Playwright's. */
async function provideBrowser() {
  const found = await tryBrowser();
  if (found.passed) return found;
  const root = process.getuid?.() === 0 && existsSync('/usr/bin/apt-get');
  if (root) {
    const packages = 'chromium-headless-shell chromium-common';
    const install = `apt-get update -q && apt-get install -qy --no-install-recommends ${packages}`;
    await run(install, { DEBIAN_FRONTEND: 'noninteractive' });
  }
  // Ubuntu has no such packages.
  if (!findBrowser()) {
    const installed = await run(`playwright install --only-shell${root ? ' --with-deps' : ''} chromium`);
    const hint = 'There is no Chromium: install one and put it on the PATH.';
    if (!installed.passed) return { ...installed, output: `${installed.output}\n${hint}` };
  }
  return tryBrowser();
}

function finish(failed) {
  if (!failed.length) return;
  console.error(`Failed: ${failed.join(', ')}`);
  process.exit(1);
}

// The edition's assets come first: types, unit tests and the build read them.
finish(await step('edition', 'npm run -s edition'));
const checks = await Promise.all([
  step('types', 'npm run -s types'),
  step('lint and format', 'npm run -s lint'),
  step('unit tests', 'npm run -s unit'),
  step('sandbox tests', 'npm run -s unit:sandbox'),
  step('build', 'npm run -s build'),
  step('build for companies', 'npm run -s build:business'),
  step('browser', provideBrowser),
]);
finish(checks.flat());
finish(await step('browser tests', 'playwright test'));
console.log(`${tests} passed, 0 failed`);
