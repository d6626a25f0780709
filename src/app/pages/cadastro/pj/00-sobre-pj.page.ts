import { type AfterViewInit, Component, ElementRef, signal, viewChild } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { QUIET } from '@core/api-types';
import { EnvCtrl } from '@core/env-ctrl';
import { UtilToasts } from '@core/util-toasts';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { FormStep } from '@kit/forms/form-step';
import { liveLookup } from '@kit/forms/live-lookup';
import { TextField } from '@kit/forms/text-field';
import { NavCtrl } from '@kit/nav-ctrl';
import { InAppBrowser } from '@native/browser';
import { screens } from '@screens';

/** Starts the signup of a user whose company is already approved. No page leads here. */
@Component({
  selector: 'page-cadastro-00-sobre-pj',
  template: `
    <page-header title="Validar Acesso" />
    <ion-content>
      <p>
        <b>ATENÇÃO:</b> Se você deseja solicitar a Conta Digital para sua empresa, efetue o cadastro
        <button type="button" class="link" (click)="action__open(links.companySignup)">clicando AQUI.</button>
      </p>
      <p>Os passos a seguir só serão possíveis após o cadastro e a aprovação.</p>
      <p>
        Digite as informações abaixo, SE JÁ TIVER efetuado o cadastro no link informado acima, caso contrário não
        conseguirá prosseguir com a validação do acesso.
      </p>
      <form-step
        formKey="cadastro-00-sobre-pj"
        submit="Prosseguir"
        second="Fazer em outro momento"
        (submitted)="action__handleSubmit($event)"
        (secondTapped)="navCtrl.pop()"
      >
        <div class="field-group data-unmasked" data-name="cnpj" valid="cnpj" required>
          <label for="acessoCnpj">CNPJ</label>
          <input
            #cnpj
            class="field"
            id="acessoCnpj"
            inputmode="numeric"
            autocomplete="off"
            placeholder="00.000.000/0000-00"
          />
        </div>
        <text-field
          label="Razão Social"
          name="socialName"
          optional
          locked
          [value]="socialName()"
          placeholder="Aguarde a razão social"
        />
        <p>
          Validando o acesso você passa a aceitar os
          <button type="button" class="link" (click)="action__open(links.privacy)">Termos e Condições de Uso.</button>
        </p>
      </form-step>
    </ion-content>
  `,
  imports: [PAGE_FRAME, FormStep, TextField],
})
export class Cadastro00SobrePjPage implements AfterViewInit {
  readonly pages = { sobre: screens.Cadastro__01__SobrePage };
  readonly links: EnvCtrl['links'];
  readonly socialName = signal('');
  private readonly cnpj = viewChild.required<ElementRef<HTMLInputElement>>('cnpj');

  constructor(
    readonly navCtrl: NavCtrl,
    private readonly apiCtrl: ApiCtrl,
    private readonly iab: InAppBrowser,
    private readonly utilToasts: UtilToasts,
    envCtrl: EnvCtrl,
  ) {
    this.links = envCtrl.links;
  }

  ngAfterViewInit() {
    liveLookup(
      this.cnpj().nativeElement,
      (text) => {
        this.socialName.set('');
        return text.length === 18 ? this.getName(text.replace(/[./-]/g, '')) : undefined;
      },
      (name) => this.socialName.set(name),
    );
  }

  private async getName(userCNPJ: string): Promise<string> {
    const result = await this.apiCtrl.c('signup:CNPJ_GetInfo', { userCNPJ }, QUIET);
    return result.status === 'success' ? result.data.data.businessName : '';
  }

  async action__handleSubmit({ cnpj, socialName }: { cnpj: string; socialName: string }) {
    if (socialName) await this.navCtrl.push(this.pages.sobre, { pj_data: { cnpj, socialName } });
    else void this.utilToasts.say('error', 'Por favor, informe um CNPJ cadastrado.');
  }

  async action__open(address: string) {
    await this.iab.create(address, '_blank');
  }
}
