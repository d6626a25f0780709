import { Component, type OnInit, computed, input, signal } from '@angular/core';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { FormStep } from '@kit/forms/form-step';
import { TextField } from '@kit/forms/text-field';
import { NavCtrl } from '@kit/nav-ctrl';
import { digits, formatPhone } from '@kit/text';
import { Storage } from '@native/storage';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../../tabs/tabs.component';
import { ImeiField } from '../imei-field';
import type { CellphoneParams } from './cellphone';
import { SelectedPhoneComponent } from './selected-phone.component';
import { TypedValues } from './typed-values';

interface Identity {
  cellphone?: string;
  older?: string;
  imei: string;
}

/** The phone's number, its age and its IMEI. */
@Component({
  selector: 'page-dashboard-seguros-seguro-celular-04-imei',
  templateUrl: './04-imei.page.html',
  imports: [PAGE_FRAME, DashboardTabsComponent, FormStep, ImeiField, SelectedPhoneComponent, TextField, TypedValues],
})
export class DashboardSegurosSeguroCelular04ImeiPage implements OnInit {
  readonly pages = {
    'fotos-aparelho': screens.DashboardSegurosSeguroCelular05FotosAparelhoPage,
    'dados-usuario': screens.DashboardSegurosSeguroCelular06DadosUsuarioPage,
  };
  readonly navParams = input.required<CellphoneParams>();
  /** The initial values of the fields. */
  readonly earlier = computed(() => ({ ...this.navParams().cellphoneData }));
  readonly ages = [
    { label: 'SIM', value: 'yes', moreThanYear: true },
    { label: 'NÃO', value: 'no', moreThanYear: false },
  ];

  /** The account's phone number, formatted. */
  readonly userNumber = signal('');
  readonly usingUserNumber = signal(true);
  readonly typedNumber = signal('');

  constructor(
    private readonly navCtrl: NavCtrl,
    private readonly storage: Storage,
  ) {}

  async ngOnInit() {
    const user = await this.storage.get('general:data:user_info');
    const ownNumber = digits(user?.cellphone ?? '');
    const { cellphoneNumber = ownNumber } = this.earlier();
    this.userNumber.set(formatPhone(ownNumber));
    this.usingUserNumber.set(!!ownNumber && cellphoneNumber === ownNumber);
    if (!this.usingUserNumber()) this.typedNumber.set(cellphoneNumber);
  }

  action__changePhoneNumber() {
    this.typedNumber.set('');
    this.usingUserNumber.update((isUsed) => !isUsed);
    this.navParams().cellphoneData.cellphoneNumber = this.numberOf('');
  }

  action__keep({ cellphone = '', older, imei }: Identity) {
    const moreThanYear = older === undefined ? undefined : older === 'yes';
    Object.assign(this.navParams().cellphoneData, { cellphoneNumber: this.numberOf(cellphone), moreThanYear, imei });
  }

  private numberOf(typed: string) {
    return digits(this.usingUserNumber() ? this.userNumber() : typed);
  }

  async action__handleSubmit(identity: Identity) {
    this.action__keep(identity);
    const { cellphoneData } = this.navParams();
    const next = cellphoneData.plan === 'complete' ? 'fotos-aparelho' : 'dados-usuario';
    await this.navCtrl.push(this.pages[next], { cellphoneData });
  }
}
