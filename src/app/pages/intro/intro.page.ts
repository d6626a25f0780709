import { Component } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { Pager } from '@kit/elements/pager';
import { NavCtrl } from '@kit/nav-ctrl';
import { Storage } from '@native/storage';
import { screens } from '@screens';

/** What a new customer sees first: three slides, and buttons to sign up or sign in. */
@Component({ selector: 'page-intro', templateUrl: './intro.page.html', imports: [PAGE_FRAME, Pager] })
export class IntroPage {
  readonly pages = {
    cadastro: screens.Cadastro__01__SobrePage,
    cadastroPJ: screens.Cadastro__PessoaJuridicaPage,
    login: screens.Login01LoginPage,
  };
  readonly texts = [
    'Você está prestes a se conectar em uma surpreendente carteira digital.',
    'E fazer parte de uma comunidade forte, que vive bem o presente, mas conectada ao futuro.',
    'Comece agora sua experiência!',
  ];

  constructor(
    private readonly navCtrl: NavCtrl,
    private readonly apiCtrl: ApiCtrl,
    private readonly storage: Storage,
  ) {}

  async action__nextPage(key: 'cadastro' | 'login') {
    await this.storage.set('intro:status:hide', true);
    if (key === 'login') await this.navCtrl.push(this.pages.login);
    else if (this.apiCtrl.envAppCnpj) await this.navCtrl.push(this.pages.cadastroPJ);
    else await this.navCtrl.push(this.pages.cadastro);
  }
}
