import { Component } from '@angular/core';
import { NavCtrl } from '@kit/nav-ctrl';
import { screens } from '@screens';

/** Links the pages of the privacy centre to the terms that the customer has accepted. */
@Component({
  selector: 'privacy-terms',
  host: { class: 'contents' },
  template: `
    <p>Saiba mais sobre como seus dados são utilizados acessando nossa política de privacidade e termos de uso.</p>
    <div class="action action-cancel">
      <button type="button" (click)="action__openTerms()">Acessar Termos</button>
    </div>
  `,
})
export class PrivacyTerms {
  constructor(private readonly navCtrl: NavCtrl) {}

  action__openTerms() {
    return this.navCtrl.push(screens.DashboardOpcoesCentralPrivacidadeTermosPage);
  }
}
