import { expect, it } from 'vitest';
import { DAY } from '../../dates.ts';
import { balanceOf } from '../../ledger.ts';
import { setUp } from '../../testing.ts';
import { payBoleto } from './boleto.ts';

const list = (kind: string, day: string) => `GET boleto/${kind}?startDate=${day}&endDate=${day}`;

it('lists a boleto by its issue date, and by the date on which its money arrived', async () => {
  const { sandbox, clock, as, send } = setUp();
  const { state } = sandbox;
  const { customer } = sandbox.who('Ana');
  let ana = await as('Ana');
  const [contact] = customer.contacts;
  await ana('POST boleto/create', {
    type: 'billing',
    message: 'Aula',
    due_date: '2026-03-20',
    amount: 80,
    contact_id: contact.id,
  });
  const boleto = state.boletos.at(-1)!;
  const before = balanceOf(state, customer);
  clock.now += 2 * DAY;
  payBoleto(state, boleto);
  expect(balanceOf(state, customer)).toBe(before + 80_00);

  ana = await as('Ana');
  const issued = JSON.parse((await ana(list('get-billets', '2026-03-10'))).text) as unknown[];
  expect(issued).toMatchObject([
    {
      id: boleto.id,
      status: 'paid',
      __boleto__: { createdat: '2026-03-10', duedate: '2026-03-20', amount: 80, payerName: contact.name },
    },
  ]);
  expect(JSON.parse((await ana(list('get-billets-credited-date', '2026-03-12'))).text)).toEqual(issued);
  expect((await ana(list('get-billets-credited-date', '2026-03-10'))).text).toBe('[]');
  const { data } = await ana('GET statement/account?startDate=2026-03-12&endDate=2026-03-12');
  expect(data.transactions).toContainEqual(
    expect.objectContaining({ amount: 80, correspondentName: contact.name, groupedId: 1 }),
  );

  const address = `GET boleto/get-billet/${boleto.id}`;
  const anybody = await sandbox.fetch(new Request(`http://sandbox/api/${address.slice(4)}`));
  expect(await anybody.json()).toMatchObject({ voucherUrl: expect.stringMatching(/^data:application\/pdf/) as string });
  expect((await send('Ana', address, undefined)).status).not.toBe(200); // the operation accepts no `partner` header
});

it('changes a contact, clears the fields that are sent empty, and deletes the contact', async () => {
  const { sandbox, as } = setUp();
  const { customer } = sandbox.who('Ana');
  const ana = await as('Ana');
  const [carla, cometa] = customer.contacts;
  const path = `userdata/contact/${carla.id}`;
  const change = { name: 'Carla Dias', cpf: carla.cpf, email: '', birthdate: '', profilePicture: 'AAAA' };
  expect((await ana(`PUT ${path}`, change)).status).toBe(200);
  expect(JSON.parse((await ana(`GET ${path}`)).text)).toMatchObject({
    name: 'Carla Dias',
    cellphone: carla.cellphone,
    profilepicture: 'data:image/jpeg;base64,AAAA',
  });
  expect(customer.contacts[0].email).toBeUndefined();
  expect((await ana(`DELETE ${path}`)).status).toBe(200);
  expect(customer.contacts).not.toContain(carla);
  expect(customer.contacts[0]).toBe(cometa);
  expect((await ana(`DELETE ${path}`)).status).toBe(404);
});
