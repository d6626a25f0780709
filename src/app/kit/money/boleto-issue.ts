import { Injectable, type InputSignal } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import type { CreateBilletRequest } from '@core/endpoints/boleto';
import { EnvCtrl } from '@core/env-ctrl';
import { Storage } from '@native/storage';
import { screens } from '@screens';
import { formatDate } from '../dates';
import { Gates } from '../gates';
import { NavCtrl, type PageRef } from '../nav-ctrl';
import { Once } from '../once';
import { formatMask, reais } from '../text';
import type { BoletoSuccessParams } from './boleto-issued';
import { lineText } from './boleto-line';
import type { LimitRefusal } from './limit-message';

/** Issues boletos, for deposits and for charges. */
@Injectable({ providedIn: 'root' })
export class BoletoIssue {
  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly envCtrl: EnvCtrl,
    private readonly gates: Gates,
    private readonly navCtrl: NavCtrl,
    private readonly once: Once,
    private readonly storage: Storage,
  ) {}

  /** Issues a boleto and opens the page that shows it, in place of the last `drop` pages, the form included. */
  async send(
    page: object,
    request: CreateBilletRequest,
    issued: PageRef<{ navParams: InputSignal<BoletoSuccessParams> }>,
    drop: number,
  ): Promise<void> {
    const answer = await this.issue(page, request, issued);
    if (!answer) return;
    const { amount, due_date } = request;
    const { digitableLine, billet } = answer.data;
    const displayData = {
      digitableLine: lineText(digitableLine),
      ...(await this.receiver()),
      dueDate: formatDate('DMY', due_date),
      amount: reais(amount),
    };
    await this.navCtrl.pushAndDrop(issued, { voucherUrl: billet, displayData }, drop);
  }

  /** Only issues a boleto, for a page that shows it itself. */
  issue(page: object, request: CreateBilletRequest, next?: PageRef) {
    const { type, amount, due_date, contact_id = '' } = request;
    return this.once.send(page, {
      name: `boleto ${type} ${contact_id} ${amount} ${due_date}`,
      proof: {
        where: 'os seus boletos emitidos',
        label: 'Ver boletos',
        open: () => this.navCtrl.push(screens.DashboardConsultasBoletosEmitidos01EscolherPeriodoPage),
      },
      next,
      send: () => this.request(request),
    });
  }

  /** Shows an exceeded limit in an alert whose button closes the form. */
  private async request(request: CreateBilletRequest) {
    const result = await this.apiCtrl.c('boleto:CreateBillet', request);
    const limit = result.status === 'error' ? (result.errorData as LimitRefusal | undefined) : undefined;
    if (!limit?.transactionType) return result;
    this.gates.tellLimit(limit);
    return undefined;
  }

  /** The receiver of the money: the customer. */
  private async receiver() {
    const user = await this.storage.get('general:data:user_info');
    return this.envCtrl.envAppCnpj
      ? {
          receiverName: user?.socialname ?? '',
          receiverDocument: formatMask(user?.cnpj ?? '', '00.000.000/0000-00'),
          accountType: 'CNPJ' as const,
        }
      : {
          receiverName: user?.fullname ?? '',
          receiverDocument: formatMask(user?.cpf ?? '', '000.000.000-00'),
          accountType: 'CPF' as const,
        };
  }
}
