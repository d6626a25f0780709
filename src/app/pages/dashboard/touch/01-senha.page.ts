import { Component } from '@angular/core';
import { Busy } from '@kit/busy';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { NavCtrl } from '@kit/nav-ctrl';
import { PasswordCheck } from '@kit/password/password-check';
import { PasswordStep } from '@kit/password/password-step';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../tabs/tabs.component';

/** Checks the password before it is stored behind the fingerprint. */
@Component({
  selector: 'page-01-touch-senha',
  imports: [PAGE_FRAME, PasswordStep, DashboardTabsComponent],
  template: `
    <page-header title="Inserir senha" />
    <password-step
      formKey="enviar-senha"
      second="Cancelar"
      (submitted)="action__handleSubmit($event)"
      (secondTapped)="action__cancel()"
    >
      <h2>Segurança</h2>
    </password-step>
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
