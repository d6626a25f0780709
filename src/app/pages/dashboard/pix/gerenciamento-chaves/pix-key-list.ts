import { Injectable } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { Busy } from '@kit/busy';
import { type Drop, NavCtrl } from '@kit/nav-ctrl';
import type { Proof } from '@kit/once';
import { screens } from '@screens';

const LIST = screens.DashboardPixGerenciamentoChaves04ChavesPage;
const CHANGE_PAGES = [
  LIST,
  screens.DashboardPixGerenciamentoChaves04TokenPage,
  screens.DashboardPixGerenciamentoChaves05SenhaPage,
  screens.DashboardPixGerenciamentoChaves06SolicitacaoPortabilidadePage,
];

/** Opens the list of the account's own keys, as the server has them now. */
@Injectable({ providedIn: 'root' })
export class PixKeyList {
  /** Where the customer can check a change whose response was lost. */
  readonly proof: Proof = { where: 'as suas chaves PIX', label: 'Ver chaves', open: () => this.reopen() };

  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly busy: Busy,
    private readonly navCtrl: NavCtrl,
  ) {}

  /** Stays on the current page if the keys cannot be loaded. */
  async open() {
    const result = await this.busy.run(this, () => this.apiCtrl.c('pix:GetDictKeys'));
    if (result?.status === 'success') await this.navCtrl.push(LIST, { dictKeys: result.data });
  }

  /** Opens the list after a change and closes the pages that made it, even if the keys cannot be loaded. */
  async reopen(drop: Drop = CHANGE_PAGES) {
    const result = await this.apiCtrl.c('pix:GetDictKeys');
    const dictKeys = result.status === 'success' ? result.data : undefined;
    await this.navCtrl.pushAndDrop(LIST, { dictKeys }, drop);
  }

  /**
   * Opens the list after a registration. Four open pages mean that the customer came from the form for receiving a Pix:
   * that form is closed too.
   */
  async reopenWithNew() {
    await this.reopen(this.navCtrl.length() === 4 ? 3 : undefined);
  }
}
