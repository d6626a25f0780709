import { Injectable } from '@angular/core';
import { EnvCtrl } from '@core/env-ctrl';
import { Storage } from '@native/storage';

/** Who signs in: a person with the CPF, or somebody for a company, whose CNPJ comes with it. Digits. */
export interface Documents {
  cpf: string;
  cnpj?: string;
}

const KEY = 'general:data:user_login';

/** The documents typed last, for the next sign-in and for a forgotten password. */
@Injectable({ providedIn: 'root' })
export class SavedLogin {
  /** Typed since the start. A browser's windows share the store, and another one may have somebody else signed in. */
  private typed?: Partial<Documents>;

  constructor(
    private readonly storage: Storage,
    private readonly envCtrl: EnvCtrl,
  ) {}

  async get(): Promise<Documents | undefined> {
    // A person's CPF may also stand there as plain text, or under the name of the other document.
    const stored = this.typed ?? (await this.storage.get(KEY));
    const { cpf, cnpj } = typeof stored === 'string' ? { cpf: stored } : (stored ?? {});
    if (this.envCtrl.envAppCnpj) return cnpj ? { cnpj, cpf: cpf ?? '' } : undefined;
    const document = cpf ?? cnpj;
    return document ? { cpf: document } : undefined;
  }

  async set({ cpf, cnpj }: Documents): Promise<void> {
    this.typed = this.envCtrl.envAppCnpj ? { cnpj, cpf } : { cpf };
    await this.storage.set(KEY, this.typed);
  }
}
