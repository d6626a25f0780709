import { Injectable } from '@angular/core';
import type { ApiResult } from '../../core/api-types';
import { UtilAlerts } from '../../core/util-alerts';
import { UtilToasts } from '../../core/util-toasts';
import { Busy } from '../busy';
import { NavCtrl, type PageRef } from '../nav-ctrl';

export interface Intention<T> {
  /** What would be paid twice if it were sent again: the receiver and the amount, say. */
  name: string;
  /** Where the customer sees whether an earlier try came through. */
  statement: PageRef;
  send: () => Promise<ApiResult<T>>;
}

/**
 * Sends money once, whatever the customer taps and the network does. A second tap does nothing, a page that has paid
 * cannot pay again, and a payment whose outcome is not known is sent again only when the customer asks for it.
 */
@Injectable({ providedIn: 'root' })
export class Payment {
  private readonly spent = new WeakSet<object>();
  private readonly open = new Set<string>();

  constructor(
    private readonly busy: Busy,
    private readonly navCtrl: NavCtrl,
    private readonly utilAlerts: UtilAlerts,
    private readonly utilToasts: UtilToasts,
  ) {}

  /** Gives the server's answer when it has accepted the payment; the customer has been told of everything else. */
  async send<T>(page: object, { name, statement, send }: Intention<T>): Promise<T | undefined> {
    if (this.spent.has(page)) return undefined;
    if (this.open.has(name) && !(await this.askAgain(statement))) return undefined;
    const result = await this.busy.run(page, send);
    if (result?.status === 'success') {
      this.spent.add(page);
      this.open.delete(name);
      return result.data;
    }
    if (result?.uncertain) {
      this.open.add(name);
      this.sayUnknown(statement);
    } else if (result && !result.errorMessage && result.errorType === 'serverError') {
      // Without a working soft token nothing was sent, and nothing else says so.
      void this.utilToasts.create('serverError');
    }
    return undefined;
  }

  /** Nothing of one customer is asked about when the next one signs in. */
  forget() {
    this.open.clear();
  }

  private sayUnknown(statement: PageRef) {
    this.utilAlerts.create({
      message:
        'Ainda não recebemos a confirmação desta operação, e ela pode ter sido concluída.</p><p>Antes de tentar novamente, confira o seu extrato.',
      okButton: { label: 'Ver extrato', action: () => this.navCtrl.push(statement) },
      cancelButton: { label: 'Fechar' },
    });
  }

  private askAgain(statement: PageRef): Promise<boolean> {
    return new Promise((resolve) => {
      this.utilAlerts.create({
        message:
          'Você já enviou esta operação e ainda não sabemos se ela foi concluída.</p><p>Confira o seu extrato. Se enviar novamente, o valor pode sair duas vezes da sua conta.',
        okButton: {
          label: 'Ver extrato',
          action: () => {
            resolve(false);
            return this.navCtrl.push(statement);
          },
        },
        cancelButton: { label: 'Enviar novamente', action: () => resolve(true) },
      });
    });
  }
}
