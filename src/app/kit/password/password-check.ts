import { Injectable } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import type { ApiFailure } from '@core/api-types';
import { EnvCtrl } from '@core/env-ctrl';
import { Storage } from '@native/storage';
import { type Accepted, type Answer, type Intention, Once } from '../once';

type PasswordStep<A extends Answer> = Intention<A> & {
  password: string;
  /** First checks the password by signing in again; in business editions, with these documents. */
  check?: 'all' | 'cnpj' | 'cpf';
};

/** The last step of an operation that the customer confirms by password. After a failure, the page stays open. */
@Injectable({ providedIn: 'root' })
export class PasswordCheck {
  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly envCtrl: EnvCtrl,
    private readonly once: Once,
    private readonly storage: Storage,
  ) {}

  /** Like `Once.send`, but first checks the password if `check` is set. */
  send<A extends Answer>(
    page: object,
    { password, check, send, ...intention }: PasswordStep<A>,
  ): Promise<Accepted<A> | undefined> {
    return this.once.send(page, {
      ...intention,
      send: async (again) => ((check && (await this.refusal(password, check))) || send(again)) as Promise<A>,
    });
  }

  /** Returns undefined if the password is right. */
  async refusal(password: string, check: 'all' | 'cnpj' | 'cpf' = 'all'): Promise<ApiFailure | undefined> {
    const user = await this.storage.get('general:data:user_info');
    if (!user) return { status: 'error', errorType: 'serverError' };
    const { cpf, cnpj } = user;
    const business = this.apiCtrl.envAppCnpj && cnpj;
    // The CNPJ alone identifies the holder, whose password would be blocked by an invited user's wrong attempts.
    const isEnough = business && check === 'cnpj' && !this.envCtrl.isSubUser;
    const documents = { ...(business && check !== 'cpf' && { cnpj }), ...(!isEnough && { cpf }) };
    const result = await this.apiCtrl.c('userdata:Password', { ...documents, password });
    // Only the password was checked: after a lost response, no payment is in doubt.
    return result.status === 'error' ? { ...result, uncertain: false } : undefined;
  }
}
