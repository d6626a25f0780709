import { Component } from '@angular/core';
import { Busy } from '../../../kit/busy';
import { PAGE_FRAME } from '../../../kit/elements/page-header';
import { FormStep } from '../../../kit/forms/form-step';
import { NavCtrl } from '../../../kit/nav-ctrl';
import { PasswordCheck } from '../../../kit/password/password-check';
import { PasswordField } from '../../../kit/password/password-field';
import { screens } from '../../../screens';
import { DashboardTabsComponent } from '../tabs/tabs.component';

/** Makes sure that the password is right before it is kept behind the fingerprint. */
@Component({
  selector: 'page-01-touch-senha',
  imports: [PAGE_FRAME, FormStep, PasswordField, DashboardTabsComponent],
  template: `
    <page-header title="Inserir senha" />
    <ion-content>
      <h2>Segurança</h2>
      <kit-form-step
        formKey="enviar-senha"
        submit="Confirmar"
        second="Cancelar"
        (submitted)="action__handleSubmit($event)"
        (secondTapped)="action__cancel()"
      >
        <kit-password-field label="Digite sua senha" />
      </kit-form-step>
    </ion-content>
    <dashboard-tabs active="servicos" />
  `,
})
export class Touch01SenhaPage {
  readonly pages = { registrar: screens.Touch02RegistrarPage };

  constructor(
    private readonly busy: Busy,
    private readonly navCtrl: NavCtrl,
    private readonly passwordCheck: PasswordCheck,
  ) {}

  async action__handleSubmit({ password }: { password: string }) {
    await this.busy.run(this, async () => {
      if (!(await this.passwordCheck.refusal(password))) await this.navCtrl.setRoot(this.pages.registrar, password);
    });
  }

  async action__cancel() {
    await this.navCtrl.popToRoot();
  }
}
