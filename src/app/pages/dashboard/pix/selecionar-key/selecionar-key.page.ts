import { Component, ElementRef, signal } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { QUIET } from '@core/api-types';
import { html } from '@core/markup';
import { UtilToasts } from '@core/util-toasts';
import { Busy } from '@kit/busy';
import { isDocument } from '@kit/documents';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { ViewBalanceComponent } from '@kit/elements/view-balance.component';
import { AmountField } from '@kit/forms/amount-field';
import { FormStep } from '@kit/forms/form-step';
import { NO_SUCH_KEY, type PixKeyKind, normalizePixKey } from '@kit/forms/pix-key';
import { PIX_KEY_KINDS, type PixKeyChoice, PixKeyField } from '@kit/forms/pix-key-field';
import { TextField } from '@kit/forms/text-field';
import { UtilForms } from '@kit/forms/util-forms';
import { Gates } from '@kit/gates';
import { FeeNote } from '@kit/money/fee-note';
import { NavCtrl } from '@kit/nav-ctrl';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';

interface SendForm {
  key_type: PixKeyKind;
  /** Without punctuation. */
  key: string;
  /** In reais. */
  value: number;
  description: string;
}

/** Asks for the key and the amount of a Pix. */
@Component({
  selector: 'page-dashboard-pix-selecionar-key',
  templateUrl: './selecionar-key.page.html',
  imports: [
    PAGE_FRAME,
    AmountField,
    DashboardTabsComponent,
    FeeNote,
    FormStep,
    PixKeyField,
    TextField,
    ViewBalanceComponent,
  ],
})
export class DashboardPixSelecionarKeyPage {
  readonly pages = { contatos: screens.UtilSelectPage, confirmacao: screens.DashboardPixConfirmarTransacaoPage };
  readonly selectedContact = signal<Partial<PixKeyChoice> | undefined>(undefined);

  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly busy: Busy,
    private readonly element: ElementRef<HTMLElement>,
    private readonly gates: Gates,
    private readonly navCtrl: NavCtrl,
    private readonly utilForms: UtilForms,
    private readonly utilToasts: UtilToasts,
  ) {}

  async selectContact() {
    await this.navCtrl.push(this.pages.contatos, {
      selectTerm: 'pix:pix_contacts',
      onSelect: ({ value }) => this.action__fillContact(value),
    });
  }

  private async action__fillContact(contactId: string) {
    const result = await this.apiCtrl.c('userdata:GetContact', { contactId });
    const { pixType: kind, pixKey: key } = result.status === 'success' ? result.data : {};
    if (!kind || !key) return;
    // If the app does not know the kind of key, the customer chooses it.
    if (!Object.hasOwn(PIX_KEY_KINDS, kind)) return this.selectedContact.set({ key });
    this.selectedContact.set({ kind, key });
    // Clears the error mark, in case the kind was missing before.
    this.utilForms.selectChange(this.element.nativeElement, kind, 'selecionar-chave-manual', 'key_type');
  }

  async handleSubmit(form: SendForm) {
    await this.busy.run(this, () => this.action__check(form));
  }

  private async action__check({ key_type, key: typed, value, description }: SendForm) {
    const key = normalizePixKey(key_type, typed);
    const refusal = refusalOf(key_type, key);
    if (refusal) return this.refuse(refusal, 6000);
    if (!(await this.gates.pixBounds('pix-transfer', value))) return;
    const balance = await this.apiCtrl.c('userdata:GetAccountBalance', undefined, QUIET);
    if (balance.status === 'error') return;
    if (value > balance.data.balance) return this.refuse('Você não possui saldo suficiente.');
    if (!(await this.gates.limit({ kind: 'pix-transfer', amount: value }))) return;
    const result = await this.apiCtrl.c('pix:GetKeyInfo', { key }, QUIET);
    if (result.status === 'error') return this.refuse(result.errorMessage || NO_SUCH_KEY);
    await this.navCtrl.push(this.pages.confirmacao, {
      transactionInfo: { key_type, key, value, description },
      destinationInfo: result.data,
    });
  }

  private refuse(message: string, timeout?: number) {
    void this.utilToasts.say('error', html`${message}`, timeout);
  }
}

/** What is wrong with a key, as far as the app can tell without the server. */
function refusalOf(kind: PixKeyKind, key: string): string | undefined {
  if (kind === 'cellphone' && key.length !== '+5531999990142'.length) return NO_SUCH_KEY;
  if (kind !== 'document') return undefined;
  const type = key.length > 11 ? 'cnpj' : 'cpf';
  return isDocument(key, type) ? undefined : `${type.toUpperCase()} inválido.`;
}
