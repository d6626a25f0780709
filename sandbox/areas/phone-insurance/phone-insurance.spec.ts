import { expect, it } from 'vitest';
import { balanceOf } from '../../ledger.ts';
import { setUp } from '../../testing.ts';
import type { offersFor } from './phones.ts';

type Offers = ReturnType<typeof offersFor>;

it('insures a phone at the quoted price, and charges the first month', async () => {
  const { sandbox, as } = setUp();
  const { customer } = sandbox.who('Carla');
  const send = await as('Carla');
  const equipment = { brand: 'Kumo', model: 'Kumo One', estimatedValue: 1000 };
  expect(
    (await send('POST userdata/insurance/policy-quote', { equipment: { ...equipment, estimatedValue: 0 } })).status,
  ).toBe(500);
  const [simple, complete] = JSON.parse(
    (await send('POST userdata/insurance/policy-quote', { equipment })).text,
  ) as Offers;

  const request = {
    cellphoneBrand: 'Kumo',
    cellphoneModel: 'Kumo One',
    cellphoneValue: 1000,
    cellphoneImei: '35-123406-789070-9',
    effectiveDate: '2026-03-10',
    expiryDate: '2026-03-05',
    moreThanYear: true,
    coverages: { code: simple.code, value: simple.value },
    campaignId: 8,
    address: { zipCode: '01310100', street: 'Rua A', number: '1', city: 'São Paulo', state: 'SP', district: 'Centro' },
  };
  const propose = (change: object) => send('POST userdata/insurance/proposal', { ...request, ...change });
  expect((await propose({ cellphoneValue: 2000 })).data.message).toBe('Coverage not quoted');
  const { code, value } = complete;
  expect((await propose({ coverages: { code, value } })).data.message).toBe('failed to upload cellphone photos');
  const { ticket: proposal } = (await propose({})).data;
  const perform = () => send('POST userdata/insurance/perform-insurance', { ...request, proposal });
  expect((await perform()).status).toBe(200);
  expect((await perform()).status).toBe(400);
  expect(balanceOf(sandbox.state, customer)).toBe(310_00 - 9_00);

  const [policy] = customer.phoneInsurance.policies;
  expect(policy).toMatchObject({ status: 'active', amount: 9, accessionDate: '2026-03-10' });
  const end = { proposalTicket: policy.id, policyId: policy.id, reason: 'Vendi o aparelho.' };
  expect((await send('POST userdata/insurance/cancel-policy', end)).status).toBe(200);
  expect(policy.status).toBe('pending');
  expect(sandbox.mistakes).toEqual([]);
});
