import { Injectable } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { Busy } from '@kit/busy';
import { type Drop, NavCtrl } from '@kit/nav-ctrl';
import type { Proof } from '@kit/once';
import { screens } from '@screens';

const LIST = screens.DashboardPixGerenciamentoChaves04ChavesPage;
const CHANGES = [
  LIST,
  screens.DashboardPixGerenciamentoChaves04TokenPage,
  screens.DashboardPixGerenciamentoChaves05SenhaPage,
  screens.DashboardPixGerenciamentoChaves06SolicitacaoPortabilidadePage,
];

/** Opens the list of the account's own keys, as the server has them now. */
@Injectable({ providedIn: 'root' })
export class PixKeyList {
  /** Tells whether a change came through whose answer was lost. */
  readonly proof: Proof = { where: 'as suas chaves PIX', label: 'Ver chaves', open: () => this.reopen() };

  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly busy: Busy,
    private readonly navCtrl: NavCtrl,
  ) {}

  /** Stays on the page when they cannot be loaded. */
  async open() {
    const result = await this.busy.run(this, () => this.apiCtrl.c('pix:GetDictKeys'));
    if (result?.status === 'success') await this.navCtrl.push(LIST, { dictKeys: result.data });
  }

  /** After a change: the pages that made it are left for good, whether the new list loads or not. */
  async reopen(drop: Drop = CHANGES) {
    const result = await this.apiCtrl.c('pix:GetDictKeys');
    const dictKeys = result.status === 'success' ? result.data : undefined;
    await this.navCtrl.pushAndDrop(LIST, { dictKeys }, drop);
  }

  /** After a registration. From the Pix menu over its form for receiving there are four pages: going back skips the form. */
  async reopenWithNew() {
    await this.reopen(this.navCtrl.length() === 4 ? 3 : 2);
  }
}
