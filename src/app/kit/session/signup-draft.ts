import { Injectable } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { isUnanswered } from '@core/api-types';
import { UtilToasts } from '@core/util-toasts';
import { Storage } from '@native/storage';

/** An unfinished signup, as it is stored. */
export interface SignupDraft {
  /** Missing until a company's main user has filled in the first stage. */
  id?: string;
  info: {
    cpf: string;
    fullName: string;
    /** Local midnight as an ISO date-time. */
    birthday?: string;
    /** The company, in business editions. */
    cnpj?: string | null;
    socialName?: string | null;
    /** The CPF of the adult who shall answer for a minor. */
    responsibleDocument?: string;
  };
}

const ONGOING = 'signup:status:ongoing';
const DRAFT = 'signup:data:user';

/** The signup that was begun on this phone and is not finished. */
@Injectable({ providedIn: 'root' })
export class SavedSignup {
  /** Begun since the start: in another window of the browser somebody may decline to go on with it. */
  private begun?: SignupDraft;

  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly storage: Storage,
    private readonly utilToasts: UtilToasts,
  ) {}

  async get(): Promise<SignupDraft | undefined> {
    if (this.begun) return this.begun;
    const [ongoing, draft] = await Promise.all([this.storage.get(ONGOING), this.storage.get(DRAFT)]);
    return ongoing && draft ? draft : undefined;
  }

  async keep(draft: SignupDraft) {
    this.begun = draft;
    await Promise.all([this.storage.set(ONGOING, true), this.storage.set(DRAFT, draft)]);
  }

  /**
   * Forgets it, but not before the adult whom a minor has named was asked: only this phone knows who that is. False
   * while nobody knows whether the request arrived.
   */
  async close({ id, info }: SignupDraft): Promise<boolean> {
    const { responsibleDocument: responsibleCPF } = info;
    if (id && responsibleCPF) {
      const result = await this.apiCtrl.c('userdata:DependencyRequest', { customerId: id, responsibleCPF });
      if (result.status === 'error' && isUnanswered(result)) return false;
      if (result.status === 'success') {
        void this.utilToasts.say('success', 'Solicitação de dependência enviada com sucesso!', 3500);
      }
    }
    await this.forget();
    return true;
  }

  async forget() {
    this.begun = undefined;
    await Promise.all([this.storage.remove(ONGOING), this.storage.remove(DRAFT)]);
  }
}
