import { Component, ElementRef, type OnInit, computed, signal } from '@angular/core';
import { EnvCtrl } from '@core/env-ctrl';
import type { UserInfo } from '@core/user-info';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { FormStep } from '@kit/forms/form-step';
import { TextField } from '@kit/forms/text-field';
import { NavCtrl } from '@kit/nav-ctrl';
import { SubUser } from '@kit/session/sub-user';
import { formatDocument, formatMask, formatPhone } from '@kit/text';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import { AccountCards } from '../account-cards';

/** The new contact details that the customer asks for. Either may be missing. */
export interface NewUserData {
  newEmail?: string;
  /** Digits only. */
  newCellphone?: string;
}

interface Row {
  label: string;
  value?: string | null;
  /** Shown if there is no value. */
  empty?: string;
  /** The form field that changes the value. */
  field?: keyof NewUserData;
}

/** Shows the customer's registered data, with a form to change the e-mail address or phone. */
@Component({
  selector: 'page-dashboard-opcoes-dados-cadastrais',
  templateUrl: './dados-cadastrais.page.html',
  imports: [PAGE_FRAME, DashboardTabsComponent, FormStep, TextField],
})
export class DashboardOpcoesDadosCadastraisPage implements OnInit {
  readonly pages = { senha: screens.DashboardOpcoesDadosCadastraisSenhaPage };
  readonly userData = signal<Partial<UserInfo>>({});
  readonly changeEmail = signal(false);
  readonly changeCellphone = signal(false);

  readonly general = computed(() => {
    const { socialname, cnpj, fullname, cpf, birthdate, email, cellphone } = this.userData();
    const company: Row[] = [
      { label: 'Razão Social', value: socialname },
      { label: 'CNPJ', value: formatDocument(cnpj ?? '') },
    ];
    const rows: Row[] = [
      ...(this.envCtrl.envAppCnpj ? company : []),
      { label: 'Nome Completo', value: fullname },
      { label: 'CPF', value: formatDocument(cpf ?? '') },
      { label: 'Data de Nascimento', value: birthdate?.split('-').reverse().join('/') },
    ];
    if (!this.changeEmail())
      rows.push({ label: 'E-mail', value: email, empty: 'Digite seu e-mail', field: 'newEmail' });
    if (!this.changeCellphone()) {
      const value = formatPhone(cellphone ?? '');
      rows.push({ label: 'Celular', value, empty: '(00) 00000-0000', field: 'newCellphone' });
    }
    return rows;
  });
  readonly billing = computed((): Row[] => {
    const { zipcode, addressline1, number, addressline2, neighbourhood, city, state } = this.userData();
    return [
      { label: 'CEP', value: formatMask(zipcode ?? '', '00000-000'), empty: '00000-000' },
      { label: 'Endereço Completo', value: addressline1, empty: 'Digite seu endereço completo' },
      { label: 'Número', value: number, empty: 'Digite o número' },
      { label: 'Complemento', value: addressline2, empty: 'Casa, apartamento, bloco...' },
      { label: 'Bairro', value: neighbourhood, empty: 'Digite o bairro' },
      { label: 'Cidade', value: city, empty: 'Sua cidade' },
      { label: 'Estado', value: state, empty: 'Seu estado' },
    ];
  });
  readonly sections = computed(() => [
    { title: 'Informações Gerais', rows: this.general() },
    { title: 'Informações de Cobrança', rows: this.billing() },
  ]);

  constructor(
    private readonly accountCards: AccountCards,
    private readonly element: ElementRef<HTMLElement>,
    private readonly envCtrl: EnvCtrl,
    private readonly navCtrl: NavCtrl,
    private readonly subUser: SubUser,
  ) {}

  /** Reloads the data from the server: the customer confirms a new e-mail address or phone outside the app. */
  async ngOnInit() {
    this.userData.set(await this.subUser.person());
    await Promise.all([this.accountCards.reload(), this.envCtrl.isSubUser && this.subUser.reload()]);
    this.userData.set(await this.subUser.person());
  }

  action__changeDisplay(field: keyof NewUserData) {
    (field === 'newEmail' ? this.changeEmail : this.changeCellphone).set(true);
    setTimeout(() => this.element.nativeElement.querySelector<HTMLElement>(`[data-name=${field}] input`)?.focus(), 100);
  }

  async action__handleSubmit({ newEmail, newCellphone }: NewUserData) {
    const newUserData = { ...(newEmail && { newEmail }), ...(newCellphone && { newCellphone }) };
    await this.navCtrl.push(this.pages.senha, { newUserData });
  }
}
