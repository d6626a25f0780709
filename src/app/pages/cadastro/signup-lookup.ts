import { type AfterViewInit, Component, ElementRef, input, output, viewChild } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import type { PreRegistration } from '@core/endpoints/userdata';
import { UtilAlerts } from '@core/util-alerts';
import { liveLookup } from '@kit/forms/live-lookup';
import { UtilForms } from '@kit/forms/util-forms';
import { NavCtrl } from '@kit/nav-ctrl';
import { screens } from '@screens';

/** An applicant's document, and the pre-registration if there is one. */
export interface Newcomer {
  /** Digits of the CPF or CNPJ. */
  document: string;
  /** The data that the partner has registered in advance. */
  preRegistration?: PreRegistration;
}

/** Asks for the CPF or CNPJ first, to fill in the data of an applicant whom the partner has pre-registered. */
@Component({
  selector: 'signup-lookup',
  host: { class: 'contents' },
  template: `
    <form class="form" [attr.data-key]="'consulta-' + kind()">
      <div class="field-group" data-name="document" [attr.valid]="kind()">
        <label for="signupDocument">{{ kind() === 'cpf' ? 'CPF' : 'CNPJ' }}</label>
        <input
          #field
          class="field"
          id="signupDocument"
          inputmode="numeric"
          autocomplete="off"
          [placeholder]="kind() === 'cpf' ? '000.000.000-00' : '00.000.000/0000-00'"
        />
      </div>
    </form>
    <div class="actions">
      <div class="action action-cancel">
        <button type="button" (click)="action__leave()">Fazer em outro momento</button>
      </div>
    </div>
  `,
})
export class SignupLookup implements AfterViewInit {
  readonly kind = input.required<'cpf' | 'cnpj'>();
  readonly found = output<Newcomer>();
  private readonly field = viewChild.required<ElementRef<HTMLInputElement>>('field');

  constructor(
    private readonly element: ElementRef<HTMLElement>,
    private readonly apiCtrl: ApiCtrl,
    private readonly navCtrl: NavCtrl,
    private readonly utilAlerts: UtilAlerts,
    private readonly utilForms: UtilForms,
  ) {}

  ngAfterViewInit() {
    this.utilForms.setup(this.element.nativeElement);
    liveLookup(
      this.field().nativeElement,
      (text) => {
        const document = text.replace(/[^a-z\d]/gi, '');
        return document.length === (this.kind() === 'cpf' ? 11 : 14) ? this.getCustomerByDocument(document) : undefined;
      },
      (newcomer) => this.greet(newcomer),
    );
  }

  private async getCustomerByDocument(document: string): Promise<Newcomer> {
    const result = await this.apiCtrl.c('userdata:GetUserByDocumentToCustomerInvitted', document, {
      displayToasts: false,
    });
    return { document, preRegistration: result.status === 'success' ? result.data : undefined };
  }

  private greet(newcomer: Newcomer) {
    if (!newcomer.preRegistration) return this.found.emit(newcomer);
    this.utilAlerts.create({
      message:
        'Oba! Já identificamos que você está pré-cadastrado no APP.</p><p>Isso significa que alguns dados serão preenchidos automaticamente',
      okButton: { label: 'Continuar', action: () => this.found.emit(newcomer) },
      cancelButton: { label: 'Fazer em outro momento', action: () => this.action__leave() },
    });
  }

  async action__leave() {
    await this.navCtrl.setRoot(screens.Login01LoginPage);
  }
}
