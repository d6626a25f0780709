import { Component, computed, input } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import type { InvitedUser } from '@core/endpoints/userdata/members';
import { UtilToasts } from '@core/util-toasts';
import { Busy } from '@kit/busy';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { FormStep } from '@kit/forms/form-step';
import { NavCtrl } from '@kit/nav-ctrl';
import { DashboardTabsComponent } from '../../tabs/tabs.component';

/** Operations that a user may either perform or only request from the company's administration. */
const OPERATIONS = [
  { operation: 'ted', label: 'TED', does: 'Pode realizar TED', asks: 'Solicita TED' },
  { operation: 'payment', label: 'Pagamentos', does: 'Pode realizar pagamentos', asks: 'Solicita pagamentos' },
  { operation: 'pix-transfer', label: 'PIX', does: 'Efetua PIX', asks: 'Solicita PIX' },
];

/** The permissions of one of the company's invited users. */
@Component({
  selector: 'page-dashboard-servicos-usuario-ver-usuario',
  imports: [PAGE_FRAME, DashboardTabsComponent, FormStep],
  template: `
    <page-header title="Meus Usuários" />
    <ion-content>
      <h2>Permissões do Usuário</h2>
      <form-step
        formKey="editar-permissoes-usuario"
        submit="Atualizar permissões"
        second="Voltar"
        (submitted)="action__handleSubmit($event)"
        (secondTapped)="action__cancel()"
      >
        @for (pair of permissions(); track pair.operation) {
          <fieldset
            class="field-group choices"
            data-type="radio"
            [attr.aria-label]="pair.label"
            [attr.data-name]="pair.operation"
          >
            @for (choice of pair.choices; track choice.name) {
              <label>
                <input
                  class="field"
                  type="radio"
                  [name]="pair.operation"
                  [value]="choice.name"
                  [checked]="choice.value"
                />
                {{ choice.displayName }}
              </label>
            }
          </fieldset>
        }
      </form-step>
    </ion-content>
    <dashboard-tabs active="servicos" />
  `,
})
export class DashboardServicosUsuarioVerUsuarioPage {
  readonly navParams = input.required<{ invitedUserInfo: InvitedUser }>();
  private readonly known = computed(() => this.navParams().invitedUserInfo.permissions ?? []);
  readonly permissions = computed(() => {
    const held = this.known().filter(({ value }) => value);
    const choice = (name: string, displayName: string) => ({
      name,
      displayName,
      value: held.some((permission) => permission.name === name),
    });
    return OPERATIONS.map(({ operation, label, does, asks }) => ({
      operation,
      label,
      choices: [choice(operation, does), choice(`ask-for-${operation}`, asks)],
    }));
  });

  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly busy: Busy,
    private readonly navCtrl: NavCtrl,
    private readonly utilToasts: UtilToasts,
  ) {}

  /** Grants the chosen permission of each pair and revokes the other. A pair without a choice stays as it is. */
  async action__handleSubmit(chosen: Record<string, string>) {
    const permissions = this.known().map((permission) => {
      const choice = chosen[permission.name.replace('ask-for-', '')];
      return choice ? { ...permission, value: permission.name === choice } : permission;
    });
    // The user's record lists no permissions to change.
    if (!permissions.length) return void this.utilToasts.create('serverError');
    await this.busy.hold(this, async () => {
      const result = await this.apiCtrl.c('userdata:UpdateUser', { invitedUserInfo: { permissions } });
      if (result.status === 'error') return;
      void this.utilToasts.say('success', 'Usuário atualizado com sucesso!');
      await this.navCtrl.pop();
    });
  }

  async action__cancel() {
    await this.navCtrl.pop();
  }
}
