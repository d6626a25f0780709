import { expect, it } from 'vitest';
import { balanceOf } from '../../ledger.ts';
import { usageOf } from '../../tariffs.ts';
import { setUp } from '../../testing.ts';
import { addPayroll } from './payrolls.ts';

interface Batch {
  id: string;
  approvedByNames: string;
  records: { id: string; transactionDate?: string; approvalDate?: string }[];
}

async function setUpPayrolls(people: number) {
  const { sandbox, withToken } = setUp();
  const { state } = sandbox;
  const { customer } = sandbox.who('Paulo');
  state.payrolls = [];
  const payroll = addPayroll(state, customer, { people, amount: () => 10_00 });
  const send = await withToken('Paulo');
  const list = async (body: object) => (await send<Batch[]>('POST transfers/payroll', () => body)).data;
  const decide = (payrollRecordsIds: string[], status: string) =>
    send('PUT transfers/approval-payroll', (credentials) => ({
      payrollId: payroll.id,
      payrollRecordsIds,
      status,
      credentials,
    }));
  const balance = () => balanceOf(state, customer);
  const transferredToday = () => usageOf(state, customer, 'internal-transfer').today;
  return { ids: payroll.payments.map(({ id }) => id), list, decide, balance, transferredToday };
}

it('pays approved payments once, whatever the daily maximum for transfers, and leaves the rest waiting', async () => {
  const { ids, list, decide, balance, transferredToday } = await setUpPayrolls(2000);
  const before = balance();
  expect((await decide(ids.slice(1), 'accepted')).status).toBe(200);
  expect(balance()).toBe(before - 1999 * 10_00);
  expect((await decide(ids, 'accepted')).status).toBe(404);
  expect([balance(), transferredToday()]).toEqual([before - 1999 * 10_00, 0]);
  const [waiting] = await list({ status: 'waiting' });
  expect(waiting.records.map(({ id }) => id)).toEqual([ids[0]]);
  const [accepted] = await list({ status: 'accepted', startDate: '2026-03-10', endDate: '2026-03-11' });
  expect(accepted).toMatchObject({ approvedByNames: 'Paulo Aguiar Serra', records: { length: 1999 } });
  expect(await list({ status: 'accepted', startDate: '2026-03-09', endDate: '2026-03-10' })).toEqual([]);
  expect(await list({ status: 'refused' })).toEqual([]);
});
