import { expect, it } from 'vitest';
import { setUp } from '../testing.ts';

const envelope = (attributes: object) => ({ data: { type: 'UserSignup', attributes } });
const about = {
  cpf: '11111102805',
  fullName: 'Quitéria Alves Moura',
  birthday: Date.parse('1993-03-12T00:00:00-03:00') / 1000,
  gender: 'female',
  militaryNumber: '',
  maritalStatus: 'single',
  educationLevel: 'none',
  children: '0',
  isPoliticallyExposed: false,
  customerIp: null,
  onboardingVersion: 1,
};
const ABOUT = 'POST signup/user-signup/about-you';

it.each([
  ['a customer', { cpf: '11111100187' }, 409],
  ['a wrong CPF', { cpf: '11111102806' }, 400],
  ['a child', { birthday: Date.parse('2014-03-11T00:00:00-03:00') / 1000 }, 412],
  ['a child who turns 12 today', { birthday: Date.parse('2014-03-10T00:00:00-03:00') / 1000 }, 200],
  [
    'a child with a responsible adult',
    { birthday: Date.parse('2016-01-01T00:00:00-03:00') / 1000, underage: true },
    200,
  ],
])('accepts or refuses the signup of %s', async (_, changes, status) => {
  const { send } = setUp();
  expect((await send('Ana', ABOUT, envelope({ ...about, ...changes }))).status).toBe(status);
});

it('requires the stages in order, accepts repeated ones, and allows signing in once there is a password', async () => {
  const { sandbox, clock, send } = setUp();
  const begin = async () => JSON.parse((await send('Ana', ABOUT, envelope(about))).text) as { data: { id: string } };
  const { id } = (await begin()).data;
  expect((await begin()).data.id).toBe(id);
  const save = async (stage: string, attributes: object) =>
    (await send('Ana', `PATCH signup/user-signup/${id}/${stage}`, envelope(attributes))).status;
  const password = { password: '246809', securityQuestion: 'Nome do cachorro', securityAnswer: 'Rex' };
  const login = () => send('Ana', 'POST userdata/login', { cpf: about.cpf, password: '246809' });

  expect(await save('password-info', password)).toBe(412);
  const contact = { omitMothersName: true, email: 'quiteria@example.com', cellphone: '11987654321' };
  expect(await save('contact-info', { ...contact, email: 'ana@example.com' })).toBe(409);
  for (const _ of ['once', 'again']) expect(await save('contact-info', contact)).toBe(200);
  expect((await login()).status).toBe(404);
  const address = { zipCode: '01310100', addressLine1: 'Avenida Paulista', number: '1', addressLine2: '-' };
  await save('mailing-info', { ...address, neighbourhood: 'Bela Vista', city: 'São Paulo', state: 'SP' });
  for (const _ of ['once', 'again']) expect(await save('password-info', password)).toBe(200);
  expect((await login()).status).toBe(200);
  // After signing in, the id alone no longer changes the password.
  expect(await save('password-info', { ...password, password: '135791' })).toBe(404);

  for (const photo of ['frontDocumentPhoto', 'rearDocumentPhoto', 'selfie'])
    await send('Ana', `PATCH signup/user-signup/customer/${id}/document-photos`, { [photo]: 'AAAA' });
  await send('Ana', `PUT signup/user-signup/validate-documents/${id}`, { localization: '1,2', onboardingVersion: 1 });
  const { customer } = sandbox.who('Quitéria');
  expect(customer.status).toBe('WatingApproved');
  clock.now += 60_000;
  await login();
  expect(customer).toMatchObject({ status: 'active', firstToken: true });
  expect(sandbox.mistakes).toEqual([]);
});
