import { Injectable } from '@angular/core';
import { EnvCtrl } from '@core/env-ctrl';
import { Storage } from '@native/storage';

/** The documents of a sign-in, as digits: a person's CPF, and the company's CNPJ if the person acts for one. */
export interface Documents {
  cpf: string;
  cnpj?: string;
}

const KEY = 'general:data:user_login';

/** The documents typed last, for the next sign-in and for password recovery. */
@Injectable({ providedIn: 'root' })
export class SavedLogin {
  /** Typed in this window. Other windows of a browser write to the same storage, perhaps for another customer. */
  private typed?: Partial<Documents>;

  constructor(
    private readonly storage: Storage,
    private readonly envCtrl: EnvCtrl,
  ) {}

  async get(): Promise<Documents | undefined> {
    // A person's CPF may also be stored as plain text, or as `cnpj`.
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
