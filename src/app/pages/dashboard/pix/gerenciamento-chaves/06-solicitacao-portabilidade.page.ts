import { Component, computed, input } from '@angular/core';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { pixKeyText } from '@kit/forms/pix-key';
import { PasswordStep } from '@kit/password/password-step';
import { DetailRows } from '@kit/views/detail-rows';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import { KeyRegistration, type KeyRequest } from './key-registration';

const LABELS = { CPF: 'CPF', CNPJ: 'CNPJ', PHONE: 'Celular', EMAIL: 'E-mail', EVP: 'EVP' };

/** Asks the institution that holds a key to hand it over. */
@Component({
  selector: 'page-dashboard-pix-gerenciamento-chaves-06-solicitacao-portabilidade',
  imports: [PAGE_FRAME, DashboardTabsComponent, DetailRows, PasswordStep],
  template: `
    <page-header title="Solicitação de chave PIX" />
    <password-step formKey="pix-gerenciamento-chaves-senha" (submitted)="action__handleSubmit($event)">
      <h2>Associar chave PIX</h2>
      <p>
        Ao solicitar a portabilidade da chave PIX. você será notificado em sua conta na outra instituição. O prazo
        máximo para conclusão é de 7 dias úteis.
      </p>
      <detail-rows heading="Chave solicitada" [rows]="[key()]" />
    </password-step>
    <dashboard-tabs active="pix" />
  `,
})
export class DashboardPixGerenciamentoChaves06SolicitacaoPortabilidadePage {
  readonly navParams = input.required<{ requestData: KeyRequest }>();
  readonly key = computed(() => {
    const { keyType, key = '' } = this.navParams().requestData;
    return { label: LABELS[keyType], value: pixKeyText(keyType, key) };
  });

  constructor(private readonly registration: KeyRegistration) {}

  action__handleSubmit({ password }: { password: string }) {
    return this.registration.run(this, this.navParams().requestData, password, this.registration.portabilityProof);
  }
}
