import { Injectable } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { QUIET } from '@core/api-types';
import type { CashbackTransferRequest } from '@core/endpoints/transfers';
import { type Drop, NavCtrl, type PageRef, type ParamsOf } from '@kit/nav-ctrl';
import { type Proof, daysSince } from '@kit/once';
import { PasswordCheck } from '@kit/password/password-check';
import { Storage } from '@native/storage';
import { screens } from '@screens';

interface Step<T> {
  /** The operation's name for `Once`. */
  name: string;
  password: string;
  transferData: CashbackTransferRequest;
  /** The page to open after a success. The pages in `drop` are removed below it. */
  page: PageRef<T & object>;
  /** Makes the page's parameters from the payment id, by which the receipt is requested. */
  params: (paymentId: string) => ParamsOf<T>;
  drop: Drop;
}

/** Moves cashback between the customer's own balances, or to another customer. */
@Injectable({ providedIn: 'root' })
export class CashbackTransfer {
  /** The cashback statement, which lists every movement of cashback. */
  readonly proof: Proof;

  constructor(
    private readonly apiCtrl: ApiCtrl,
    private readonly navCtrl: NavCtrl,
    private readonly passwordCheck: PasswordCheck,
    private readonly storage: Storage,
  ) {
    this.proof = {
      where: 'o seu extrato de cashback',
      label: 'Ver extrato',
      open: (sentAt) => navCtrl.push(screens.DashboardConsultasCashbackExtratoPage, daysSince(sentAt)),
    };
  }

  /** A transfer from one of the customer's balances to the other. */
  async between(
    type: 'wallet-to-cashback' | 'cashback-redemption',
    amount: number,
  ): Promise<CashbackTransferRequest | undefined> {
    const user = await this.storage.get('general:data:user_info');
    return user ? { amount, customerSourceId: user.id, customerReceiverId: user.id, type } : undefined;
  }

  /** Checks the password, then sends the transfer once. On any failure the page stays as it is. */
  async send<T extends object>(page: object, { transferData, params, drop, ...step }: Step<T>) {
    const sent = await this.passwordCheck.send(page, {
      name: step.name,
      password: step.password,
      check: 'all',
      proof: this.proof,
      next: step.page,
      send: () => this.apiCtrl.c('transfers:CashbackTransfers', transferData, QUIET),
    });
    if (!sent) return;
    const { id = '', movimentDebit } = sent.data;
    await this.navCtrl.pushAndDrop(step.page, params(movimentDebit?.id ?? id), drop);
  }
}
