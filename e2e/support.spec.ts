import { expect, test } from './fixtures.ts';
import { signIn } from './sign-in.ts';

test('sends a message to support, and opens its WhatsApp chat', async ({ page, context, sandbox }) => {
  const button = (name: string) => page.getByRole('button', { name, exact: true });
  await signIn(page, sandbox.who('Ana'));
  await button('Atendimento').click();
  await expect(page.getByText('Ana, mande uma mensagem')).toBeVisible();
  await expect(page.getByText('WhatsApp, nosso horário de atendimento é: 08:00 às 18:00')).toBeVisible();

  await button('Enviar').click();
  await expect(page.getByText('verifique os seguintes dados: Tipo, Descrição')).toBeVisible();
  const subject = page.getByRole('button', { name: 'Tipo de pergunta' });
  await expect(subject).toBeFocused();
  await expect(subject).toHaveAccessibleDescription('Este campo é obrigatório.');
  await subject.click();
  await button('Oposição (Dados)').click();
  await page.getByLabel('Breve descrição').fill('Não quero receber ofertas.');
  await button('Enviar').click();
  await expect(page.getByText('Sua mensagem foi enviada com sucesso!')).toBeVisible();
  expect(sandbox.state.supportTickets).toMatchObject([
    { type: 'Oposição (Dados)', description: 'Não quero receber ofertas.' },
  ]);

  await button('Voltar').click();
  await expect(page.getByRole('button', { name: 'Tipo de pergunta' })).toHaveText('Selecione uma opção');
  await context.route('https://api.whatsapp.com/**', (route) => route.fulfill({ body: '' }));
  const [chat] = await Promise.all([context.waitForEvent('page'), button('WhatsApp').click()]);
  await expect(chat).toHaveURL('https://api.whatsapp.com/send?phone=5511900000000');
});

test.describe("a company's account", () => {
  test.use({ business: true });

  test('greets the user who has signed in, not the holder', async ({ page, sandbox }) => {
    await signIn(page, sandbox.who('Renata'));
    await page.getByRole('button', { name: 'Atendimento' }).click();
    await expect(page.getByText('Renata, mande uma mensagem')).toBeVisible();
  });
});
