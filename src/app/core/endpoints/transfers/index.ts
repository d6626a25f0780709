import { join } from '../join';
import { AccountTransferActions } from './accounts';
import { TransferApprovalActions } from './approvals';
import { CashbackActions } from './cashback';
import { SaleActions } from './sales';

/** Transfers of money. Each file here holds the actions of one subject. */
export const TransfersEndpoint = join(AccountTransferActions, TransferApprovalActions, CashbackActions, SaleActions);

export type * from './accounts';
export type * from './approvals';
export type * from './cashback';
export type * from './sales';
