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
    /** The CPF of the adult who is to be responsible for a minor. */
    responsibleDocument?: string;
  };
}

const ONGOING = 'signup:status:ongoing';
const DRAFT = 'signup:data:user';

/** The unfinished signup on this phone. */
@Injectable({ providedIn: 'root' })
export class SavedSignup {
  /** The signup begun in this window. In another browser window, somebody may discard the stored one. */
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
   * Asks the adult whom a minor has named to be responsible for the account, and then deletes the draft: only the draft
   * names that adult. Returns false, and keeps the draft, if the request may not have arrived.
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
