import { expect, test } from './fixtures.ts';
import { button, tap } from './actions.ts';
import { signIn } from './sign-in.ts';

test.use({ permissions: ['geolocation', 'clipboard-read', 'clipboard-write'] });

test.beforeEach(async ({ page, sandbox }) => {
  await signIn(page, sandbox.who('Ana'));
  await tap(page, 'Serviços');
});

test("copies the customer's referral code, and shares a link that ends in it", async ({ page, sandbox }) => {
  sandbox.state.partners[0].parameters['affiliate-url'] = 'http://orvane.example/baixar?codigo=';
  const clipboard = () => page.evaluate(() => navigator.clipboard.readText());
  await tap(page, 'Indicar Amigos');
  await expect(page.getByText('ANA0187')).toBeVisible();
  await tap(page, 'Copiar');
  await expect(page.getByText('Código de indicação copiado!')).toBeVisible();
  expect(await clipboard()).toBe('ANA0187');

  await tap(page, 'Compartilhar');
  await expect(page.getByText('Link compartilhado com sucesso!')).toBeVisible();
  expect(await clipboard()).toMatch(/Vem ganhar cashback! http:\/\/orvane\.example\/baixar\?codigo=ANA0187$/);
});

test('copies nothing until the referral code has loaded, and tries again on each tap', async ({ page, sandbox }) => {
  const code = 'GET userdata/my-affiliate-code';
  const failure = page.getByText('Ops! Ocorreu um erro ao buscar seu código de indicação.');
  sandbox.failNext(code, { answer: { status: 500 } });
  await tap(page, 'Indicar Amigos');
  await expect(failure).toBeVisible();
  sandbox.failNext(code, { answer: { status: 500 } });
  await tap(page, 'Copiar');
  await expect(failure).toBeVisible();
  expect(await page.getByText('Código de indicação copiado!').count()).toBe(0);
  await tap(page, 'Copiar');
  await expect(page.getByText('Código de indicação copiado!')).toBeVisible();
});

test('hides links that are missing or unsafe', async ({ page, sandbox }) => {
  const { parameters } = sandbox.state.partners[0];
  delete parameters['affiliate-url'];
  parameters['learn-more-cashback'] = 'javascript:alert(1)';
  await tap(page, 'Indicar Amigos');
  await expect(page.getByText('ANA0187')).toBeVisible();
  await expect(button(page, 'Compartilhar')).toHaveCount(0);
  await expect(page.getByText('saber mais sobre o cashback')).toHaveCount(0);
});
