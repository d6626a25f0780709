import { Injectable } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { type ApiResult, QUIET, SILENT } from '@core/api-types';
import { EnvCtrl } from '@core/env-ctrl';
import type { UserInfo } from '@core/user-info';
import { UtilToasts } from '@core/util-toasts';
import { accountDocument, callByDocument } from '@kit/documents';
import { formatDocument } from '@kit/text';
import type { DetailRow } from '@kit/views/detail-rows';
import { Storage } from '@native/storage';

/** The payer or the receiver of cashback. */
export interface CashbackParty {
  id: string;
  name: string;
  /** CPF or CNPJ; empty where the record has neither. */
  document: string;
  /** The partner's name; undefined if it could not be loaded. */
  institution?: string;
}
type Customer = Pick<UserInfo, 'id' | 'cpf' | 'cnpj' | 'fullname' | 'socialname' | 'partnerId'>;

/** Finds the payer and the receiver of cashback, which only goes to other customers of the same partner. */
@Injectable({ providedIn: 'root' })
export class CashbackParties {
  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly envCtrl: EnvCtrl,
    private readonly storage: Storage,
    private readonly utilToasts: UtilToasts,
  ) {}

  /** The signed-in customer. */
  async payer(): Promise<CashbackParty | undefined> {
    const user = await this.storage.get('general:data:user_info');
    return user ? this.partyOf({ ...user, partnerId: this.envCtrl.partnerID }) : undefined;
  }

  /** Finds a customer by id, CPF or CNPJ. The page reports a failure. */
  find(who: { id: string } | { document: string }): Promise<ApiResult<Customer>> {
    if ('id' in who) return this.apiCtrl.c('userdata:GetUserById', { userID: who.id }, SILENT);
    return this.apiCtrl.c(callByDocument(who.document), { userLogin: who.document }, SILENT);
  }

  /** Resolves to undefined if the receiver may not get cashback; a toast says why. */
  async admit(receiver: Customer, operation: 'pagar' | 'transferir'): Promise<CashbackParty | undefined> {
    const user = await this.storage.get('general:data:user_info');
    // A company cannot give cashback to the person who is signed in, but can pay them for a sale.
    const isSelf = receiver.id === user?.id || (operation === 'transferir' && receiver.cpf === user?.cpf);
    if (isSelf) {
      void this.utilToasts.say('error', `Não é possível ${operation} cashback para você mesmo.`);
      return undefined;
    }
    const check = await this.apiCtrl.c('userdata:GetValidateSamePartnerAndArragement', receiver.id, QUIET);
    return check.status === 'success' ? this.partyOf(receiver) : undefined;
  }

  private async partyOf(customer: Customer): Promise<CashbackParty> {
    const partner = await this.apiCtrl.c('userdata:GetPartnerInfo', customer.partnerId ?? '', QUIET);
    return {
      id: customer.id,
      name: customer.socialname || customer.fullname,
      document: accountDocument(customer) || '',
      institution: (partner.status === 'success' && partner.data.name) || undefined,
    };
  }
}

export const partyRows = ({ institution, name, document }: CashbackParty): DetailRow[] => [
  { label: 'Instituição', value: institution },
  { label: 'Nome', value: name },
  { label: document.length > 11 ? 'CNPJ' : 'CPF', value: formatDocument(document) || undefined },
];
