import { Component, input } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { UtilToasts } from '@core/util-toasts';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { PasswordCheck } from '@kit/password/password-check';
import { PasswordStep } from '@kit/password/password-step';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import { KeyRegistration, type KeyRequest } from './key-registration';
import { PixKeyList } from './pix-key-list';

/** Asks for the password and registers or deletes a key. */
@Component({
  selector: 'page-dashboard-pix-gerenciamento-chaves-05-senha',
  imports: [PAGE_FRAME, DashboardTabsComponent, PasswordStep],
  template: `
    <page-header title="Gerenciamento de Chaves" />
    <password-step formKey="pix-gerenciamento-chaves-senha" (submitted)="action__handleSubmit($event)">
      <h2>Segurança</h2>
    </password-step>
    <dashboard-tabs active="pix" />
  `,
})
export class DashboardPixGerenciamentoChaves05SenhaPage {
  readonly navParams = input.required<
    { action: 'create'; requestData: KeyRequest } | { action: 'delete'; requestData: { key: string } }
  >();

  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly keyList: PixKeyList,
    private readonly passwordCheck: PasswordCheck,
    private readonly registration: KeyRegistration,
    private readonly utilToasts: UtilToasts,
  ) {}

  async action__handleSubmit({ password }: { password: string }) {
    const { action, requestData } = this.navParams();
    if (action === 'create') await this.registration.run(this, requestData, password);
    else await this.action__deleteKey(requestData.key, password);
  }

  private async action__deleteKey(key: string, password: string) {
    const isDeleted = await this.passwordCheck.send(this, {
      name: `pix key deletion ${key}`,
      proof: this.keyList.proof,
      password,
      check: 'all',
      send: () => this.apiCtrl.c('pix:DeleteDictKeys', { key, password }),
    });
    if (!isDeleted) return;
    await this.keyList.reopen();
    void this.utilToasts.say('success', 'Sua chave foi removida com sucesso!', 6000);
  }
}
