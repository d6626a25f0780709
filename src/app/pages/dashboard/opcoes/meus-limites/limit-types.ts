import type { ApiCtrl } from '@core/api-ctrl';
import type { Id } from '@core/api-types';
import type { CustomerPlan } from '@core/endpoints/plan';
import type { Storage } from '@native/storage';

/** A kind of transaction whose limit the customer can see and ask to raise. */
export interface LimitTypeEntry {
  /** The plan's id for this kind; 0 if the plan does not list it. */
  id: Id;
  title: string;
  /** The kind's name in the fee map and the plan. */
  key: string;
}

const TITLES = {
  'internal-transfer': 'Transferência entre Contas',
  'bank-transfer': 'Transferência bancária',
  'billet-deposit': 'Emissão de boletos bancários',
  'billet-billing': 'Pagamentos',
};

/** All kinds except those that the plan has switched off. */
export function limitTypes(plan?: Pick<CustomerPlan, 'planTransactionType'>): LimitTypeEntry[] {
  return Object.entries(TITLES).flatMap(([key, title]) => {
    const type = plan?.planTransactionType.find((entry) => entry.__transactionType__.transactionType === key);
    const { id, active } = type?.__transactionType__ ?? { id: 0, active: true };
    return active === false ? [] : [{ id, title, key }];
  });
}

/** Resolves to undefined if the plan cannot be loaded, after the API client has shown the error. */
export async function loadLimitTypes(apiCtrl: ApiCtrl, storage: Storage): Promise<LimitTypeEntry[] | undefined> {
  const user = await storage.get('general:data:user_info');
  if (!user) return undefined;
  const result = await apiCtrl.c('plan:GetPlanData', { clientId: user.id });
  return result.status === 'success' ? limitTypes(result.data) : undefined;
}
