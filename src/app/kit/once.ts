import { Injectable } from '@angular/core';
import type { ApiFailure } from '@core/api-types';
import { html } from '@core/markup';
import { PageLife } from '@core/page-life';
import { UtilAlerts } from '@core/util-alerts';
import { GENERIC_ERROR, UtilToasts } from '@core/util-toasts';
import { Storage } from '@native/storage';
import { Busy } from './busy';
import { dayjs } from './dates';
import { accountDocument } from './documents';
import { type LimitRefusal, limitMessage } from './money/limit-message';
import { NavCtrl, type PageRef } from './nav-ctrl';

/** Where the customer can check whether an operation went through: "confira o seu extrato", "Ver extrato". */
export interface Proof {
  /** The place, or all places where the operation may be listed. */
  where: string | readonly string[];
  /** Opens the place; needs a `label`. Missing if no page shows it. A list by days must go back to `sentAt`. */
  open?: (sentAt: number) => unknown;
  label?: string;
}

/** The result of `Intention.send`. */
export type Answer = { status?: 'success' | 'error' } | undefined;
export type Accepted<A> = Exclude<A, { status: 'error' } | undefined>;

export interface Intention<A extends Answer> {
  /**
   * Identifies what must not happen twice within the customer's account: `payment(receiver, amount)`, or the operation
   * and its object, such as "pix key deletion ana@example.com".
   */
  name: string;
  /** The operation concerns only the signed-in person: the attempts of other users of the account do not count. */
  isOwn?: boolean;
  /** Repeating the operation does no harm, so the customer is not asked before another attempt. */
  isHarmless?: boolean;
  proof: Proof;
  /** The page after a success, loaded before sending: a lost connection must not hide that the money has gone. */
  next?: PageRef;
  /**
   * Sends the operation. Returns undefined if it sent nothing, or if it has already shown a refusal to the customer.
   * `again` is true after an attempt of unknown outcome.
   */
  send: (again: boolean) => Promise<A>;
}

/** The name of a payment, however it is sent and whichever key, code or contact leads to its receiver. */
export const payment = (document: string, amount: number | string) =>
  `payment ${document.replace(/[^\dA-Z]/gi, '')} ${Number(amount).toFixed(2)}`;

/**
 * The days for a list's filter: from the day before `sentAt` until tomorrow, because the server's date differs around
 * midnight. The period ends earlier if filters do not allow that many days.
 */
export const daysSince = (sentAt: number) => {
  const start = dayjs(sentAt).subtract(1, 'day');
  const end = Math.min(dayjs().add(1, 'day').valueOf(), start.add(92, 'day').valueOf());
  const days = { startDate: start.format('YYYY-MM-DD'), endDate: dayjs(end).format('YYYY-MM-DD') };
  return { ...days, filterCustom: true, tab: null };
};

/** An attempt of unknown outcome. */
export interface UnsettledAttempt {
  at: number;
  /** The `Proof.where` of this attempt; earlier versions of the app did not store it. */
  where?: Proof['where'];
}

const UNSETTLED = 'general:data:unsettled_operations';
/** How many operations are kept. They never expire: asking needlessly costs a tap, not asking may cost a payment. */
const ROOM = 50;

/** Refusals that the API client has already shown, in an alert or toast of their own. */
const isReported = ({ errorType = '' }: ApiFailure) => ['wrong_password', 'password_is_blocked'].includes(errorType);

/**
 * Sends operations that must not happen twice, whatever the customer taps and the network does: money, keys, cards,
 * passwords. A second tap does nothing, a page cannot repeat an accepted operation, and one of unknown outcome is sent
 * again only if the customer confirms it, even when the phone has closed the app since.
 */
@Injectable({ providedIn: 'root' })
export class Once {
  private readonly accepted = new WeakMap<object, Set<string>>();
  private noting: Promise<unknown> = Promise.resolve();

