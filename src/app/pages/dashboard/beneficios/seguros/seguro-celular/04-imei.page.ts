import { Component, type OnInit, computed, input, signal } from '@angular/core';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { FormStep } from '@kit/forms/form-step';
import { TextField } from '@kit/forms/text-field';
import { NavCtrl } from '@kit/nav-ctrl';
import { formatMask } from '@kit/text';
import { Storage } from '@native/storage';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../../tabs/tabs.component';
import { ImeiField } from '../imei-field';
import type { CellphoneParams } from './cellphone';
import { SelectedPhoneComponent } from './selected-phone.component';

const digits = (text: string) => text.replace(/\D/g, '');

/** The phone's number, its age and its IMEI. */
@Component({
  selector: 'page-dashboard-seguros-seguro-celular-04-imei',
  templateUrl: './04-imei.page.html',
  imports: [PAGE_FRAME, DashboardTabsComponent, FormStep, ImeiField, SelectedPhoneComponent, TextField],
})
export class DashboardSegurosSeguroCelular04ImeiPage implements OnInit {
  readonly pages = {
    'fotos-aparelho': screens.DashboardSegurosSeguroCelular05FotosAparelhoPage,
    'dados-usuario': screens.DashboardSegurosSeguroCelular06DadosUsuarioPage,
  };
  readonly navParams = input.required<CellphoneParams>();
  readonly earlier = computed(() => this.navParams().cellphoneData());
  readonly ages = [
    { label: 'SIM', value: 'yes', moreThanYear: true },
    { label: 'NÃO', value: 'no', moreThanYear: false },
  ];

  /** The account's, as people write it. */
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
    this.userNumber.set(formatMask(ownNumber, '(00) 00000-0000'));
    this.usingUserNumber.set(!!ownNumber && cellphoneNumber === ownNumber);
    if (!this.usingUserNumber()) this.typedNumber.set(cellphoneNumber);
  }

  action__changePhoneNumber() {
    this.typedNumber.set('');
    this.usingUserNumber.update((isUsed) => !isUsed);
  }

  async action__handleSubmit({ cellphone = '', older, imei }: { cellphone?: string; older: string; imei: string }) {
    const { cellphoneData } = this.navParams();
    const cellphoneNumber = digits(this.usingUserNumber() ? this.userNumber() : cellphone);
    cellphoneData.update((data) => ({ ...data, cellphoneNumber, moreThanYear: older === 'yes', imei }));
    const next = cellphoneData().plan === 'complete' ? 'fotos-aparelho' : 'dados-usuario';
    await this.navCtrl.push(this.pages[next], { cellphoneData });
  }
}
