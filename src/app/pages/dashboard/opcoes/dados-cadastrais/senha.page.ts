import { Component, type OnInit, input } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { UtilToasts } from '@core/util-toasts';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { Gates } from '@kit/gates';
import { NavCtrl } from '@kit/nav-ctrl';
import { PasswordCheck } from '@kit/password/password-check';
import { PasswordStep } from '@kit/password/password-step';
import { Storage } from '@native/storage';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import type { NewUserData } from './dados-cadastrais.page';

const WAYS = ['email', 'sms', 'both'] as const;

/** Asks where to send the confirmation of the new contact details, and for the password. */
@Component({
  selector: 'page-dashboard-opcoes-dados-cadastrais-senha',
  templateUrl: './senha.page.html',
  imports: [PAGE_FRAME, DashboardTabsComponent, PasswordStep],
})
export class DashboardOpcoesDadosCadastraisSenhaPage implements OnInit {
  readonly navParams = input.required<{ newUserData: NewUserData }>();
  readonly ways = ['Email', 'SMS', 'Ambos'];

  constructor(
    readonly navCtrl: NavCtrl,
    private readonly apiCtrl: ApiCtrl,
    private readonly gates: Gates,
    private readonly passwordCheck: PasswordCheck,
    private readonly storage: Storage,
    private readonly utilToasts: UtilToasts,
  ) {}

  async ngOnInit() {
    const message = 'Você precisa habilitar o seu Token para conseguir alterar seus dados.';
    await this.gates.softToken({ message, back: 'leave' });
  }

  async action__handleSubmit({ confirmationType, password }: { confirmationType: number; password: string }) {
    const user = await this.storage.get('general:data:user_info');
    if (!user) return;
    const { newUserData } = this.navParams();
    const isAsked = await this.passwordCheck.send(this, {
      name: `contact data ${newUserData.newEmail ?? ''} ${newUserData.newCellphone ?? ''}`,
      isOwn: true,
      proof: { where: 'se você recebeu a nossa mensagem para validar a alteração' },
      password,
      check: 'all',
      send: () =>
        this.apiCtrl.c('userdata:UserUpdateOwnData', {
          id: user.id,
          confirmationType: WAYS[confirmationType],
          password,
          ...newUserData,
        }),
    });
    if (!isAsked) return;
    void this.utilToasts.say(
      'success',
      'Solicitação de alteração de dados enviada com sucesso! Por favor, valide no Tipo de Confirmação selecionado.',
      6000,
    );
    await this.navCtrl.popToRoot();
  }
}
