import type { ApiCtrl } from '../../core/api-ctrl';
import type { ApiResult, CallOptions } from '../../core/api-types';

/** Street, neighborhood, city, state and others, by the names that forms use. */
export type Address = Record<string, string | null | undefined>;
export interface Office {
  cep?: string | null;
  numero?: string | null;
  complemento?: string | null;
}
interface Calls {
  (key: 'signup:ZipCode_GetAddress', argument: { zipcode: string }, options: CallOptions): Promise<ApiResult<Address>>;
  (
    key: 'signup:Company_GetName',
    argument: { cnpj: string },
    options: CallOptions,
  ): Promise<ApiResult<{ cnpj?: string | null; razao?: string; matrizEndereco?: Office }>>;
}

/** Stands in for the signup area's own types until that area is there. */
export const signupCalls = (apiCtrl: ApiCtrl) => apiCtrl.c.bind(apiCtrl) as unknown as Calls;
