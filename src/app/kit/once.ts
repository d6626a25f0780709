import { Injectable } from '@angular/core';
import type { ApiResult } from '../core/api-types';
import { UtilAlerts } from '../core/util-alerts';
import { GENERIC_ERROR, UtilToasts } from '../core/util-toasts';
import { Busy } from './busy';
import type { PageRef } from './nav-ctrl';

/** Where the customer sees whether an operation came through: "confira o seu extrato", "Ver extrato". */
export interface Proof {
  where: string;
  label: string;
  open: () => unknown;
}

export interface Intention<T> {
  /** What would happen twice if it were sent again: the receiver and the amount, say. */
  name: string;
  proof: Proof;
  /** What follows a success. It is loaded first: a lost connection must not hide that the money has gone. */
  next?: PageRef;
  send: () => Promise<ApiResult<T>>;
}

/**
 * Sends what must not happen twice, whatever the customer taps and the network does: money, keys, cards, passwords.
 * A second tap does nothing, a page whose operation was accepted cannot repeat it, and an operation whose outcome is
 * not known is sent again only when the customer asks for it.
 */
@Injectable({ providedIn: 'root' })
export class Once {
  private readonly spent = new WeakSet<object>();
  private readonly open = new Set<string>();

  constructor(
    private readonly busy: Busy,
    private readonly utilAlerts: UtilAlerts,
    private readonly utilToasts: UtilToasts,
  ) {}

  /** Gives the server's answer when it has accepted the operation; the customer has been told of everything else. */
  async send<T>(page: object, { name, proof, next, send }: Intention<T>): Promise<T | undefined> {
    if (this.spent.has(page)) return undefined;
    if (this.open.has(name) && !(await this.askAgain(proof))) return undefined;
    const result = await this.busy.run(page, async () => {
      // What was said of an earlier try would be read as the outcome of this one.
      this.utilToasts.clear();
      await next?.();
      return send();
    });
    if (result?.status === 'success') {
      this.spent.add(page);
      this.open.delete(name);
      return result.data;
    }
    if (result?.uncertain) {
      this.open.add(name);
      // What the server itself says of a payment that is still under way stays as it is.
      if (!result.errorMessage || result.errorMessage === GENERIC_ERROR) this.sayUnknown(proof);
    } else if (result && !result.errorMessage && result.errorType === 'serverError') {
      // Without a working soft token nothing was sent, and nothing else says so.
      void this.utilToasts.create('serverError');
    }
    return undefined;
  }

  /** The next customer is not asked about operations of this one. */
  forget() {
    this.open.clear();
  }

  private sayUnknown({ where, label, open }: Proof) {
    // The API client has reported a failure, which nobody knows.
    this.utilToasts.clear();
    this.utilAlerts.create({
      message: `Ainda não recebemos a confirmação desta operação, e ela pode ter sido concluída.</p><p>Antes de tentar novamente, confira ${where}.`,
      okButton: { label, action: open },
      cancelButton: { label: 'Fechar' },
    });
  }

  private askAgain({ where, label, open }: Proof): Promise<boolean> {
    return new Promise((resolve) => {
      this.utilAlerts.create({
        message: `Você já enviou esta operação, e ainda não sabemos se ela foi concluída.</p><p>Confira ${where}: se enviar novamente, ela pode acontecer duas vezes.`,
        okButton: {
          label,
          action: () => {
            resolve(false);
            return open();
          },
        },
        otherButton: { label: 'Enviar novamente', action: () => resolve(true) },
        cancelButton: { label: 'Fechar', action: () => resolve(false) },
      });
    });
  }
}
