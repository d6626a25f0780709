import { Injectable } from '@angular/core';
import { EnvCtrl } from '../core/env-ctrl';
import type { UserInfo } from '../core/user-info';
import { Storage } from '../native/storage';

/** An intro that each customer hides for themselves, by its word; or one for the whole phone, by its storage key. */
export type Intro = { perUser: string } | { device: string };

/** Remembers which intros nobody wants to see again. */
@Injectable({ providedIn: 'root' })
export class IntroFlag {
  constructor(
    private readonly storage: Storage,
    private readonly envCtrl: EnvCtrl,
  ) {}

  async hidden(intro: Intro): Promise<boolean> {
    return (await this.storage.get(await this.key(intro))) === true;
  }

  async hide(intro: Intro): Promise<void> {
    await this.storage.set(await this.key(intro), true);
  }

  private async key(intro: Intro): Promise<string> {
    if ('device' in intro) return intro.device;
    const user = await this.storage.get<UserInfo>('general:data:user_info');
    const documents = this.envCtrl.envAppCnpj ? [user?.cnpj, user?.cpf] : [user?.cpf];
    return [...documents, 'intro', intro.perUser].join(':');
  }
}
