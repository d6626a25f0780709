import { Component, input, signal } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import type { CardRequest } from '@core/endpoints/userdata/cards';
import { UtilToasts } from '@core/util-toasts';
import { Busy } from '@kit/busy';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { AddressFields } from '@kit/forms/address-fields';
import { ConsentBox } from '@kit/forms/consent-box';
import { FormStep } from '@kit/forms/form-step';
import { TextField } from '@kit/forms/text-field';
import { NavCtrl } from '@kit/nav-ctrl';
import { Storage } from '@native/storage';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';

type Address = Pick<CardRequest, 'zipcode' | 'street' | 'number' | 'complement' | 'district' | 'city' | 'state'>;

/** Asks for the delivery address of the new card. */
@Component({
  selector: 'page-dashboard-opcoes-solicitar-cartao-02-dados',
  imports: [PAGE_FRAME, AddressFields, ConsentBox, DashboardTabsComponent, FormStep, TextField],
  template: `
    <page-header title="Solicitar Novo Cartão" />
    <ion-content>
      <h2>Dados para correspondência</h2>
      <consent-box [checked]="false" (checkedChange)="action__useOwn($event)">Utilizar dados cadastrados</consent-box>
      <form-step
        formKey="solicitar-cartao-02-dados"
        submit="Confirmar Endereço"
        (submitted)="action__handleSubmit($event)"
      >
        <address-fields [names]="names" [value]="own()" />
        <text-field label="País" value="Brasil" locked optional />
      </form-step>
    </ion-content>
    <dashboard-tabs active="servicos" />
  `,
})
export class Dashboard__Opcoes_Cartoes__SolicitarCartao__02__DadosPage {
  readonly navParams = input.required<{ holderName: string }>();
  readonly pages = { senha: screens.DashboardOpcoesSolicitarCartao03SenhaPage };
  readonly names = {
    cep: 'zipcode',
    street: 'street',
    number: 'number',
    complement: 'complement',
    district: 'district',
    city: 'city',
    state: 'state',
  };
  /** The registered CEP, number and complement. The CEP look-up fills in the rest. */
  readonly own = signal<{ cep?: string; number?: string; complement?: string | null } | undefined>(undefined);

  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly busy: Busy,
    private readonly navCtrl: NavCtrl,
    private readonly storage: Storage,
    private readonly utilToasts: UtilToasts,
  ) {}

  async action__useOwn(isWanted: boolean) {
    if (!isWanted) return this.own.set({});
    const user = await this.storage.get('general:data:user_info');
    if (user?.zipcode) this.own.set({ cep: user.zipcode, number: user.number, complement: user.addressline2 });
  }

  async action__handleSubmit(address: Address) {
    await this.busy.run(this, async () => {
      const result = await this.apiCtrl.c('userdata:RequestCardProductInfo');
      if (result.status === 'error') {
        const message = 'Ocorreu um erro ao processar dados de cartão. Por favor, tente novamente mais tarde.';
        return void this.utilToasts.say('error', message);
      }
      await this.navCtrl.push(this.pages.senha, {
        requestData: {
          ...address,
          productId: result.data.id,
          holderName: this.navParams().holderName,
          fees: { requestCard: 0, withdraw: 0, purchase: 0 },
        },
      });
    });
  }
}
