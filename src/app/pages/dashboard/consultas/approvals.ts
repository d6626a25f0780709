import type { ApiCtrl } from '@core/api-ctrl';
import { type RequestApprovalRecord, SILENT } from '@core/api-types';
import { dayjs } from '@kit/dates';

/** Who approved a payment or transfer of an invited user, by the id of the operation. The last record counts. */
export type Approvals = ReadonlyMap<string, { name?: string; date: string }>;

/** The name is undefined for an approver whose record cannot be loaded. */
export async function approvalsOf(apiCtrl: ApiCtrl, records: readonly RequestApprovalRecord[]): Promise<Approvals> {
  const approvers = new Set(records.map(({ approveCustomerId }) => approveCustomerId));
  const names = new Map(
    await Promise.all(
      [...approvers].map(async (userID) => {
        const result = await apiCtrl.c('userdata:GetUserById', { userID }, SILENT);
        return [userID, result.status === 'success' ? result.data.fullname : undefined] as const;
      }),
    ),
  );
  return new Map(
    records.map(({ bankTransferId, paymentId, approveCustomerId, approvalDate }) => [
      bankTransferId || paymentId || '',
      { name: names.get(approveCustomerId), date: dayjs(approvalDate ?? null).format('DD/MM/YYYY [às] HH:mm:ss') },
    ]),
  );
}
