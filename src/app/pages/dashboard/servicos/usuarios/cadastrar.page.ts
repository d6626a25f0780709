import { Component } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import type { SubUserInvitation } from '@core/endpoints/userdata/members';
import { UtilAlerts } from '@core/util-alerts';
import { UtilToasts } from '@core/util-toasts';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { FormStep } from '@kit/forms/form-step';
import { TextField } from '@kit/forms/text-field';
import { NavCtrl } from '@kit/nav-ctrl';
import { Once } from '@kit/once';
import { DashboardTabsComponent } from '../../tabs/tabs.component';

/** Invites a user to the company's account. They have no permissions until the holder grants some. */
@Component({
  selector: 'page-dashboard-servicos-usuarios-cadastrar',
  templateUrl: './cadastrar.page.html',
  imports: [PAGE_FRAME, DashboardTabsComponent, FormStep, TextField],
})
export class DashboardServicosUsuariosCadastrarPage {
  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly navCtrl: NavCtrl,
    private readonly once: Once,
    private readonly utilAlerts: UtilAlerts,
    private readonly utilToasts: UtilToasts,
  ) {}

  async action__handleSubmit({ name, cpf, email, cellphone }: SubUserInvitation) {
    const invited = await this.once.send(this, {
      name: `invitation ${cpf}`,
      proof: { where: 'a lista de usuários', label: 'Ver usuários', open: () => this.navCtrl.pop() },
      send: () => this.apiCtrl.c('userdata:InvitePJUser', { name: name.trim(), cpf, email, cellphone }),
    });
    if (!invited) return;
    void this.utilToasts.say('success', 'Usuário cadastrado com sucesso!');
    await this.navCtrl.pop();
  }

  action__cancel() {
    this.utilAlerts.create({
      message: 'Tem certeza de que deseja cancelar?</p><p>Os dados informados serão descartados.',
      okButton: { label: 'Continuar cadastrando' },
      cancelButton: { label: 'Cancelar cadastro', action: () => this.navCtrl.pop() },
    });
  }
}
