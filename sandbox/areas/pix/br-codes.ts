import { generatePixPayload } from '@brazilian-utils/brazilian-utils/generate-pix-payload';
import { getPixPayloadInfo } from '@brazilian-utils/brazilian-utils/get-pix-payload-info';
import { randomUUID } from 'node:crypto';
import encodeQR from 'qr';
import sharp from 'sharp';
import { toCents, toReais } from '../../ledger.ts';
import { Refusal } from '../../refusal.ts';
import type { Customer, State } from '../../state.ts';
import { findKey, lookUp, partyOf, type PixKey } from './directory.ts';

/** The charge that a dynamic code points to. It can be paid once; amounts in cents. */
export interface Charge {
  /** The address of the charge, as its code contains it. */
  location: string;
  txid: string;
  key: PixKey;
  createdAt: number;
  /** "YYYY-MM-DD" */
  dueDate?: string;
  /** 0 if the payer chooses. */
  amount: number;
  interest?: number;
  fine?: number;
  debtor?: { name: string; document: string };
  information?: string;
  isPaid: boolean;
}

/** The terms that a code sets for its payment. */
export interface CodeTerms {
  initiationForm: 'QRES' | 'QRDN';
  /** Cents; undefined if the payer chooses. */
  amount?: number;
  /** Tells the receiver what the payment is for. */
  reference?: string;
  charge?: Charge;
}

const merchant = (state: State, key: PixKey) => ({
  merchantName: partyOf(state, key.owner).name,
  merchantCity: 'São Paulo',
});

export function staticCode(
  state: State,
  key: PixKey,
  { amount, ...rest }: { amount?: number; description?: string; txid?: string } = {},
): string {
  return generatePixPayload({
    ...merchant(state, key),
    ...rest,
    key: key.key,
    amount: amount && toReais(amount),
  })!;
}

/** Creates a charge and its code. */
export function chargeCode(
  state: State,
  charge: Omit<Charge, 'location' | 'txid' | 'createdAt' | 'isPaid'>,
): { text: string; charge: Charge } {
  const txid = randomUUID().replaceAll('-', '');
  const made = { ...charge, location: `pix.orvane.example/v2/${txid}`, txid, createdAt: state.now(), isPaid: false };
  state.charges.push(made);
  return { text: generatePixPayload({ ...merchant(state, charge.key), url: made.location })!, charge: made };
}

/** A code's text and its QR picture, as the receiver's app gets them. */
export async function withPicture(textContent: string) {
  const rows = encodeQR(textContent, 'raw');
  const pixels = Buffer.from(rows.flat().map((isDark) => (isDark ? 0 : 255)));
  const picture = await sharp(pixels, { raw: { width: rows.length, height: rows.length, channels: 1 } })
    .resize(rows.length * 8, undefined, { kernel: 'nearest' })
    .png()
    .toBuffer();
  return { textContent, generatedImage: { mimeType: 'image/png', imageContent: picture.toString('base64') } };
}

export const amountOf = ({ amount, interest = 0, fine = 0 }: Charge) => amount + interest + fine;

/** Reads a code for a payer. */
export function decode(state: State, customer: Customer, text: string) {
  const code = getPixPayloadInfo(text);
  if (!code) throw new Refusal(400, 'Invalid BR Code');
  const { merchantName, description, amount, txid } = code;
  if (code.url) {
    const charge = state.charges.find(({ location }) => location === code.url);
    if (!charge || charge.isPaid) throw new Refusal(400, 'Charge not found');
    const terms = { initiationForm: 'QRDN', amount: amountOf(charge) || undefined, reference: charge.txid } as const;
    return {
      brCodeData: { type: 'DYNAMIC', decodedData: { merchantName, reference: '***', payload: payloadOf(charge) } },
      keyData: lookUp(state, customer, charge.key, { ...terms, charge }),
    };
  }
  const key = findKey(state, code.key!);
  if (!key) throw new Refusal(400, 'Key not found');
  const terms = { initiationForm: 'QRES', amount: amount && toCents(amount), reference: txid } as const;
  return {
    brCodeData: {
      type: 'STATIC',
      decodedData: { merchantName, value: amount, reference: txid ?? '***', additionalInformation: description },
    },
    keyData: lookUp(state, customer, key, terms),
  };
}

/** Amounts are strings here, as the receiver's institution sends them. */
function payloadOf(charge: Charge) {
  const { txid, amount, interest, fine, createdAt, dueDate, debtor, information } = charge;
  const text = (cents?: number) => (cents === undefined ? undefined : toReais(cents).toFixed(2));
  const total = amountOf(charge);
  return {
    txid,
    valor: {
      original: text(amount),
      final: total === amount ? undefined : text(total),
      juros: text(interest),
      multa: text(fine),
    },
    calendario: { criacao: new Date(createdAt).toISOString(), vencimento: dueDate },
    devedor: debtor && { [debtor.document.length === 11 ? 'cpf' : 'cnpj']: debtor.document, nome: debtor.name },
    infoAdicionais: information ? [{ nome: 'Descrição', valor: information }] : [],
  };
}
