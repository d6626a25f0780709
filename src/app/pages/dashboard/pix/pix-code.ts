import { Injectable } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import type { BRCodeDecodedData, DecodedBRCode, PixChargePayload, PixKeyInfo } from '@core/endpoints/pix';
import { UtilToasts } from '@core/util-toasts';
import { formatDate } from '@kit/dates';
import { pixKeyText } from '@kit/forms/pix-key';
import { isAmount } from '@kit/money/fees';
import { formatCurrency } from '@kit/text';
import type { DetailRow } from '@kit/views/detail-rows';
import type { PixOrder } from './pix-payment';

type Amount = number | string;

/** Reads codes to pay. Their text is anybody's: only the server takes it apart. */
@Injectable({ providedIn: 'root' })
export class PixCodes {
  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly utilToasts: UtilToasts,
  ) {}

  /** Gives nothing for what cannot be paid; the customer has been told. */
  async decode(textContent: string): Promise<DecodedBRCode | undefined> {
    const result = await this.apiCtrl.c('pix:DecodePIXBRCode', { textContent });
    if (result.status === 'error') return undefined;
    if (isPayable(result.data)) return result.data;
    void this.utilToasts.create('serverError');
    return undefined;
  }
}

/** A charge comes from the receiver's institution, and may lack what its payment needs. */
function isPayable({ brCodeData }: DecodedBRCode): boolean {
  const { payload } = brCodeData.decodedData;
  return brCodeData.type !== 'DYNAMIC' || isAmount(payload?.valor && chargeAmount(payload));
}

/** The amount that a code lays down; nothing when the payer chooses it. */
export const settled = (...amounts: (Amount | undefined)[]): Amount | undefined =>
  amounts.find((amount) => Number(amount) > 0);

/** What the charge comes to today. */
export const chargeAmount = ({ valor }: PixChargePayload): Amount => settled(valor.final) ?? valor.original;

/** What the payment of a code carries besides what the customer types. */
export function codeTerms(
  { reference, payload }: BRCodeDecodedData,
  receiver: PixKeyInfo,
  isDynamic: boolean,
): Pick<PixOrder, 'receiver' | 'initiation' | 'reconciliationId'> {
  const label = reference && !reference.includes('*') ? reference : undefined;
  const txid = payload?.txid || undefined;
  // A static code's own reference comes first; the number of a charge is a long one.
  if (!isDynamic) return { receiver, initiation: 'QRES', reconciliationId: label ?? txid };
  return { receiver, initiation: 'QRDN', reconciliationId: txid && txid.length > 25 ? txid : label };
}

/** A code can bear any name: the one that the key directory knows stands beside it. */
export const receiverRows = (
  name: string,
  { pspName, accountHolder }: Pick<PixKeyInfo, 'pspName' | 'accountHolder'>,
  key?: string,
): DetailRow[] => [
  { label: 'Nome', value: name },
  { label: 'Titular da conta', value: name === accountHolder.name ? undefined : accountHolder.name },
  { label: 'Instituição', value: pspName || undefined },
  { label: 'CPF', value: accountHolder.taxIdMask },
  { label: 'Chave', value: key },
];

/** Whom the charge names as its payer. */
export const debtorRows = ({ devedor }: PixChargePayload): DetailRow[] => [
  { label: 'Nome', value: devedor?.nome?.trim() ?? '' },
  { label: 'CPF/CNPJ', value: pixKeyText('document', devedor?.cnpj || devedor?.cpf || '') },
];

export function chargeRows(payload: PixChargePayload, isToPay = false): DetailRow[] {
  const { valor, calendario } = payload;
  const text = (amount?: Amount) => (Number(amount) ? formatCurrency(amount!) : undefined);
  return [
    { label: 'Valor Original', value: text(valor.original) },
    { label: 'Valor', value: formatCurrency(chargeAmount(payload)), strong: isToPay },
    { label: 'Data', value: day(calendario?.criacao) },
    { label: 'Vencimento', value: day(calendario?.vencimento) },
    { label: 'Juros', value: text(valor.juros) },
    { label: 'Multa', value: text(valor.multa) },
  ];
}

const day = (date?: string) => (date && formatDate('DMY', date)) || undefined;