  constructor(
    private readonly busy: Busy,
    private readonly life: PageLife,
    private readonly navCtrl: NavCtrl,
    private readonly storage: Storage,
    private readonly utilAlerts: UtilAlerts,
    private readonly utilToasts: UtilToasts,
  ) {}

  /**
   * Returns the response if the server has accepted the operation; any other outcome has already been shown to the
   * customer. Other operations of the same page are not blocked.
   */
  async send<A extends Answer>(page: object, intention: Intention<A>): Promise<Accepted<A> | undefined> {
    const { name } = intention;
    if (this.accepted.get(page)?.has(name)) return undefined;
    return this.busy.alone(name, async () => {
      const answer = await this.sendNow(intention);
      if (answer) this.accepted.set(page, (this.accepted.get(page) ?? new Set()).add(name));
      return answer;
    });
  }

  private async sendNow<A extends Answer>({ name, isOwn, isHarmless, proof, next, send }: Intention<A>) {
    const operation = await this.busy.hold({}, () => this.find(name, isOwn));
    if (!operation) return undefined;
    const { id } = operation;
    const attempts = isHarmless ? [] : operation.attempts;
    const isRepeated = attempts.length > 0;
    if (isRepeated && !(await this.askAgain(attempts, proof))) return undefined;
    const now = { at: Date.now(), where: proof.where };
    // Lists cover three months: the one that opens must show both the first attempt and this one.
    const pending = [...attempts.filter(({ at }) => dayjs(now.at).diff(at, 'day') < 90), now];
    const answer = await this.busy.hold({}, async () => {
      // A toast about an earlier attempt would be read as the outcome of this one.
      this.utilToasts.clear();
      await next?.();
      await this.note(id, pending);
      const reply = await send(isRepeated);
      const isAccepted = reply && !failureOf(reply);
      if (isAccepted && document.hidden) this.settleLater(id);
      // The refusal of this attempt says nothing about earlier ones.
      else if (!failureOf(reply)?.uncertain) await this.note(id, isAccepted ? [] : attempts);
      // During a page transition, the receipt would not open.
      await this.navCtrl.settled();
      return reply;
    });
    const failure = failureOf(answer);
    if (!failure) return answer as Accepted<A> | undefined;
    this.tell(failure, proof, failure.uncertain ? pending : attempts);
    return undefined;
  }

  /** This account's earlier attempts of unknown outcome. */
  private async find(name: string, isOwn = false) {
    const user = await this.storage.get('general:data:user_info');
    const document = user && (isOwn ? user.cpf : accountDocument(user));
    // Hashed: the phone's storage must not reveal whom the customer pays.
    const text = new TextEncoder().encode(`${document ?? ''} ${name}`);
    const id = btoa(String.fromCharCode(...new Uint8Array(await crypto.subtle.digest('SHA-256', text))));
    const attempts = [(await this.unsettled())[id] ?? []].flat();
    return {
      id,
      attempts: attempts.map((attempt): UnsettledAttempt => (typeof attempt === 'number' ? { at: attempt } : attempt)),
    };
  }

  private async unsettled() {
    return (await this.storage.get(UNSETTLED)) ?? {};
  }

  /**
   * For an operation accepted while the app was in the background: customers who return to the login page have not seen
   * the receipt, and would repeat the operation. It is settled once they tap or type on a page of this session.
   */
  private settleLater(id: string) {
    const { session } = this.life;
    const isBack = new AbortController();
    const look = ({ target }: Event) => {
      if (!(target as Element).closest('ion-nav > .ion-page')) return;
      isBack.abort();
      if (!session.gone) void this.note(id, []);
    };
    for (const use of ['pointerdown', 'keydown']) document.addEventListener(use, look, { signal: isBack.signal });
  }

