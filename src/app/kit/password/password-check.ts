import { Injectable } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import type { ApiFailure } from '@core/api-types';
import { EnvCtrl } from '@core/env-ctrl';
import { Storage } from '@native/storage';
import { type Accepted, type Answer, type Intention, Once } from '../once';

type PasswordStep<A extends Answer> = Intention<A> & {
  password: string;
  /** Asks the server about the password first; in a business edition with these documents. */
  check?: 'all' | 'cnpj' | 'cpf';
};

/** The last step of an operation that the password confirms. On any failure the page stays as it is. */
@Injectable({ providedIn: 'root' })
export class PasswordCheck {
  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly envCtrl: EnvCtrl,
    private readonly once: Once,
    private readonly storage: Storage,
  ) {}

  /** `Once.send`, once the password is right. */
  send<A extends Answer>(
    page: object,
    { password, check, send, ...intention }: PasswordStep<A>,
  ): Promise<Accepted<A> | undefined> {
    return this.once.send(page, {
      ...intention,
      send: async (again) => ((check && (await this.refusal(password, check))) || send(again)) as Promise<A>,
    });
  }

  /** Gives nothing when the password is right. */
  async refusal(password: string, check: 'all' | 'cnpj' | 'cpf' = 'all'): Promise<ApiFailure | undefined> {
    const user = await this.storage.get('general:data:user_info');
    if (!user) return { status: 'error', errorType: 'serverError' };
    const { cpf, cnpj } = user;
    const business = this.apiCtrl.envAppCnpj && cnpj;
    // The CNPJ alone stands for the holder, whose password an invited user's wrong tries would block.
    const isEnough = business && check === 'cnpj' && !this.envCtrl.isSubUser;
    const documents = { ...(business && check !== 'cpf' && { cnpj }), ...(!isEnough && { cpf }) };
    const result = await this.apiCtrl.c('userdata:Password', { ...documents, password });
    // Only the password was checked: a lost answer to that leaves no payment in doubt.
    return result.status === 'error' ? { ...result, uncertain: false } : undefined;
  }
}
