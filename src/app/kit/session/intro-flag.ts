import { Injectable } from '@angular/core';
import { EnvCtrl } from '@core/env-ctrl';
import { Storage } from '@native/storage';
import type { PageRef } from '../nav-ctrl';

/** An intro that each customer can hide, by its name, or one that is hidden for the whole phone, by its storage key. */
export type Intro = { perUser: string } | { device: DeviceFlag };
type DeviceFlag =
  | 'intro:status:hide'
  | 'emitir_boleto_intro:status:hide'
  | '#Dashboard__CashbackCompras_PagarComParceiroPage--do_not_show_again';

/** Remembers which intros must not show again. */
@Injectable({ providedIn: 'root' })
export class IntroFlag {
  constructor(
    private readonly storage: Storage,
    private readonly envCtrl: EnvCtrl,
  ) {}

  async hidden(intro: Intro): Promise<boolean> {
    return (await this.storage.get(await this.key(intro))) === true;
  }

  /** The page that a menu opens for a key: the one under "…-sem-intro" if the customer has hidden the intro. */
  async pageOf(pages: Readonly<Record<string, PageRef>>, key: string): Promise<PageRef> {
    const past = `${key}-sem-intro`;
    return pages[past in pages && (await this.hidden({ perUser: key })) ? past : key];
  }

  async hide(intro: Intro): Promise<void> {
    await this.storage.set(await this.key(intro), true);
  }

  private async key(intro: Intro) {
    if ('device' in intro) return intro.device;
    const user = await this.storage.get('general:data:user_info');
    const documents = this.envCtrl.envAppCnpj ? [user?.cnpj, user?.cpf] : [user?.cpf];
    return `${documents.join(':')}:intro:${intro.perUser}` as const;
  }
}
