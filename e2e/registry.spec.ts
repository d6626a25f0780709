import { globSync, readFileSync } from 'node:fs';
import { expect, test } from './fixtures.ts';

test('lists every page in the registry, so that it can be opened', () => {
  const registry = readFileSync('src/app/screens.ts', 'utf8');
  const pages = globSync('src/app/pages/**/*.ts').flatMap(
    (file) => readFileSync(file, 'utf8').match(/(?<=export class )\w+Page\b/g) ?? [],
  );
  expect(pages.length).toBeGreaterThan(0);
  expect(pages.filter((name) => !registry.includes(`m.${name}`))).toEqual([]);
});
