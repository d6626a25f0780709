import { Component, type OnInit, computed, input, signal } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { SILENT } from '@core/api-types';
import type { PixKeyInfo } from '@core/endpoints/pix';
import { EnvCtrl } from '@core/env-ctrl';
import { html } from '@core/markup';
import { GENERIC_ERROR, UtilToasts } from '@core/util-toasts';
import { PAGE_FRAME } from '@kit/elements/page-header';
import { AmountField } from '@kit/forms/amount-field';
import { FormStep } from '@kit/forms/form-step';
import { type PixKeyKind, normalizePixKey, pixKeyText } from '@kit/forms/pix-key';
import { PIX_KEY_KINDS } from '@kit/forms/pix-key-field';
import { SaveContactBox } from '@kit/forms/save-contact';
import { FeeNote } from '@kit/money/fee-note';
import { PasswordField } from '@kit/password/password-field';
import { reais } from '@kit/text';
import { type DetailRow, DetailRows } from '@kit/views/detail-rows';
import { screens } from '@screens';
import { DashboardTabsComponent } from '../../tabs/tabs.component';
import { PixPayment } from '../pix-payment';
import { transferReceipt } from '../pix-receipt';

interface Transaction {
  key_type: PixKeyKind;
  /** As the key directory holds it. */
  key: string;
  /** In reais. */
  value: number;
  description: string;
}

/** Asks for confirmation and the password, then sends a Pix by key. */
@Component({
  selector: 'page-dashboard-pix-confirmar-transacao',
  templateUrl: './confirmar-transacao.page.html',
  imports: [
    PAGE_FRAME,
    AmountField,
    DashboardTabsComponent,
    DetailRows,
    FeeNote,
    FormStep,
    PasswordField,
    SaveContactBox,
  ],
})
export class DashboardPixConfirmarTransacaoPage implements OnInit {
  readonly pages = { comprovante: screens.ComprovanteTransacaoPage };
  readonly navParams = input.required<{ transactionInfo: Transaction; destinationInfo: PixKeyInfo }>();

  readonly displayData = computed(() => {
    const { key_type, key } = this.navParams().transactionInfo;
    return { key_type: PIX_KEY_KINDS[key_type].label, key: pixKeyText(key_type, key) };
  });
  readonly receiver = computed<DetailRow[]>(() => {
    const { pspName, accountHolder } = this.navParams().destinationInfo;
    return [
      { label: 'Instituição', value: pspName || undefined },
      { label: 'Nome', value: accountHolder.name },
      { label: 'CPF', value: accountHolder.taxIdMask },
    ];
  });
  readonly isntContact = signal(true);
  readonly saveContact = signal(false);
  /** Whether the customer is an invited user who may only request a Pix from the administration. */
  readonly asksOnly: boolean;

  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly pixPayment: PixPayment,
    private readonly utilToasts: UtilToasts,
    envCtrl: EnvCtrl,
  ) {
    this.asksOnly = !!envCtrl.isSubUser && envCtrl.permissions.includes('ask-for-pix-transfer');
  }

  async ngOnInit() {
    await this.checkIfDestinationIsContact();
  }

  private async checkIfDestinationIsContact() {
    // Silent: a late error about contacts would look like one about the payment.
    const result = await this.apiCtrl.c('userdata:GetContacts', undefined, SILENT);
    if (result.status === 'error') return;
    const { key } = this.navParams().destinationInfo;
    const isKnown = result.data.some(
      ({ pixType, pixKey }) => pixType && pixKey && normalizePixKey(pixType, pixKey) === key,
    );
    if (isKnown) this.isntContact.set(false);
  }

  async action__handleSubmit({ password }: { password: string }) {
    const { transactionInfo, destinationInfo } = this.navParams();
    const { key, value, description } = transactionInfo;
    const order = {
      receiver: { ...destinationInfo, key },
      amount: value,
      description,
      initiation: 'DICT' as const,
      password,
      asRequest: this.asksOnly,
      before: () => this.action__saveContact(),
    };
    await this.pixPayment.send(this, order, this.pages.comprovante, (sent) =>
      transferReceipt(sent, destinationInfo, reais(value), description),
    );
  }

  /** A failure here does not stop the Pix. */
  private async action__saveContact() {
    if (!this.saveContact()) return;
    const { transactionInfo, destinationInfo } = this.navParams();
    const { key: pixKey, key_type: pixType } = transactionInfo;
    const contact = { name: destinationInfo.accountHolder.name, pixKey, pixType };
    const result = await this.apiCtrl.c('userdata:CreateContact', contact, { displayToasts: false });
    if (result.status === 'success') return this.isntContact.set(false);
    const { errorType, errorMessage: why } = result;
    if (errorType === 'contact_exists') this.isntContact.set(false);
    // The generic error would look like one about the payment.
    const message = why && why !== GENERIC_ERROR ? why : 'Não foi possível cadastrar o contato.';
    void this.utilToasts.say('error', html`${message}`);
  }
}
