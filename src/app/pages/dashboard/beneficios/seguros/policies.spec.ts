import type { CellphoneInsurancePolicy } from '@core/endpoints/userdata/insurance';
import { policyEntries } from './policies';

const policy = (part: Partial<CellphoneInsurancePolicy> & { imei?: string }): CellphoneInsurancePolicy => ({
  id: '1',
  amount: 33,
  accessionDate: '2026-03-15',
  device: { equipment: { brand: 'Aurora', model: 'Aurora 5', imei: part.imei ?? '351234067890709' } },
  ...part,
});

it.each([
  ['active', 'Pago', 'income', false],
  ['paid', 'Pago', 'income', true],
  ['pending', 'Pendente', 'pending', false],
  ['cancelled', 'Cancelado', 'expense', false],
  ['suspended', '', '', false],
  [null, '', 'income', true],
])('shows the status %s as "%s"', (status, label, tone, isPaid) => {
  const [entry] = policyEntries([policy({ status })]);
  expect([entry.display.status, entry.tone, entry.isPaid]).toEqual([label, tone, isPaid]);
});

it("shows the server's dates without conversion to local time, and an IMEI with hyphens", () => {
  const [{ display }] = policyEntries([
    policy({ accessionDate: '2026-03-15T22:30:00.000Z', paymentDate: '2026-04-10', imei: '3512340678907091' }),
  ]);
  expect(display).toMatchObject({ createdAt: '15/03/2026', paymentDate: '10/04/2026', imei: '35-123406-789070-91' });
});

it('lists a policy with missing details among the others', () => {
  const [whole, bare] = policyEntries([{ id: '2', amount: 9, device: null, accessionDate: null }, policy({})]);
  expect([whole.brand, bare.brand, bare.display.imei, bare.display.createdAt]).toEqual(['Aurora', '', '', '']);
});

it('lists the latest policy first, and keeps the order of those with the same date and time', () => {
  const days = ['2026-01-02', 'unknown', '2026-03-15T08:00:00Z', '2026-03-15T18:00:00Z', '2026-01-02'];
  const entries = policyEntries(days.map((accessionDate, index) => policy({ id: String(index), accessionDate })));
  expect(entries.map(({ id }) => id).join('')).toBe('32041');
});
