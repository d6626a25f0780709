import { Component } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { UtilToasts } from '@core/util-toasts';
import { Busy } from '@kit/busy';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { FormStep } from '@kit/forms/form-step';
import { MothersNameField } from '@kit/forms/mothers-name';
import { TextField } from '@kit/forms/text-field';
import { NavCtrl } from '@kit/nav-ctrl';
import { normalize } from '@kit/text';
import { Storage } from '@native/storage';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import { AboutQuestion } from './about-question';

interface PersonalData {
  /** "YYYY-MM-DD" */
  birthday: string;
  mothersName: string;
  omitMothersName: string[];
}

/** Reduces a name to plain letters: the field accepts no apostrophes or hyphens, but the record may have them. */
const plain = (name: string) => normalize(name.toLowerCase()).replace(/\P{L}/gu, '');

/** For customers who have forgotten the security answer: checks their personal data, then e-mails a code. */
@Component({
  selector: 'page-dashboard-opcoes-alterar-pergunta-confirmacao-dados',
  templateUrl: './confirmacao-dados.page.html',
  imports: [PAGE_FRAME, AboutQuestion, DashboardTabsComponent, FormStep, MothersNameField, TextField],
})
export class DashboardOpcoesAlterarPerguntaConfirmacaoDadosPage {
  readonly pages = { 'validar-token': screens.DashboardOpcoesAlterarPerguntaValidarTokenPage };

  constructor(
    private readonly navCtrl: NavCtrl,
    private readonly apiCtrl: ApiCtrl,
    private readonly busy: Busy,
    private readonly storage: Storage,
    private readonly utilToasts: UtilToasts,
  ) {}

  async action__handleSubmit({ birthday, mothersName, omitMothersName }: PersonalData) {
    const user = await this.storage.get('general:data:user_info');
    const isMother = omitMothersName.includes('1') || plain(mothersName) === plain(user?.mothersname ?? '');
    if (user?.birthdate !== birthday || !isMother) {
      return void this.utilToasts.say('error', 'Informações inválidas.', 6000);
    }
    await this.busy.run(this, async () => {
      // The next page opens even if this request fails, because it can send another code.
      await this.apiCtrl.c('userdata:SendTokenToChangeSecurityQuestion', { confirmationType: 'email' });
      await this.navCtrl.push(this.pages['validar-token']);
    });
  }
}
