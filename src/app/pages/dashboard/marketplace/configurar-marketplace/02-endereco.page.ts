import { Component, computed, input } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import type { Marketplace } from '@core/endpoints/userdata';
import { UtilToasts } from '@core/util-toasts';
import { Busy } from '@kit/busy';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { AddressFields } from '@kit/forms/address-fields';
import { FormStep } from '@kit/forms/form-step';
import { TextField } from '@kit/forms/text-field';
import { NavCtrl } from '@kit/nav-ctrl';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import { ShopHeading } from './shop-heading';

type ShopAddress = Pick<
  Marketplace,
  'zipcode' | 'address' | 'addressNumber' | 'complement' | 'neighborhood' | 'city' | 'state'
>;

/** The second step of opening a shop: its address. */
@Component({
  selector: 'page-dashboard-opcoes-configurar-marketplace-02-endereco',
  imports: [PAGE_FRAME, AddressFields, DashboardTabsComponent, FormStep, ShopHeading, TextField],
  template: `
    <page-header title="Marketplace" />
    <ion-content>
      <shop-heading>Endereço comercial da empresa</shop-heading>
      <form-step
        formKey="02-endereco"
        submit="Prosseguir"
        second="Cancelar"
        (submitted)="action__handleSubmit($event)"
        (secondTapped)="cancel()"
      >
        <address-fields
          [names]="{
            cep: 'zipcode',
            street: 'address',
            number: 'addressNumber',
            complement: 'complement',
            district: 'neighborhood',
            city: 'city',
            state: 'state',
          }"
          [looks]="{ district: { maxlength: 30 } }"
          [value]="stored()"
        />
        <text-field label="País" value="Brasil" locked optional />
      </form-step>
    </ion-content>
    <dashboard-tabs active="opcoes" />
  `,
})
export class DashboardOpcoesConfigurarMarketplace02EnderecoPage {
  readonly navParams = input.required<{ marketplace: Marketplace; onSave?: (changed: Marketplace) => void }>();
  readonly pages = {
    opcoes: screens.DashboardOpcoesPage,
    'regra-cashback': screens.DashboardOpcoesConfigurarMarketplace02RegraCashbackPage,
  };
  readonly stored = computed(() => {
    const {
      zipcode: cep,
      address,
      addressNumber: number,
      complement,
      neighborhood,
      ...rest
    } = this.navParams().marketplace;
    const { city, state } = rest;
    // An incomplete address is filled in from its CEP.
    const isWhole = address && number && city;
    return { cep, number, complement, ...(isWhole && { street: address, district: neighborhood, city, state }) };
  });

  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly busy: Busy,
    private readonly navCtrl: NavCtrl,
    private readonly utilToasts: UtilToasts,
  ) {}

  cancel() {
    return this.navCtrl.setRoot(this.pages.opcoes);
  }

  async action__handleSubmit(data: ShopAddress) {
    const { marketplace, onSave } = this.navParams();
    await this.busy.run(this, async () => {
      const result = await this.apiCtrl.c('userdata:UpdateMarketplace', { ...data, site: marketplace.site });
      if (result.status === 'error') return;
      onSave?.(result.data);
      void this.utilToasts.say('success', 'Informações de endereço salvas com sucesso!', 3500);
      await this.navCtrl.push(this.pages['regra-cashback'], { marketplace: result.data });
    });
  }
}
