import { expect, test } from './fixtures.ts';
import { button, goBack, tap } from './actions.ts';
import { signIn } from './sign-in.ts';

test('the focus moves to the heading of a new page, and back to the button last used', async ({ page, sandbox }) => {
  await signIn(page, sandbox.who('Bruno'));
  await expect(page.getByRole('heading', { level: 1 })).toBeFocused();
  await tap(page, 'Serviços');
  await expect(page.getByRole('heading', { name: 'Serviços' })).toBeFocused();
  for (const [name, heading] of [
    ['Habilitação de Biometria', 'Biometria'],
    ['Habilitação de Token', 'Token de Segurança'],
  ]) {
    await tap(page, name);
    await expect(page.getByRole('heading', { name: heading, exact: true })).toBeFocused();
    await page.evaluate(() => document.dispatchEvent(new Event('backbutton')));
    await expect(button(page, name)).toBeFocused();
    expect(await button(page, name).getAttribute('tabindex')).toBeNull();
  }

  // The next page has the same title, so the heading below it gets the focus.
  await tap(page, 'Habilitação de Token');
  await tap(page, 'Habilitar agora');
  await expect(page.getByRole('heading', { name: 'Atenção:' })).toBeFocused();
  await goBack(page, 2);

  await tap(page, 'Lista de Contatos');
  await expect(page.getByRole('alertdialog')).toBeFocused();
  await page.keyboard.press('Escape');
  await expect(button(page, 'Lista de Contatos')).toBeFocused();
});
