import { Component, DestroyRef, signal } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { QUIET } from '@core/api-types';
import { UtilAlerts } from '@core/util-alerts';
import { UtilToasts } from '@core/util-toasts';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { ConsentBox } from '@kit/forms/consent-box';
import { FormStep } from '@kit/forms/form-step';
import { TextField } from '@kit/forms/text-field';
import { NavCtrl } from '@kit/nav-ctrl';
import { Once } from '@kit/once';
import { PrivacyScreen } from '@native/privacy-screen';
import { Storage } from '@native/storage';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import { cardBrand } from './card-brand';
import { inCardList } from './card-list';

interface CardForm {
  number: string;
  holderName: string;
  /** "MMYY" */
  expiration: string;
  securityCode: string;
  cpf: string;
}

/** Registers a credit card that the customer owns. */
@Component({
  selector: 'page-dashboard-servicos-cadastrar-cartao-01-cadastro',
  templateUrl: './01-cadastro.page.html',
  imports: [PAGE_FRAME, ConsentBox, DashboardTabsComponent, FormStep, TextField],
})
export class Dashboard__Servicos_CadastrarCartao__01_CadastroPage {
  readonly pages = { seguranca: screens.DashboardServicosCadastrarCartao02SegurancaPage };
  readonly flag = signal('');
  readonly master = signal(false);

  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly navCtrl: NavCtrl,
    private readonly once: Once,
    private readonly storage: Storage,
    private readonly utilAlerts: UtilAlerts,
    private readonly utilToasts: UtilToasts,
    destroyRef: DestroyRef,
    privacyScreen: PrivacyScreen,
  ) {
    destroyRef.onDestroy(privacyScreen.cover());
  }

  action__detectBrand({ target }: Event) {
    this.flag.update((flag) => cardBrand((target as HTMLInputElement).value, flag));
  }

  action__cancel() {
    this.utilAlerts.create({
      message: 'Tem certeza de que deseja cancelar?</p><p>Os dados informados serão descartados.',
      okButton: { label: 'Continuar cadastrando' },
      cancelButton: { label: 'Cancelar cadastro', action: this.navCtrl.leaving() },
    });
  }

  async action__handleSubmit({ number, holderName, expiration, securityCode, cpf }: CardForm) {
    const user = await this.storage.get('general:data:user_info');
    if (user?.cpf !== cpf) {
      const message = 'O CPF informado é inválido. Você deve ser o proprietário do cartão de crédito.';
      return void this.utilToasts.say('error', message, 4000);
    }
    const registered = await this.once.send(this, {
      // Last digits only: the phone stores a hash of this name, from which a full number could be recovered.
      name: `credit card registration ${number.slice(-4)}`,
      proof: inCardList('se o cartão já está na sua lista de cartões', this.navCtrl),
      next: this.pages.seguranca,
      send: async () => {
        const cards = await this.apiCtrl.c('creditcard:GetCreditCardList', undefined, QUIET);
        if (cards.status === 'error') return { ...cards, uncertain: false };
        const card = {
          number,
          holderName,
          expirationMonth: expiration.slice(0, 2),
          expirationYear: `20${expiration.slice(2)}`,
          securityCode,
          master: this.master() || !cards.data.length,
        };
        return this.apiCtrl.c('creditcard:RegisterCreditCard', card, QUIET);
      },
    });
    if (registered) await this.navCtrl.setRoot(this.pages.seguranca, { cardInfo: { id: registered.data.cardId } });
  }
}
