import type { PendingPaymentRequest } from '@core/endpoints/payment';
import type { PendingPixRequest } from '@core/endpoints/pix';
import type { PendingInternalRequest, PendingTedRequest } from '@core/endpoints/transfers';
import { formatDate } from '@kit/dates';
import type { DecisionItem } from '@kit/lists/decision-list';
import { by, formatCurrency, formatDocument } from '@kit/text';

const TRANSFER_ICON = 'pages/dashboard/consultas/menu-transferencias-realizadas';
const money = (amount: number) => `R$${formatCurrency(amount)}`;
/** One line per fact; those missing from the response are left out. */
const factLines = (facts: Record<string, string | null | undefined>) =>
  Object.entries(facts).flatMap(([label, fact]) => (fact ? [`${label}: ${fact}`] : []));

export interface RequestItem extends DecisionItem {
  /** Only for bills. */
  digitableLine?: string;
}

export const billItems = (requests: PendingPaymentRequest[]): RequestItem[] =>
  requests
    .sort(by(({ infoBoletoDuedate }) => infoBoletoDuedate ?? ''))
    .map(({ id, beneficiaryName, infoBoletoDuedate, amount, infoBoletoDigitableLine }) => ({
      id,
      icon: 'pages/dashboard/consultas/menu-pagamentos-realizados',
      title: beneficiaryName,
      strong: money(amount),
      lines: factLines({ Vencimento: formatDate('DMY', infoBoletoDuedate) }),
      digitableLine: infoBoletoDigitableLine,
    }));

export const tedItems = (requests: PendingTedRequest[]): RequestItem[] =>
  requests
    .sort(by(({ bankBeneficiaryName }) => bankBeneficiaryName))
    .map(({ id, bankBeneficiaryName, amount, bankName, bankBranch, bankAccount, bankBeneficiaryDocument }) => ({
      id,
      icon: TRANSFER_ICON,
      title: bankBeneficiaryName,
      strong: money(amount),
      lines: factLines({
        Banco: bankName,
        Agência: bankBranch,
        Conta: bankAccount,
        Documento: formatDocument(bankBeneficiaryDocument),
      }),
    }));

export const internalItems = (requests: PendingInternalRequest[]): RequestItem[] =>
  requests.sort(by(({ amount }) => amount ?? 0)).map((request) => ({
    id: request.id,
    icon: TRANSFER_ICON,
    title: request.customer_socialName ?? request.customer_fullname,
    strong: money(request.internal_transfer_requests_amount),
    lines: factLines({ Documento: formatDocument(request.customer_cpf ?? '') }),
  }));

export const pixItems = (requests: PendingPixRequest[]): RequestItem[] =>
  requests
    .sort(by(({ receiverName }) => receiverName))
    .map(({ id, receiverName, amount, pixKey, pspName, ...receiver }) => ({
      id,
      icon: 'pages/dashboard/pix/pix',
      title: receiverName,
      strong: money(amount),
      lines: factLines({
        Chave: pixKey,
        Banco: pspName,
        Agência: receiver.receiverAccountBranch,
        Conta: receiver.receiverAccountNumber,
        Documento: receiver.receiverTaxIdMask,
      }),
    }));
