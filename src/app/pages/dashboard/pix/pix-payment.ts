import { Injectable } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { QUIET } from '@core/api-types';
import { clock } from '@core/clock';
import type { PixKeyInfo, PixTransferReply, PixTransferRequest } from '@core/endpoints/pix';
import { EnvCtrl } from '@core/env-ctrl';
import { html } from '@core/markup';
import { UtilAlerts } from '@core/util-alerts';
import { Gates } from '@kit/gates';
import { NavCtrl, type PageRef, type ParamsOf } from '@kit/nav-ctrl';
import { Once, daysSince, payment } from '@kit/once';
import { Share } from '@kit/share';
import { screens } from '@screens';

export interface PixOrder {
  receiver: PixKeyInfo;
  /** In reais. The amount of a charge is sent exactly as its code states it. */
  amount: number | string;
  description?: string;
  /** "DICT" for a Pix by key, "QRES" by static code, "QRDN" by dynamic code. */
  initiation: PixTransferRequest['transfer']['initiationForm'];
  reconciliationId?: string;
  password: string;
  /** When the payment was prepared, in ISO 8601. By default, the time of sending. */
  now?: string;
  /** An invited user only requests the Pix from the administration. */
  asRequest?: boolean;
  /** Runs before the Pix is sent, for example to save the receiver as a contact. */
  before?: () => Promise<unknown>;
}

/** What the receipt shows of a sent Pix. */
export interface SentPix {
  id: string;
  endToEndId: string;
  /** The payer's institution. */
  institution: string;
  at: Date;
}

const STORED = 'You dont have permission to complete the pix transaction, so the solicitation was saved successfully.';
const STORED_TEXT =
  'Sua solicitação de transferência PIX foi armazenada com sucesso!</p><p>A transferência fica pendente até que a administração de sua conta CNPJ aprove ou recuse a transação.';

/** Sends a Pix by key or by code, and shares its receipt. */
@Injectable({ providedIn: 'root' })
export class PixPayment {
  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly envCtrl: EnvCtrl,
    private readonly gates: Gates,
    private readonly navCtrl: NavCtrl,
    private readonly once: Once,
    private readonly share: Share,
    private readonly utilAlerts: UtilAlerts,
  ) {}

  /**
   * Sends the Pix from its last page. The receipt replaces that page and the one below it. If there is no receipt to
   * show, the customer is told why.
   */
  async send<T extends object>(
    page: object,
    order: PixOrder,
    receipt: PageRef<T>,
    receiptOf: (sent: SentPix) => ParamsOf<T>,
  ): Promise<void> {
    const reply = await this.once.send(page, {
      name: payment(order.receiver.accountHolder.taxId, order.amount),
      // The Pix statement lists no requests.
      proof: order.asRequest
        ? { where: 'com a administração de sua conta' }
        : { where: 'o seu extrato PIX', label: 'Ver extrato', open: (sentAt) => this.openStatement(sentAt) },
      next: receipt,
      send: async () => {
        if (!(await this.gates.pixBounds('pix-transfer', Number(order.amount)))) return undefined;
        await order.before?.();
        return this.request(order);
      },
    });
    if (!reply) return;
    const { message, id, endToEndId = '', originalSystemTransactionIdentifier: institution = '' } = flatten(reply.data);
    // A Pix that was only requested always awaits approval, whatever the response looks like.
    if (message || order.asRequest || !id) return this.tell(message);
    await this.navCtrl.pushAndDrop(receipt, receiptOf({ id, endToEndId, institution, at: new Date(clock.now()) }), 2);
  }

  /** Shares the receipt as a document, then returns to the first page. */
  async shareReceipt(transferId: string): Promise<void> {
    await this.share.document({
      url: () => this.apiCtrl.c('pix:GenerateVoucher', { transferId }, QUIET),
      failed: 'Ocorreu um erro com a criação do PDF. Por favor, tente acessá-lo mais tarde em seu Extrato na aba PIX.',
      then: 'root',
    });
  }

  /** Says that the Pix awaits approval, or shows the server's own message. */
  private tell(message = STORED) {
    this.utilAlerts.create({
      message: message === STORED ? STORED_TEXT : html`${message}`,
      okButton: { label: 'Entendi', action: () => this.navCtrl.popToRoot() },
    });
  }

  private async request(order: PixOrder) {
    const { receiver, password, now = new Date().toISOString() } = order;
    const { branch, accountNumber, accountType } = receiver.accountAdditionalInformation;
    const request: PixTransferRequest = {
      now,
      password,
      transfer: {
        name: `${this.envCtrl.appName} transfer from wallet`,
        description: order.description,
        amount: order.amount,
        receiverReconciliationIdentifier: order.reconciliationId,
        initiationForm: order.initiation,
        receiver: {
          taxId: receiver.accountHolder.taxId,
          taxIdMask: receiver.accountHolder.taxIdMask,
          name: receiver.accountHolder.name,
          key: receiver.key,
          pspIdentification: receiver.pspIdentification,
          endToEndIdQuery: receiver.endToEndId,
          account: { branch, accountNumber, accountType },
        },
      },
    };
    return this.apiCtrl.c(order.asRequest ? 'pix:RequestPIXTransferSub' : 'pix:RequestPIXTransfer', request);
  }

  private openStatement(sentAt: number) {
    return this.navCtrl.push(screens.DashboardPixExtratoReembolso02ExtratoPixPage, daysSince(sentAt));
  }
}

/** Each value is at the top level of the response, or one level deeper. */
const flatten = ({ data, ...top }: PixTransferReply) => ({
  message: top.message || data?.message,
  id: top.id || data?.id,
  endToEndId: top.endToEndId || data?.endToEndId,
  originalSystemTransactionIdentifier:
    top.originalSystemTransactionIdentifier || data?.originalSystemTransactionIdentifier,
});
