import { Injectable } from '@angular/core';
import type { ApiResult } from '@core/api-types';
import { UtilAlerts } from '@core/util-alerts';
import { GENERIC_ERROR, UtilToasts } from '@core/util-toasts';
import { Storage } from '@native/storage';
import { Busy } from './busy';
import { NavCtrl, type PageRef } from './nav-ctrl';

/** Where the customer learns whether an operation came through: "confira o seu extrato", "Ver extrato". */
export interface Proof {
  where: string;
  /** With `label`; missing where no page shows it. */
  open?: () => unknown;
  label?: string;
}

export interface Intention<T> {
  /** What would happen twice if it were sent again: the receiver and the amount, say. */
  name: string;
  proof: Proof;
  /** What follows a success. It is loaded first: a lost connection must not hide that the money has gone. */
  next?: PageRef;
  send: () => Promise<ApiResult<T>>;
}

/** When each operation was sent whose outcome is not known, by the hash of its name. */
type Unsettled = Record<string, number>;
const UNSETTLED = 'general:data:unsettled_operations';
/** After that the same payment is more likely a new one. */
const DAY = 24 * 60 * 60 * 1000;

/**
 * Sends what must not happen twice, whatever the customer taps and the network does: money, keys, cards, passwords.
 * A second tap does nothing, a page whose operation was accepted cannot repeat it, and an operation whose outcome is
 * not known is sent again only when the customer asks for it, also after the phone has closed the app meanwhile.
 */
@Injectable({ providedIn: 'root' })
export class Once {
  private readonly spent = new WeakSet<object>();

  constructor(
    private readonly busy: Busy,
    private readonly navCtrl: NavCtrl,
    private readonly storage: Storage,
    private readonly utilAlerts: UtilAlerts,
    private readonly utilToasts: UtilToasts,
  ) {}

  /** Gives the server's answer when it has accepted the operation; the customer has been told of everything else. */
  async send<T>(page: object, { name, proof, next, send }: Intention<T>): Promise<T | undefined> {
    if (this.spent.has(page)) return undefined;
    const operation = await this.busy.hold(page, () => this.find(name));
    if (!operation || (operation.wasSent && !(await this.askAgain(proof)))) return undefined;
    const result = await this.busy.hold(page, async () => {
      // What was said of an earlier try would be read as the outcome of this one.
      this.utilToasts.clear();
      await next?.();
      await this.note(operation.id, Date.now());
      const answer = await send();
      // That this try was refused says nothing of the one before.
      if (answer.status === 'success' || (!answer.uncertain && !operation.wasSent)) await this.note(operation.id);
      // Else a page that is just being left would take the place of the receipt.
      await this.navCtrl.settled();
      return answer;
    });
    if (result?.status === 'success') {
      this.spent.add(page);
      return result.data;
    }
    if (result?.uncertain) {
      // What the server itself says of a payment that is still under way stays as it is.
      if (!result.errorMessage || result.errorMessage === GENERIC_ERROR) this.sayUnknown(proof);
    } else if (result && !result.errorMessage && result.errorType === 'serverError') {
      // Without a working soft token nothing was sent, and nothing else says so.
      void this.utilToasts.create('serverError');
    }
    return undefined;
  }

  /** Whether this customer has sent it before, and does not know what became of it. */
  private async find(name: string) {
    const user = await this.storage.get('general:data:user_info');
    // Whom they pay is not left readable on the phone.
    const text = new TextEncoder().encode([user?.cnpj, user?.cpf, name].join(' '));
    const id = btoa(String.fromCharCode(...new Uint8Array(await crypto.subtle.digest('SHA-256', text))));
    return { id, wasSent: id in (await this.unsettled()) };
  }

  private async unsettled(): Promise<Unsettled> {
    const all = Object.entries((await this.storage.get(UNSETTLED)) ?? {});
    return Object.fromEntries(all.filter(([, at]) => Date.now() - at < DAY));
  }

  /** Without a time the operation is settled. */
  private async note(id: string, at?: number) {
    const { [id]: _, ...others } = await this.unsettled();
    await this.storage.set(UNSETTLED, at === undefined ? others : { ...others, [id]: at });
  }

  private sayUnknown({ where, label = 'Entendi', open }: Proof) {
    // The API client has reported a failure, which nobody knows.
    this.utilToasts.clear();
    this.utilAlerts.create({
      message: `Ainda não recebemos a confirmação desta operação, e ela pode ter sido concluída.</p><p>Antes de tentar novamente, confira ${where}.`,
      okButton: { label, action: () => open?.() },
      cancelButton: open && { label: 'Fechar' },
    });
  }

  private askAgain({ where, label = '', open }: Proof): Promise<boolean> {
    return new Promise((resolve) => {
      const repeat = { label: 'Enviar novamente', action: () => resolve(true) };
      const look = open && {
        label,
        action: () => {
          resolve(false);
          return open();
        },
      };
      this.utilAlerts.create({
        message: `Você já enviou esta operação, e ainda não sabemos se ela foi concluída.</p><p>Confira ${where}: se enviar novamente, ela pode acontecer duas vezes.`,
        okButton: look ?? repeat,
        otherButton: look && repeat,
        cancelButton: { label: 'Fechar', action: () => resolve(false) },
      });
    });
  }
}
