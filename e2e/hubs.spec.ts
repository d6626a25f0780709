import { enrolSoftToken } from '../sandbox/access.ts';
import { expect, test } from './fixtures.ts';
import { openTab, tap } from './actions.ts';
import { signIn } from './sign-in.ts';

test('asks for the soft token before opening a page that needs it', async ({ page, sandbox }) => {
  await signIn(page, sandbox.who('Ana'));
  for (const [open, entry, purpose] of [
    [() => tap(page, 'Consultas'), 'Meus agendamentos', 'acessar seus agendamentos'],
    [() => openTab(page, 'Serviços'), 'Lista de Contatos', 'acessar a lista de contatos'],
    [() => openTab(page, 'Opções'), 'Autorização de Dependentes', 'conseguir autorizar ou reprovar dependentes'],
  ] as const) {
    await open();
    await tap(page, entry);
    const alert = page.getByRole('alertdialog', { name: `Você precisa habilitar o seu Token para ${purpose}.` });
    await expect(alert.getByRole('button', { name: 'Habilitar Token' })).toBeVisible();
    await alert.getByRole('button', { name: 'Voltar' }).click();
    await expect(alert).toBeHidden();
  }
});

test('lets only active accounts decide about dependents', async ({ page, sandbox }) => {
  const fabio = sandbox.who('Fábio');
  const secret = JSON.stringify([{ id: fabio.user.cpf, token: enrolSoftToken(fabio.user, 'this phone') }]);
  await page.addInitScript((text) => localStorage.setItem('CapacitorStorage.general:data:auth_secret', text), secret);
  await signIn(page, fabio);
  await openTab(page, 'Opções');
  await tap(page, 'Autorização de Dependentes');
  await expect(
    page.getByText('Você precisa completar seus dados para conseguir autorizar ou reprovar dependentes.'),
  ).toBeVisible();
});

test('says when the partner has no card to offer', async ({ page, sandbox }) => {
  delete sandbox.state.partners[0].cardProductId;
  await signIn(page, sandbox.who('Ana'));
  await openTab(page, 'Opções');
  await tap(page, 'Meu Cartão');
  await expect(page.getByText('Em breve, a solicitação de cartão estará disponível.')).toBeVisible();
});

test('a slow look-up of the shop blocks nothing, and a failed one opens no page', async ({ page, sandbox }) => {
  await signIn(page, sandbox.who('Ana'));
  sandbox.failNext('GET userdata/marketplace', { delay: 60_000 });
  sandbox.failNext('GET userdata/marketplace', { answer: { status: 500 } });
  await openTab(page, 'Opções');
  await tap(page, 'Configurar Marketplace');
  await expect(page.locator('.toast')).toContainText('Ops! Algo deu errado.');
  await expect(page.locator('.toast')).toHaveCount(1);
  await expect(page.locator('ion-nav > .ion-page')).toHaveCount(1);
});

test('signing out leaves nothing of the session behind, and no way back to it', async ({ page, sandbox }) => {
  /** The phone's backups include this storage, so it holds nothing of a session, not even of the current one. */
  const expectNothingStored = async () => {
    const stored = await page.evaluate(() => Object.entries(localStorage));
    expect(stored.filter(([key]) => /session_token|is_logged|user_info|subuser_login/.test(key))).toEqual([]);
    expect(JSON.stringify(stored)).not.toContain('Ana Ribeiro');
  };
  await signIn(page, sandbox.who('Ana'));
  await openTab(page, 'Opções');
  await expectNothingStored();
  await tap(page, 'Sair da Conta');
  await tap(page, 'Cancelar');
  await tap(page, 'Sair da Conta');
  await tap(page, 'Sair');
  await expect(page.getByRole('button', { name: 'Entrar' })).toBeAttached();

  const signedIn = page.locator('ion-nav > .ion-page:not(page-login-01-login)');
  await expect(signedIn).toHaveCount(0);
  await expectNothingStored();

  await expect(page.locator('.alert')).toHaveCount(0);
  await page.evaluate(() => document.dispatchEvent(new Event('backbutton')));
  await expect(page.getByText('Deseja mesmo sair?')).toBeVisible();
  await page.goBack();
  await page.goForward();
  await expect(page.locator('page-login-01-login')).toBeVisible();
  await expect(signedIn).toHaveCount(0);
});
