import { Component } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import type { ApiResult, CallOptions } from '@core/api-types';
import type { InvitedUser } from '@core/endpoints/userdata/members';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { Gates } from '@kit/gates';
import { NavCtrl } from '@kit/nav-ctrl';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import { PeopleList } from '../people-list';

/** The users invited to the company's account. */
@Component({
  selector: 'page-dashboard-servicos-usuarios',
  imports: [PAGE_FRAME, DashboardTabsComponent, PeopleList],
  template: `
    <page-header title="Meus Usuários" />
    <ion-content>
      <people-list
        #list
        placeholder="Busque um usuário"
        empty="Nenhum usuário encontrado."
        [load]="load"
        (opened)="action__viewUser($event, list)"
        (created)="action__addNew(list)"
      />
    </ion-content>
    <dashboard-tabs active="servicos" />
  `,
})
export class DashboardServicosUsuariosPage {
  readonly pages = {
    'cadastrar-usuario': screens.DashboardServicosUsuariosCadastrarPage,
    'ver-usuario': screens.DashboardServicosUsuarioVerUsuarioPage,
  };

  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly gates: Gates,
    private readonly navCtrl: NavCtrl,
  ) {}

  /** All changes here require the soft token. */
  async ionViewWillEnter() {
    await this.gates.softToken({
      message: 'Você precisa habilitar o seu Token para conseguir cadastrar usuários.',
      back: 'leave',
    });
  }

  readonly load = async (options: CallOptions): Promise<ApiResult<InvitedUser[]>> => {
    const result = await this.apiCtrl.c('userdata:GetUsers', undefined, options);
    if (result.status === 'error') return result;
    const users = result.data.filter(({ deleted }) => !deleted);
    // A person's `businessName` is that of the company, the same for every user.
    return { ...result, data: users.map((user) => (user.name ? { ...user, businessName: null } : user)) };
  };

  async action__viewUser(invitedUserInfo: InvitedUser, list: PeopleList<InvitedUser>) {
    await this.navCtrl.ask(this.pages['ver-usuario'], { invitedUserInfo });
    await list.action__load();
  }

  async action__addNew(list: PeopleList<InvitedUser>) {
    await this.navCtrl.ask(this.pages['cadastrar-usuario']);
    await list.action__load();
  }
}
