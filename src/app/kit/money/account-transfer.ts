import { Injectable } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { type ApiResult, QUIET, SILENT } from '@core/api-types';
import { clock } from '@core/clock';
import type {
  InternalTransferRequest,
  SmsTransferReply,
  SmsTransferRequest,
  TedTransferReply,
  TedTransferRequest,
} from '@core/endpoints/transfers';
import { UtilAlerts } from '@core/util-alerts';
import { screens } from '@screens';
import { type Drop, NavCtrl, type PageRef, type ParamsOf } from '../nav-ctrl';
import { type Proof, Once, daysSince, payment } from '../once';

/** The page to open after an accepted transfer, its parameters, and the pages to remove below it. */
interface Then<T, Sent> {
  page: PageRef<T & object>;
  params: (sent: Sent) => ParamsOf<T>;
  drop: Drop;
}
interface SentTransfer {
  id: string;
  /** In ISO 8601. */
  date: string;
}
/** Without `id` and `date`, the TED waits for the next business day or for the administration's approval. */
type SentTed = Partial<SentTransfer> & { reply: Partial<TedTransferReply> };

/** The data for a receipt: each value as the server returned it, or as it was sent if the server returned none. */
export const preferReply = <T extends object>(sent: T, reply?: { [K in keyof T]?: T[K] | null } | null): T => ({
  ...sent,
  ...Object.fromEntries(Object.entries(reply ?? {}).filter(([, value]) => (value ?? '') !== '')),
});

/** How long the receipt waits for its exact time, in milliseconds. */
const PATIENCE = 5000;

/** Sends money to accounts on this platform, at other banks, and by SMS. Only a success opens the next page. */
@Injectable({ providedIn: 'root' })
export class AccountTransfer {
  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly navCtrl: NavCtrl,
    private readonly once: Once,
    private readonly utilAlerts: UtilAlerts,
  ) {}

  /** To another account on the platform; `receiver` is its CPF or CNPJ. With `isQrCode`, it counts as a payment. */
  async send<T extends object>(
    page: object,
    { receiver, ...request }: InternalTransferRequest & { receiver: string },
    then: Then<T, SentTransfer>,
  ) {
    await this.finish(page, then, {
      name: payment(receiver, request.amount),
      proof: this.statement('o seu extrato'),
      send: async () => {
        const result = await this.apiCtrl.c('transfers:Internal', request, QUIET);
        if (result.status === 'error') return result;
        const { id } = result.data;
        return {
          status: 'success',
          data: { id, date: await this.dateOf(request.isQrCode ? 'payment' : 'internal', id) },
        };
      },
    });
  }

  /** To an account at another bank. With `asRequest`, only asks the company's administration to send it. */
  async sendTed<T extends object>(
    page: object,
    request: TedTransferRequest,
    then: Then<T, SentTed>,
    { asRequest = false } = {},
  ) {
    await this.finish(page, then, {
      name: payment(request.bank.beneficiaryDocument, request.amount),
      proof: asRequest
        ? { where: 'com a administração de sua conta' }
        : this.statement('o seu extrato', 'os seus agendamentos'),
      send: async (again) => {
        const call = asRequest ? 'transfers:ExternalSub' : 'transfers:External';
        const result: ApiResult<Partial<TedTransferReply>> = await this.apiCtrl.c(call, request, QUIET);
        if (result.status === 'error') {
          // "bad_ted_request" means that the server has already received an identical TED today. After a lost response,
          // that may be this one: adding a cent, as the alert advises, would send the money twice.
          return result.errorType === 'bad_ted_request' && !again ? this.tellRepeated() : result;
        }
        const { data: reply } = result;
        if (asRequest || !reply.id) return { status: 'success', data: { reply } };
        return { status: 'success', data: { reply, id: reply.id, date: await this.dateOf('external', reply.id) } };
      },
    });
  }

  /** To somebody without an account, who is notified by SMS. */
  async sendSms<T extends object>(page: object, request: SmsTransferRequest, then: Then<T, SmsTransferReply>) {
    await this.finish(page, then, {
      name: payment(request.document, request.amount),
      proof: this.statement('o seu extrato'),
      send: () => this.apiCtrl.c('transfers:Sms', request, QUIET),
    });
  }

  /** When the server booked the transfer; the current time if the record does not arrive soon. */
  async dateOf(kind: 'internal' | 'external' | 'payment', id: string): Promise<string> {
    const now = new Date(clock.now()).toISOString();
    const record = await Promise.race([
      kind === 'payment'
        ? this.apiCtrl.c('payment:GetPaidBillById', { paymentId: id }, SILENT)
        : this.apiCtrl.c('transfers:GetTransfer', { transferType: kind, transferId: id }, SILENT),
      new Promise<undefined>((resolve) => setTimeout(resolve, PATIENCE)),
    ]);
    return record?.status === 'success' ? record.data.date : now;
  }

  private async finish<T extends object, Sent>(
    page: object,
    then: Then<T, Sent>,
    transfer: { name: string; proof: Proof; send: (again: boolean) => Promise<ApiResult<Sent> | undefined> },
  ) {
    const sent = await this.once.send(page, { ...transfer, next: then.page });
    if (sent) await this.navCtrl.pushAndDrop(then.page, then.params(sent.data), then.drop);
  }

  private statement(...where: string[]): Proof {
    const open = (sentAt: number) => this.navCtrl.push(screens.DashboardConsultasExtratoPage, daysSince(sentAt));
    return { where, label: 'Ver extrato', open };
  }

  private tellRepeated(): undefined {
    this.utilAlerts.create({
      message:
        'Você solicitou hoje uma TED com o mesmo valor para o mesmo destinatário. Por segurança, solicite novamente o valor desejado acrescendo R$0,01.',
      okButton: { label: 'Entendi', action: this.navCtrl.leaving() },
    });
  }
}
