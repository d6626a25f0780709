import type { ApiCtrl } from '@core/api-ctrl';
import { approvalsOf } from './approvals';

it('takes both name and time from the last record of an operation', async () => {
  vi.stubEnv('TZ', 'America/Sao_Paulo');
  const c = (_: string, { userID }: { userID: string }) =>
    Promise.resolve(
      userID === 'gone' ? { status: 'error' } : { status: 'success', data: { fullname: `Dona ${userID}` } },
    );
  const approvals = await approvalsOf({ c } as unknown as ApiCtrl, [
    { paymentId: 'bill', approveCustomerId: 'Ana', approvalDate: '2026-03-10T12:00:00Z' },
    { bankTransferId: 'ted', paymentId: 'bill', approveCustomerId: 'gone' },
    { bankTransferId: '', paymentId: 'bill', approveCustomerId: 'Bia', approvalDate: '2026-03-11T02:30:05Z' },
  ]);
  expect(approvals.get('bill')).toEqual({ name: 'Dona Bia', date: '10/03/2026 às 23:30:05' });
  expect(approvals.get('ted')).toEqual({ name: undefined, date: '–' });
  vi.unstubAllEnvs();
});
