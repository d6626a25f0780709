import { expect, it } from 'vitest';
import { setUp } from '../../testing.ts';
import { STATEMENTS } from './offers.ts';

const MINUTE = 60_000;
const questions = STATEMENTS.map((statement) => ({ statement, answer: false }));
const declarations = { dps: [{ weight: 72.5, height: 1.75, questions }] };
const person = { fullName: 'Maria Sá', birthdate: '1960-02-29', degreeOfKinship: 'MAE', shareValue: 100 };

it.each([
  ['an offer alone', { productIds: [1010], proposalModelCode: 'AP-1' }, 200],
  ['the code of another offer', { productIds: [1010], proposalModelCode: 'VF-1' }, 422],
  ['an add-on of another offer', { productIds: [1010, 2011], proposalModelCode: 'AP-1' }, 422],
  ['an add-on twice', { productIds: [2010, 2011, 2011], proposalModelCode: 'VF-1' }, 422],
  ['the legal heirs as beneficiaries', { productIds: [2010, 2011], proposalModelCode: 'VF-1' }, 200],
  ['beneficiaries where none are allowed', { productIds: [1010], proposalModelCode: 'AP-1', benefits: [person] }, 422],
  ['no declaration where one is required', { productIds: [3010], proposalModelCode: 'DG-1' }, 422],
  ['a declaration', { productIds: [3010], proposalModelCode: 'DG-1', declarations }, 200],
  ['an add-on that requires a missing declaration', { productIds: [4010, 4011], proposalModelCode: 'PC-1' }, 422],
  [
    'three beneficiaries who get a third each',
    {
      productIds: [4010, 4011],
      proposalModelCode: 'PC-1',
      declarations,
      benefits: [33.34, 33.33, 33.33].map((shareValue) => ({ ...person, shareValue })),
    },
    200,
  ],
  [
    'shares that add up to 99.99%',
    { productIds: [2010], proposalModelCode: 'VF-1', benefits: [{ ...person, shareValue: 99.99 }] },
    422,
  ],
])('accepts or refuses a proposal with %s', async (_, part, status) => {
  const { sandbox, clock, as } = setUp();
  const { customer } = sandbox.who('Bruno');
  const send = await as('Bruno');
  const documentation = { number: '123456789', issuingAgency: 'SSP', federateUnit: 'SP' };
  const reply = await send('POST customs/mag/proposal', {
    customerId: customer.id,
    occupationId: '2',
    occupationCategoryId: '1',
    companyName: 'Padaria',
    income: 3500.5,
    paymentDueDay: '31',
    documentation: { ...documentation, emitionDate: '2015-03-10T03:00:00.000Z' },
    ...part,
  });
  expect([reply.status, reply.text]).toEqual([status, expect.any(String)]);
  const list = async () => JSON.parse((await send('GET customs/mag/proposal')).text) as { proposals: object[] };
  expect((await list()).proposals).toHaveLength(status === 200 ? 1 : 0);
  const known = await send(`GET customs/mag/customers-documentation/${customer.id}`);
  expect(known.status).toBe(status === 200 ? 200 : 404);
  if (status !== 200) return;
  expect((await list()).proposals[0]).toMatchObject({ status: 'Em análise' });
  clock.now += 3 * MINUTE;
  expect((await list()).proposals[0]).toMatchObject({ status: 'Implantada' });
});
