import { expect, test } from './fixtures.ts';
import { button, tap } from './actions.ts';
import { signIn } from './sign-in.ts';

test('text of twice the size keeps the tabs on the screen, and the page below the status bar', async ({
  page,
  sandbox,
}) => {
  const insets = { top: 59, topMax: 59, bottom: 34, bottomMax: 34 };
  await (await page.context().newCDPSession(page)).send('Emulation.setSafeAreaInsetsOverride', { insets });
  await signIn(page, sandbox.who('Ana'));
  await page.addStyleTag({ content: 'html { font-size: 200% }' });
  const name = page.getByRole('heading', { name: 'Ana Campos' });
  expect((await name.boundingBox())!.y).toBeGreaterThan(59);
  for (const tab of ['Home', 'Opções', 'Pix', 'Serviços', 'Atendimento']) {
    await expect(button(page, tab)).toBeInViewport({ ratio: 1 });
  }
});

test('a very long word in the security question does not push the form off the screen', async ({ page, sandbox }) => {
  const ana = sandbox.who('Ana');
  ana.user.secretquestion = 'Apelido'.repeat(20);
  await signIn(page, ana);
  for (const name of ['Opções', 'Pergunta de Segurança', 'Sim']) await button(page, name).click();
  await expect(page.getByLabel(ana.user.secretquestion)).toBeInViewport({ ratio: 1 });
});

test('the tabs make way for the keyboard, but stay in landscape', async ({ page, sandbox }) => {
  await signIn(page, sandbox.who('Ana'));
  const phone = await page.context().newCDPSession(page);
  for (const [width, height, screenHeight, visible] of [
    [360, 340, 640, false],
    [800, 360, 360, true],
  ] as const) {
    const size = { width, height, screenWidth: width, screenHeight, deviceScaleFactor: 2, mobile: true };
    await phone.send('Emulation.setDeviceMetricsOverride', size);
    await expect(button(page, 'Pix')).toBeVisible({ visible });
  }
});

test('the button does not cover a field above the keyboard in landscape', async ({ page, sandbox }) => {
  await page.goto('/');
  await page.getByLabel('CPF').fill(sandbox.who('Ana').user.cpf);
  await tap(page, 'Esqueci minha senha');
  await page.setViewportSize({ width: 640, height: 150 });
  await page.getByLabel('Sua data de nascimento').tap({ timeout: 5000 });
});

test('a toast covers neither the button at the foot of the page nor, with the keyboard open, the field in use', async ({
  page,
  sandbox,
}) => {
  await page.goto('/');
  await page.getByLabel('CPF').fill(sandbox.who('Ana').user.cpf);
  await tap(page, 'Esqueci minha senha');
  await tap(page, 'Continuar');
  const notice = page.locator('.toast.show');
  const top = (await button(page, 'Continuar').boundingBox())!.y;
  await expect.poll(async () => notice.evaluate((toast) => toast.getBoundingClientRect().bottom)).toBeLessThan(top);

  // With the keyboard there is only room for the field in use.
  await page.setViewportSize({ width: 360, height: 330 });
  const field = page.getByLabel('Sua data de nascimento');
  await field.scrollIntoViewIfNeeded();
  const { y, height } = (await field.boundingBox())!;
  expect(await notice.evaluate((toast) => toast.getBoundingClientRect().top)).toBeGreaterThan(y + height);
});

test('the chosen tab stands out in a contrast theme', async ({ page, sandbox }) => {
  await page.emulateMedia({ forcedColors: 'active' });
  await signIn(page, sandbox.who('Ana'));
  for (const name of ['Consultas', 'Cupom de transferência']) await tap(page, name);
  const tab = button(page, 'Ativos');
  const chosen = await tab.screenshot();
  await tap(page, 'Expirados');
  expect((await tab.screenshot()).equals(chosen)).toBe(false);
});

test('the second page of the menu is a tap away', async ({ page, sandbox }) => {
  await signIn(page, sandbox.who('Ana'));
  await expect(button(page, 'Extrato')).not.toBeInViewport();
  await tap(page, 'Próximo');
  await expect(button(page, 'Extrato')).toBeInViewport({ ratio: 1 });
});