  /** Stores the attempts; without any, the operation is settled. A storage error does not stop the payment. */
  private note(id: string, attempts: UnsettledAttempt[]) {
    const write = async () => {
      const { [id]: _, ...others } = await this.unsettled();
      const latest = Object.fromEntries(Object.entries(others).slice(1 - ROOM));
      await this.storage.set(UNSETTLED, attempts.length ? { ...latest, [id]: attempts } : latest);
    };
    // One after the other: each rewrites the whole record.
    this.noting = this.noting.then(write).catch(() => undefined);
    return this.noting;
  }

  private tell(failure: ApiFailure, proof: Proof, attempts: UnsettledAttempt[]) {
    const { uncertain, errorMessage } = failure;
    if (uncertain === 'under-way') return this.warn(html`${errorMessage || ''}`, proof, attempts);
    if (uncertain)
      return this.warn(
        'Ainda não recebemos a confirmação desta operação, e ela pode ter sido concluída.',
        proof,
        attempts,
      );
    if (isReported(failure)) return;
    const limit = limitOf(failure);
    if (attempts.length) {
      const why = limit ?? (errorMessage && errorMessage !== GENERIC_ERROR ? errorMessage : '');
      const news = html`Esta nova tentativa não foi concluída. ${why}</p><p>Ainda não sabemos se a anterior foi concluída.`;
      this.warn(news, proof, attempts);
    } else if (limit) {
      this.utilAlerts.create({ message: html`${limit}`, okButton: { label: 'Entendi' } });
    } else if (!errorMessage) void this.utilToasts.create('serverError');
  }

  /** Replaces the API client's error toast with an alert, which stays until it is answered. */
  private warn(news: string, proof: Proof, attempts: UnsettledAttempt[]) {
    const { where, label = 'Entendi', open } = proofOf(attempts, proof);
    this.utilToasts.clear();
    this.utilAlerts.create({
      message: `${news}</p><p>Antes de tentar novamente, confira ${where}.`,
      okButton: { label, action: () => open?.(attempts[0].at) },
      cancelButton: open && { label: 'Fechar' },
    });
  }

  private askAgain(attempts: UnsettledAttempt[], proof: Proof): Promise<boolean> {
    const { where, label = '', open } = proofOf(attempts, proof);
    return new Promise((resolve) => {
      const repeat = { label: 'Enviar novamente', action: () => resolve(true), isDangerous: true };
      const look = open && {
        label,
        action: () => {
          resolve(false);
          return open(attempts[0].at);
        },
      };
      const when = new Set(attempts.map(({ at }) => dayjs(at).format('DD/MM [às] HH:mm')));
      this.utilAlerts.create({
        message: `Você já enviou esta operação em ${[...when].join(' e em ')}, e ainda não sabemos se ela foi concluída.</p><p>Confira ${where}: se enviar novamente, a operação pode acontecer duas vezes.`,
        okButton: look ?? repeat,
        otherButton: look && repeat,
        cancelButton: { label: 'Fechar', action: () => resolve(false) },
      });
    });
  }
}

/** "o seu extrato, os seus agendamentos e o seu extrato PIX" */
const LIST = new Intl.ListFormat('pt-BR');

/** Where these attempts are listed. Some may have been sent another way: no Pix list shows a transfer. */
function proofOf(attempts: UnsettledAttempt[], { where, ...way }: Proof): Proof & { where: string } {
  const shown = [where].flat();
  const places = new Set(attempts.flatMap((attempt) => attempt.where ?? shown));
  const isShown = [...places].every((place) => shown.includes(place));
  return isShown ? { where: LIST.format(shown), ...way } : { where: LIST.format(places) };
}

const failureOf = (answer: Answer) => (answer?.status === 'error' ? (answer as ApiFailure) : undefined);

/** The text about an exceeded limit, if the refusal has no message of its own. */
function limitOf({ errorMessage, errorData }: ApiFailure): string | undefined {
  const limit = errorMessage ? undefined : (errorData as LimitRefusal | undefined);
  return limit?.transactionType && limitMessage(limit);
}
