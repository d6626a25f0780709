import { Component, type OnInit, input, signal } from '@angular/core';
import { EnvCtrl } from '@core/env-ctrl';
import { formatDate } from '@kit/dates';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { AddressFields } from '@kit/forms/address-fields';
import { FormStep } from '@kit/forms/form-step';
import { NavCtrl } from '@kit/nav-ctrl';
import { SubUser } from '@kit/session/sub-user';
import { formatDocument, formatPhone } from '@kit/text';
import { type DetailRow, DetailRows } from '@kit/views/detail-rows';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../../tabs/tabs.component';
import type { CellphoneParams } from './cellphone';
import { TypedValues } from './typed-values';

interface BillingAddress {
  zipCode: string;
  addressLine1: string;
  addressLine2: string;
  addressLine3: string;
  neighbourhood: string;
  city: string;
  state: string;
}

/** Shows who takes out the insurance, and asks for the billing address. */
@Component({
  selector: 'page-dashboard-seguros-seguro-celular-06-dados-usuario',
  imports: [PAGE_FRAME, AddressFields, DashboardTabsComponent, DetailRows, FormStep, TypedValues],
  template: `
    <page-header title="Faça sua cotação" />
    <ion-content>
      @if (holder(); as rows) {
        <detail-rows heading="Meus Dados" [rows]="rows" />
      }
      <h2>Informações de Cobrança</h2>
      <form-step
        formKey="seguros-dados-usuario"
        submit="Confirmar e avançar"
        (typed)="action__keep($event)"
        (submitted)="action__handleSubmit($event)"
      >
        <address-fields
          [names]="{
            cep: 'zipCode',
            street: 'addressLine1',
            number: 'addressLine3',
            complement: 'addressLine2',
            district: 'neighbourhood',
            city: 'city',
            state: 'state',
          }"
          [looks]="{
            street: { placeholder: 'Digite o endereço completo' },
            city: { placeholder: 'Cidade' },
            state: { placeholder: 'Estado' },
          }"
          [value]="address()"
        />
      </form-step>
    </ion-content>
    <dashboard-tabs active="home" />
  `,
})
export class DashboardSegurosSeguroCelular06DadosUsuarioPage implements OnInit {
  readonly pages = { proposta: screens.DashboardSegurosSeguroCelular07PropostaPage };
  readonly navParams = input.required<CellphoneParams>();

  readonly holder = signal<DetailRow[] | undefined>(undefined);
  readonly address = signal<
    | Partial<Record<'cep' | 'street' | 'number' | 'complement' | 'district' | 'city' | 'state', string | null>>
    | undefined
  >(undefined);

  constructor(
    private readonly envCtrl: EnvCtrl,
    private readonly navCtrl: NavCtrl,
    private readonly subUser: SubUser,
  ) {}

  async ngOnInit() {
    const user = await this.subUser.person();
    const { cellphoneNumber = '', userData } = this.navParams().cellphoneData;
    this.holder.set([
      ...(this.envCtrl.envAppCnpj
        ? [
            { label: 'Razão Social', value: user.socialname },
            { label: 'CNPJ', value: user.cnpj && formatDocument(user.cnpj) },
          ]
        : []),
      { label: 'Nome Completo', value: user.fullname },
      { label: 'CPF', value: formatDocument(user.cpf ?? '') },
      { label: 'Data de Nascimento', value: user.birthdate && formatDate('DMY', user.birthdate) },
      { label: 'E-mail', value: user.email },
      { label: 'Celular', value: formatPhone(cellphoneNumber) },
    ]);
    const { zipcode, addressline1, addressNumber, addressline2, neighbourhood, city, state } = {
      ...user,
      addressNumber: user.number,
      ...userData,
    };
    this.address.set({
      cep: zipcode,
      street: addressline1,
      number: addressNumber,
      complement: addressline2,
      district: neighbourhood,
      city,
      state,
    });
  }

  /** Drops the old street and city when the CEP changes: the new CEP is looked up only once its field loses focus. */
  action__keep(address: BillingAddress) {
    const { cellphoneData } = this.navParams();
    const isSameCep = cellphoneData.userData?.zipcode === address.zipCode;
    const unknown = { addressLine1: '', neighbourhood: '', city: '', state: '' };
    cellphoneData.userData = userDataOf(isSameCep ? address : { ...address, ...unknown });
  }

  async action__handleSubmit(address: BillingAddress) {
    const { cellphoneData } = this.navParams();
    cellphoneData.userData = userDataOf(address);
    await this.navCtrl.push(this.pages.proposta, { cellphoneData });
  }
}

const userDataOf = ({ zipCode, addressLine1, addressLine2, addressLine3, ...rest }: BillingAddress) => ({
  zipcode: zipCode,
  addressline1: addressLine1,
  addressNumber: addressLine3,
  addressline2: addressLine2,
  ...rest,
});
