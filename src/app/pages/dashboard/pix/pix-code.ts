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

/** Reads Pix codes. Anybody may have written their text, so only the server parses it. */
@Injectable({ providedIn: 'root' })
export class PixCodes {
  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly utilToasts: UtilToasts,
  ) {}

  /** Resolves to undefined if the code cannot be paid; a message says so. */
  async decode(textContent: string): Promise<DecodedBRCode | undefined> {
    const result = await this.apiCtrl.c('pix:DecodePIXBRCode', { textContent });
    if (result.status === 'error') return undefined;
    if (isPayable(result.data)) return result.data;
    void this.utilToasts.create('serverError');
    return undefined;
  }
}

/** A charge comes from the receiver's institution, and may lack the amount. */
function isPayable({ brCodeData }: DecodedBRCode): boolean {
  const { payload } = brCodeData.decodedData;
  return brCodeData.type !== 'DYNAMIC' || isAmount(payload?.valor && chargeAmount(payload));
}

/** The amount that a code fixes; undefined when the payer chooses it. */
export const fixedAmount = (...amounts: (Amount | undefined)[]): Amount | undefined =>
  amounts.find((amount) => Number(amount) > 0);

/** The amount due today. */
export const chargeAmount = ({ valor }: PixChargePayload): Amount => fixedAmount(valor.final) ?? valor.original;

/** The part of a payment that comes from the code rather than from the customer. */
export function codeTerms(
  { reference, payload }: BRCodeDecodedData,
  receiver: PixKeyInfo,
  isDynamic: boolean,
): Pick<PixOrder, 'receiver' | 'initiation' | 'reconciliationId'> {
  const label = reference && !reference.includes('*') ? reference : undefined;
  const txid = payload?.txid || undefined;
  // A static code's own reference takes precedence. A dynamic code's `txid` has more than 25 characters.
  if (!isDynamic) return { receiver, initiation: 'QRES', reconciliationId: label ?? txid };
  return { receiver, initiation: 'QRDN', reconciliationId: txid && txid.length > 25 ? txid : label };
}

/** A code can carry any name, so the name in the key directory is shown too. */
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
