import { Component, computed, input, signal } from '@angular/core';
import type { PixKeyInfo } from '@core/endpoints/pix';
import type { UserInfo } from '@core/user-info';
import { dayjs } from '@kit/dates';
import { SubUser } from '@kit/session/sub-user';
import { Receipt, type ReceiptSection } from '@kit/views/receipt';
import { PixPayment, type SentPix } from './pix-payment';

/** What every Pix receipt shows first. */
export interface PixTransaction {
  id: string;
  endToEndId: string;
  description?: string;
  /** `value` with its currency sign. */
  displayData: { date: string; hour: string; value: string };
}

/** What the receipt of a plain transfer is opened with. */
export interface TransferReceipt {
  transactionInfo: PixTransaction;
  destinationInfo: { fullname: string; document: string; pspName?: string };
  payerInfo: { institution: string };
}

export function pixTransaction({ id, endToEndId, at }: SentPix, value: string, description?: string): PixTransaction {
  const [date, hour] = dayjs(at).format('DD/MM/YYYY HH:mm:ss').split(' ');
  return { id, endToEndId, description, displayData: { date, hour, value } };
}

export const transferReceipt = (
  sent: SentPix,
  { accountHolder, pspName }: PixKeyInfo,
  value: string,
  description?: string,
): TransferReceipt => ({
  transactionInfo: pixTransaction(sent, value, description),
  destinationInfo: { fullname: accountHolder.name, document: accountHolder.taxIdMask, pspName },
  payerInfo: { institution: sent.institution },
});

/** The receipt of a Pix, with a document to share. The page provides the sections below the payment itself. */
@Component({
  selector: 'pix-receipt',
  imports: [Receipt],
  host: { class: 'contents' },
  template: `
    <receipt
      headline="PIX realizado com sucesso"
      share="Compartilhar Comprovante"
      [sections]="all()"
      (shareTapped)="action__generateVoucher()"
    />
  `,
})
export class PixReceipt {
  readonly transaction = input.required<PixTransaction>();
  readonly sections = input.required<readonly ReceiptSection[]>();

  readonly all = computed<ReceiptSection[]>(() => {
    const { endToEndId, description, displayData } = this.transaction();
    const rows = [
      { label: 'Data', value: displayData.date },
      { label: 'Hora', value: displayData.hour },
      { label: 'ID/transação', value: endToEndId },
      { label: 'Valor', value: displayData.value, strong: true },
      { label: 'Descrição', value: description === '-' ? undefined : description || undefined },
    ];
    return [{ rows }, ...this.sections()];
  });

  constructor(private readonly pixPayment: PixPayment) {}

  async action__generateVoucher() {
    await this.pixPayment.shareReceipt(this.transaction().id);
  }
}

/** The receipt of a plain transfer: from whom to whom. */
@Component({
  selector: 'pix-transfer-receipt',
  imports: [PixReceipt],
  host: { class: 'contents' },
  template: '<pix-receipt [transaction]="receipt().transactionInfo" [sections]="sections()" />',
})
export class PixTransferReceipt {
  readonly receipt = input.required<TransferReceipt>();

  private readonly payer = signal<Partial<UserInfo>>({});
  readonly sections = computed<ReceiptSection[]>(() => {
    const { destinationInfo, payerInfo } = this.receipt();
    const { fullname = '', cpf } = this.payer();
    return [
      {
        heading: 'Informações do destinatário',
        rows: [
          { label: 'Instituição', value: destinationInfo.pspName || undefined },
          { label: 'Nome', value: destinationInfo.fullname },
          { label: 'CPF', value: destinationInfo.document },
        ],
      },
      {
        heading: 'Informações do Pagador',
        rows: [
          { label: 'Instituição', value: payerInfo.institution },
          { label: 'Nome', value: fullname },
          // Receipts get shared, so only the middle of the payer's CPF is shown.
          { label: 'CPF', value: cpf ? `***.${cpf.slice(3, 6)}.${cpf.slice(6, 9)}-**` : '' },
        ],
      },
    ];
  });

  constructor(subUser: SubUser) {
    void subUser.person().then((user) => this.payer.set(user));
  }
}
