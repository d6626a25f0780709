import { expect, test as base } from './fixtures.ts';
import { addFinger, button } from './actions.ts';
import { fillLogin, signIn } from './sign-in.ts';

const test = base.extend<{ finger: Awaited<ReturnType<typeof addFinger>> }>({
  // WebAuthn accepts host names, but no IP addresses.
  baseURL: ({ sandbox }, use) => use(sandbox.url.replace('127.0.0.1', 'localhost')),

  finger: async ({ page }, use) => use(await addFinger(page)),
});

// Only an iPhone updates the stored password when its owner signs in with a new one. Only Android offers to erase it
// after a refused finger.
const iPhone = 'Mozilla/5.0 (iPhone; CPU iPhone OS 18_0 like Mac OS X) AppleWebKit/605.1.15 Mobile/15E148';
for (const [phone, userAgent] of [
  ['iPhone', iPhone],
  ['Android', undefined],
] as const) {
  test.describe(phone, () => {
    test.use({ userAgent });

    test('the fingerprint signs in its owner, whoever else has signed in since', async ({ page, sandbox, finger }) => {
      const [ana, carla] = [sandbox.who('Ana'), sandbox.who('Carla')];
      await page.goto('/');
      await fillLogin(page, ana);
      await button(page, 'Entrar').click();

      // A refused finger changes nothing. Its loading indicator closes too soon to be waited for, hence the pause.
      await finger.accept(false);
      await button(page, 'Habilitar Biometria').click();
      await page.waitForTimeout(500);
      await finger.accept(true);
      await button(page, 'Habilitar Biometria').click();
      await expect(page.getByText('Sua Biometria foi habilitada com sucesso!')).toBeVisible();
      expect(ana.user.touchId).toBe(true);

      await page.reload();
      await fillLogin(page, carla);
      await button(page, 'Entrar').click();
      await expect(button(page, 'Habilitar Biometria')).toBeVisible();

      await page.reload();
      sandbox.state.sessions.clear();
      await finger.accept(false);
      for (let attempt = 0; attempt < 2; attempt++) {
        await button(page, 'Acessar com Biometria').click();
        if (phone === 'iPhone') {
          await page.waitForTimeout(500);
          continue;
        }
        const erase = button(page, 'Apagar');
        await expect(erase).toBeVisible();
        await page.evaluate(() => document.dispatchEvent(new Event('backbutton')));
        // Otherwise the next attempt would find this alert, which takes a moment to fade.
        await expect(erase).toHaveCount(0);
      }
      // A refused finger does not fill in the CPF of the customer who signed in last.
      await expect(page.getByRole('textbox', { name: 'CPF' })).toHaveValue('');
      await finger.accept(true);
      // A password submitted during the fingerprint sign-in does not sign in another customer.
      sandbox.failNext('POST userdata/login', { delay: 3000 });
      // Taps are ignored until the last refusal has been handled. An iPhone does not show when, hence the retries.
      await expect(async () => {
        const signsIn = page.waitForRequest('**/userdata/login', { timeout: 1000 });
        await Promise.all([signsIn, button(page, 'Acessar com Biometria').click()]);
      }).toPass();
      await fillLogin(page, carla);
      await page.keyboard.press('Enter');
      await expect(page.locator('page-dashboard-home')).toBeVisible();
      expect(await finger.passkeys()).toBe(1);
      expect([...sandbox.state.sessions.values()].map(({ user }) => user.name)).toEqual([ana.user.name]);
    });
  });
}

test("once the fingerprint is invalidated, its owner's CPF is filled in; a misread finger changes nothing", async ({
  page,
  sandbox,
  finger,
}) => {
  const [ana, carla] = [sandbox.who('Ana'), sandbox.who('Carla')];
  await finger.accept(true);
  await page.goto('/');
  await fillLogin(page, ana);
  await button(page, 'Entrar').click();
  await button(page, 'Habilitar Biometria').click();
  await expect(page.getByText('Sua Biometria foi habilitada com sucesso!')).toBeVisible();
  await page.reload();
  await fillLogin(page, carla);
  await button(page, 'Entrar').click();
  await expect(button(page, 'Habilitar Biometria')).toBeVisible();

  await page.reload();
  await page.evaluate(() => (navigator.credentials.get = () => Promise.reject(new Error('misread'))));
  await button(page, 'Acessar com Biometria').click();
  await expect(page.getByText('Não foi possível confirmar sua Biometria.')).toBeVisible();
  const cpf = page.getByRole('textbox', { name: 'CPF' });
  await expect(cpf).toHaveValue('');

  await page.reload();
  await page.evaluate((cpf) => {
    const opening = indexedDB.open('secure');
    opening.onsuccess = () =>
      opening.result.transaction('items', 'readwrite').objectStore('items').delete(`value:touch:${cpf}`);
  }, ana.user.cpf);
  await button(page, 'Acessar com Biometria').click();
  await expect(page.getByText('A Biometria deste aparelho foi alterada.')).toBeVisible();
  await button(page, 'Entendi').click();
  await expect(cpf).toHaveValue('111.111.001-87');
  await expect(page.getByRole('button', { name: 'Acessar com Biometria' })).toBeHidden();
});

test('a password changed elsewhere turns off the fingerprint, but a failing server does not', async ({
  page,
  sandbox,
  finger,
}) => {
  const ana = sandbox.who('Ana');
  await page.goto('/');
  await fillLogin(page, ana);
  await button(page, 'Entrar').click();
  await finger.accept(true);
  await button(page, 'Habilitar Biometria').click();
  await expect(page.getByText('Sua Biometria foi habilitada com sucesso!')).toBeVisible();

  await page.reload();
  sandbox.failNext('POST userdata/login', { answer: 'cut' });
  await button(page, 'Acessar com Biometria').click();
  await expect(page.getByText('Ops! Algo deu errado.')).toBeVisible();

  ana.user.password = '246801';
  await button(page, 'Acessar com Biometria').click();
  await expect(page.getByText('Você atualizou seus dados de acesso.')).toBeVisible();
  await button(page, 'Continuar').click();
  await expect(page.getByRole('button', { name: 'Acessar com Biometria' })).toBeHidden();
  await expect(page.getByRole('textbox', { name: 'CPF' })).toHaveValue('111.111.001-87');
});

test('the fingerprint is set up and erased from the services menu', async ({ page, sandbox, finger }) => {
  await finger.accept(true);
  await signIn(page, sandbox.who('Ana'));
  const open = async () => {
    await button(page, 'Serviços').click();
    await page.getByRole('button', { name: 'Habilitação de Biometria' }).click();
  };
  await open();
  await button(page, 'Registrar agora').click();
  await page.getByLabel('Digite sua senha').fill('000000');
  await button(page, 'Confirmar').click();
  await expect(page.getByText('Senha incorreta. Tente novamente.')).toBeVisible();
  await page.getByLabel('Digite sua senha').fill('135790');
  await button(page, 'Confirmar').click();
  await button(page, 'Registrar Biometria').click();
  await button(page, 'Prosseguir').click();

  await open();
  await button(page, 'Apagar Dados').click();
  await expect(page.locator('page-touch')).toBeHidden();
  await page.reload();
  // The saved CPF is filled in instead, which reveals this button.
  await expect(button(page, 'Entrar')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Acessar com Biometria' })).toBeHidden();
});
