import { Component, input, type OnInit } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { QUIET } from '@core/api-types';
import type { PasswordRecoveryPayload } from '@core/endpoints/userdata';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { FormStep } from '@kit/forms/form-step';
import { NavCtrl } from '@kit/nav-ctrl';
import { Once } from '@kit/once';
import { NewPassword } from '@kit/password/new-password';
import { Position } from '@kit/position';
import { screens } from '@screens';

/** Takes the new password, and sends it for review with the selfie and the position. */
@Component({
  selector: 'login-08-redefinir-senha-cadastrar-senha',
  imports: [PAGE_FRAME, FormStep, NewPassword],
  template: `
    <page-header title="Cadastre sua senha" />
    <ion-content>
      <form-step formKey="cadastro-04-cadastrar-senha" submit="Alterar" (submitted)="handleSubmit($event)">
        <new-password [birthDate]="navParams().routePayload.birthDate" />
      </form-step>
    </ion-content>
  `,
})
export class Login08RedefinirSenhaCadastrarSenhaPage implements OnInit {
  readonly navParams = input.required<{ routePayload: PasswordRecoveryPayload; selfieWithDocument: string }>();
  readonly pages = { sucesso: screens.Login08RedefinirSenhaSucessoPage };
  private userLocation = 'unknown';

  constructor(
    private readonly navCtrl: NavCtrl,
    private readonly apiCtrl: ApiCtrl,
    private readonly once: Once,
    private readonly position: Position,
  ) {}

  async ngOnInit() {
    await this.getUserLocation();
  }

  /** The request does not wait for the position, which may stay "unknown". */
  private async getUserLocation() {
    const place = await this.position.get({
      options: { enableHighAccuracy: false, timeout: 8000, maximumAge: 0 },
      alert:
        'Para sua segurança, precisamos da sua localização para alterar a senha.</p><p>Por favor, permita o acesso nas configurações do app em seu aparelho e ative o GPS.',
      retryOnReturn: true,
    });
    if (place) this.userLocation = `${place.lat},${place.lng}`;
  }

  async handleSubmit({ password }: { password: string }) {
    const { selfieWithDocument: selfie, routePayload } = this.navParams();
    const { cpf, cnpj } = routePayload;
    const request = { localization: this.userLocation, selfie, password, cpf, cnpj };
    const isRequested = await this.once.send(this, {
      name: `password recovery ${cpf} ${cnpj}`,
      proof: { where: 'nas próximas horas se já consegue entrar com a nova senha' },
      next: this.pages.sucesso,
      send: () => this.apiCtrl.c('userdata:SendRequestPassowordChange', request, QUIET),
    });
    // Leaves no earlier page to go back to: the codes are used up.
    if (isRequested) await this.navCtrl.setRoot(this.pages.sucesso);
  }
}
