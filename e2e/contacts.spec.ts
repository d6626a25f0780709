import type { Page } from '@playwright/test';
import { expect, test as base } from './fixtures.ts';
import { tap, toast } from './actions.ts';
import { holdSoftToken, signIn } from './sign-in.ts';

const contact = (page: Page, name: string) => page.getByRole('button', { name });

/** Opens the contacts as Ana. */
const test = base.extend({
  page: async ({ page, sandbox }, use) => {
    const ana = sandbox.who('Ana');
    await holdSoftToken(page, ana);
    await signIn(page, ana);
    await page.getByRole('button', { name: 'Serviços' }).click();
    await tap(page, 'Lista de Contatos');
    await expect(contact(page, 'Zeca da Feira')).toBeVisible();
    await use(page);
  },
});

test('finds contacts by any of their names, ignoring accents', async ({ page, sandbox }) => {
  sandbox
    .who('Ana')
    .customer.contacts.push(
      { id: '1', name: 'João Ávila', businessName: 'Ateliê Maré', description: 'Vizinho' },
      { id: '2', name: 'ana', businessName: null },
    );
  await tap(page, 'Serviços');
  await tap(page, 'Lista de Contatos');
  const names = page.locator('record-list button');
  await expect(names).toHaveText([/^Carla/, /^João Ávila\s*Ateliê Maré\s*Vizinho$/, /^Merc/, /^Zeca/, /^ana$/]);
  for (const [term, found] of [
    [' JOAO ', 1],
    ['atelie', 1],
    ['cometa', 1],
    ['xyz', 0],
  ] as const) {
    await page.getByLabel('Pesquisar').fill(term);
    await expect(names).toHaveCount(found);
  }
  await expect(page.getByText('Nenhum contato encontrado.')).toBeVisible();
});

test('keeps the scroll position in a long list, and shows search results from the first match', async ({
  page,
  sandbox,
}) => {
  const people = Array.from({ length: 200 }, (_, index) => {
    const name = `Lia ${100 + index} Prado`;
    return { id: name, name, businessName: null, pixType: 'email' as const, pixKey: `${index}@example.com` };
  });
  sandbox.who('Ana').customer.contacts = people;
  const scrollTo = (name: string) =>
    expect(async () => {
      await page.locator('list-rows button').last().scrollIntoViewIfNeeded();
      await expect(contact(page, name)).toBeVisible({ timeout: 100 });
    }).toPass();
  await tap(page, 'Serviços');
  await tap(page, 'Lista de Contatos');
  await scrollTo('Lia 150');
  await contact(page, 'Lia 150').click();
  await expect(page.getByRole('button', { name: 'Atualizar contato' })).toBeVisible();
  people[51].name = 'Lia 151 Nova';
  await tap(page, 'Voltar');
  await expect(contact(page, 'Lia 151 Nova')).toBeVisible();
  await expect(contact(page, 'Lia 150')).toBeFocused();
  await expect(contact(page, 'Lia 150')).toBeInViewport();

  await tap(page, 'Pix');
  await tap(page, 'Enviar PIX');
  await tap(page, 'Buscar contatos');
  await scrollTo('Lia 150');
  // A phone's keyboard adds a space to the word that it completes.
  await page.getByLabel('Pesquisar').last().fill('prado ');
  await expect(contact(page, 'Lia 151 Nova')).toHaveCount(0);
  await expect(contact(page, 'Lia 100')).toBeInViewport();
});

test('a contact is added, changed and deleted', async ({ page, sandbox }) => {
  const { customer } = sandbox.who('Ana');
  await page.getByLabel('Pesquisar').fill('carla');
  await tap(page, 'Cadastrar novo');
  await page.getByLabel('Nome ou Razão Social').fill('Ateliê Maré Alta');
  await page.getByLabel('CPF ou CNPJ', { exact: true }).fill('99999996000158');
  await tap(page, 'Salvar contato');
  await expect(toast(page, 'Contato cadastrado com sucesso!')).toBeVisible();
  await contact(page, 'Ateliê Maré Alta').click();

  await expect(page.getByLabel('Razão Social')).toHaveValue('Ateliê Maré Alta');
  await page.getByLabel('E-mail').fill('mare@example.com');
  // While the list reloads, a tap must not open the old record.
  sandbox.failNext('GET userdata/contact', { delay: 1500 });
  await tap(page, 'Atualizar contato');
  await expect(toast(page, 'Contato atualizado com sucesso!')).toBeVisible();
  expect(customer.contacts.at(-1)).toMatchObject({ businessName: 'Ateliê Maré Alta', email: 'mare@example.com' });

  await contact(page, 'Ateliê Maré Alta').click();
  await expect(page.getByLabel('E-mail')).toHaveValue('mare@example.com');
  await tap(page, 'Excluir contato');
  const question = page.getByRole('alertdialog');
  await expect(question).toContainText('Deseja realmente excluir o contato Ateliê Maré Alta da sua lista?');
  await question.getByRole('button', { name: 'Cancelar' }).click();
  expect(customer.contacts).toHaveLength(4);
  await tap(page, 'Excluir contato');
  await question.getByRole('button', { name: 'Excluir' }).click();
  // The click proves that the toast is on the screen.
  await toast(page, 'Contato excluído com sucesso!').click();
  await expect(contact(page, 'Ateliê Maré Alta')).toHaveCount(0);
  expect(customer.contacts).toHaveLength(3);
});

test('explains why a change was refused, and keeps what the customer typed', async ({ page, sandbox }) => {
  const { customer } = sandbox.who('Ana');
  const saved = structuredClone(customer.contacts);
  await contact(page, 'Carla Moreira Dias').click();
  await page.getByLabel('Descrição para diferenciar contato').fill('Prima');

  sandbox.failNext('POST pix/dict/keys', { answer: { status: 400, message: 'Http Exception' } });
  await tap(page, 'Atualizar contato');
  await expect(toast(page, 'Essa chave PIX não existe. Por favor, confira os dados informados.')).toBeVisible();

  sandbox.failNext('PUT userdata/contact/:contactId', {
    answer: { status: 409, message: 'This description is already registered for this CPF' },
  });
  await tap(page, 'Atualizar contato');
  await expect(toast(page, 'A descrição e CPF informados já foram cadastrados em outro contato.')).toBeVisible();
  await expect(page.getByLabel('Descrição para diferenciar contato')).toHaveValue('Prima');
  expect(customer.contacts).toEqual(saved);
});

test('removes a deleted contact from the list even if the response was lost', async ({ page, sandbox }) => {
  await contact(page, 'Zeca da Feira').click();
  sandbox.failNext('DELETE userdata/contact/:contactId', { answer: 'cut', done: true });
  await tap(page, 'Excluir contato');
  await page.getByRole('alertdialog').getByRole('button', { name: 'Excluir' }).click();
  await expect(page.locator('.toast-error, .toast-serverError')).toBeVisible();
  await tap(page, 'Voltar');
  await expect(contact(page, 'Zeca da Feira')).toHaveCount(0);
  await expect(contact(page, 'Carla Moreira Dias')).toBeVisible();
});

test('offers a retry when the contacts cannot be loaded', async ({ page, sandbox }) => {
  await tap(page, 'Serviços');
  sandbox.failNext('GET userdata/contact', { answer: 'half' });
  await tap(page, 'Lista de Contatos');
  await expect(page.getByText('Nenhum contato encontrado.')).toHaveCount(0);
  await tap(page, 'Tentar novamente');
  await expect(contact(page, 'Zeca da Feira')).toBeVisible();
});
