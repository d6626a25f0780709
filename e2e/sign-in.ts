import type { Page } from '@playwright/test';
import { enrolSoftToken } from '../sandbox/access.ts';
import type { Session } from '../sandbox/state.ts';

/** Types a customer's documents and password on the login page: `fillLogin(page, sandbox.who('Ana'))`. */
export async function fillLogin(page: Page, { customer, user }: Session, password = user.password) {
  if (customer.cnpj) await page.getByLabel('CNPJ').fill(customer.cnpj);
  await page.getByLabel('CPF').fill(user.cpf);
  await page.getByLabel('Senha', { exact: true }).fill(password);
}

/** Signs in a customer who has declined the fingerprint on this phone: `await signIn(page, sandbox.who('Ana'))`. */
export async function signIn(page: Page, session: Session) {
  const { cnpj } = session.customer;
  await page.addInitScript(
    (key) => localStorage.setItem(key, 'false'),
    `CapacitorStorage.touchid:${cnpj ? `${cnpj}:` : ''}${session.user.cpf}:message`,
  );
  await page.goto('/');
  await fillLogin(page, session);
  await page.getByRole('button', { name: 'Entrar' }).click();
  await page.locator('page-login-01-login').waitFor({ state: 'detached' });
}

/** Enrols the customer's soft token on this phone: no money moves without it. Call this before `signIn`. */
export async function holdSoftToken(page: Page, { customer, user }: Session) {
  const entry = { id: (customer.cnpj ?? '') + user.cpf, token: enrolSoftToken(user, 'this phone') };
  await page.addInitScript(
    (secrets) => localStorage.setItem('CapacitorStorage.general:data:auth_secret', secrets),
    JSON.stringify([entry]),
  );
}
