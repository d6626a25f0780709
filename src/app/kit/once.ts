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

/** Where the customer learns whether an operation came through: "confira o seu extrato", "Ver extrato". */
export interface Proof {
  /** The place, or all those where it may stand. */
  where: string | readonly string[];
  /** With `label`; missing where no page shows it. A list by days has to go back to when it was sent. */
  open?: (sentAt: number) => unknown;
  label?: string;
}

/** What an action answers. */
export type Answer = { status?: 'success' | 'error' } | undefined;
export type Accepted<A> = Exclude<A, { status: 'error' } | undefined>;

export interface Intention<A extends Answer> {
  /**
   * What must not happen twice, in the customer's account: `payment(receiver, amount)`, or the operation with what it
   * is about, "pix key deletion ana@example.com".
   */
  name: string;
  /** It is about the person who is signed in: what became of a colleague's says nothing of theirs. */
  isOwn?: boolean;
  /** Twice it does no more than once: a customer who wants it again is not asked first. */
  isHarmless?: boolean;
  proof: Proof;
  /** What follows a success. It is loaded first: a lost connection must not hide that the money has gone. */
  next?: PageRef;
  /**
   * Answers nothing when it sent nothing, or words a refusal by itself: the customer has been told. `again` after a try
   * whose outcome is not known.
   */
  send: (again: boolean) => Promise<A>;
}

/** The name of a payment, however it is sent and whichever key, code or contact leads to its receiver. */
export const payment = (document: string, amount: number | string) =>
  `payment ${document.replace(/[^\dA-Z]/gi, '')} ${Number(amount).toFixed(2)}`;

/**
 * The days to list for who looks for what was sent then: around midnight the server's calendar is a day off. Of months
 * ago, no more than a filter allows.
 */
export const daysSince = (sentAt: number) => {
  const start = dayjs(sentAt).subtract(1, 'day');
  const end = Math.min(dayjs().add(1, 'day').valueOf(), start.add(92, 'day').valueOf());
  const days = { startDate: start.format('YYYY-MM-DD'), endDate: dayjs(end).format('YYYY-MM-DD') };
  return { ...days, filterCustom: true, tab: null };
};

/** A try whose outcome is not known. */
export interface LostTry {
  at: number;
  /** `Proof.where` of the way that it went; earlier versions of the app did not keep it. */
  where?: Proof['where'];
}

const UNSETTLED = 'general:data:unsettled_operations';
/** How many are kept. They never expire: asking needlessly costs a tap, not asking may cost a payment. */
const ROOM = 50;

/** The API client has told these by itself, with an alert or a toast of their own. */
const isTold = ({ errorType = '' }: ApiFailure) => ['wrong_password', 'password_is_blocked'].includes(errorType);

/**
 * Sends what must not happen twice, whatever the customer taps and the network does: money, keys, cards, passwords.
 * A second tap does nothing, a page cannot repeat what was accepted, and an operation whose outcome is not known is
 * sent again only when the customer asks for it, also after the phone has closed the app meanwhile.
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
   * Gives the action's answer when the server has accepted the operation; the customer has been told of everything
   * else. Other operations of the same page are not held up.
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
    const tries = isHarmless ? [] : operation.tries;
    const isRepeated = tries.length > 0;
    if (isRepeated && !(await this.askAgain(tries, proof))) return undefined;
    const now = { at: Date.now(), where: proof.where };
    // A list holds three months: one that goes back to the first try has to show the one that begins now, too.
    const pending = [...tries.filter(({ at }) => dayjs(now.at).diff(at, 'day') < 90), now];
    const answer = await this.busy.hold({}, async () => {
      // What was said of an earlier try would be read as the outcome of this one.
      this.utilToasts.clear();
      await next?.();
      await this.note(id, pending);
      const reply = await send(isRepeated);
      const isAccepted = reply && !failureOf(reply);
      if (isAccepted && document.hidden) this.settleLater(id);
      // That this try was refused says nothing of the one before.
      else if (!failureOf(reply)?.uncertain) await this.note(id, isAccepted ? [] : tries);
      // Else a page that is just being left would take the place of the receipt.
      await this.navCtrl.settled();
      return reply;
    });
    const failure = failureOf(answer);
    if (!failure) return answer as Accepted<A> | undefined;
    this.tell(failure, proof, failure.uncertain ? pending : tries);
    return undefined;
  }

  /** When this account has sent it before without learning what became of it. */
  private async find(name: string, isOwn = false) {
    const user = await this.storage.get('general:data:user_info');
    const document = user && (isOwn ? user.cpf : accountDocument(user));
    // Whom they pay is not left readable on the phone.
    const text = new TextEncoder().encode(`${document ?? ''} ${name}`);
    const id = btoa(String.fromCharCode(...new Uint8Array(await crypto.subtle.digest('SHA-256', text))));
    const tries = [(await this.unsettled())[id] ?? []].flat();
    return { id, tries: tries.map((lost): LostTry => (typeof lost === 'number' ? { at: lost } : lost)) };
  }

  private async unsettled() {
    return (await this.storage.get(UNSETTLED)) ?? {};
  }

  /**
   * Who has put the phone away meanwhile has not read that it came through. They may come back to the login page, and
   * would send it again: it is settled once they tap or type on a page of the same session.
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

  /** Without a try the operation is settled. A phone that cannot keep it stops no payment. */
  private note(id: string, tries: LostTry[]) {
    const write = async () => {
      const { [id]: _, ...others } = await this.unsettled();
      const latest = Object.fromEntries(Object.entries(others).slice(1 - ROOM));
      await this.storage.set(UNSETTLED, tries.length ? { ...latest, [id]: tries } : latest);
    };
    // One after the other: each writes all of them.
    this.noting = this.noting.then(write).catch(() => undefined);
    return this.noting;
  }

  private tell(failure: ApiFailure, proof: Proof, tries: LostTry[]) {
    const { uncertain, errorMessage } = failure;
    if (uncertain === 'under-way') return this.warn(html`${errorMessage || ''}`, proof, tries);
    if (uncertain)
      return this.warn(
        'Ainda não recebemos a confirmação desta operação, e ela pode ter sido concluída.',
        proof,
        tries,
      );
    if (isTold(failure)) return;
    const limit = limitOf(failure);
    if (tries.length) {
      const why = limit ?? (errorMessage && errorMessage !== GENERIC_ERROR ? errorMessage : '');
      const news = html`Esta nova tentativa não foi concluída. ${why}</p><p>Ainda não sabemos se a anterior foi concluída.`;
      this.warn(news, proof, tries);
    } else if (limit) {
      this.utilAlerts.create({ message: html`${limit}`, okButton: { label: 'Entendi' } });
    } else if (!errorMessage) void this.utilToasts.create('serverError');
  }

  /** Stays until it is answered, in place of what the API client has reported as a failure. */
  private warn(news: string, proof: Proof, tries: LostTry[]) {
    const { where, label = 'Entendi', open } = proofOf(tries, proof);
    this.utilToasts.clear();
    this.utilAlerts.create({
      message: `${news}</p><p>Antes de tentar novamente, confira ${where}.`,
      okButton: { label, action: () => open?.(tries[0].at) },
      cancelButton: open && { label: 'Fechar' },
    });
  }

  private askAgain(tries: LostTry[], proof: Proof): Promise<boolean> {
    const { where, label = '', open } = proofOf(tries, proof);
    return new Promise((resolve) => {
      const repeat = { label: 'Enviar novamente', action: () => resolve(true), isDangerous: true };
      const look = open && {
        label,
        action: () => {
          resolve(false);
          return open(tries[0].at);
        },
      };
      const when = new Set(tries.map(({ at }) => dayjs(at).format('DD/MM [às] HH:mm')));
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

/** Where these tries are found. Some may have gone another way: no list of Pix payments shows a transfer. */
function proofOf(tries: LostTry[], { where, ...way }: Proof): Proof & { where: string } {
  const shown = [where].flat();
  const places = new Set(tries.flatMap((lost) => lost.where ?? shown));
  const isShown = [...places].every((place) => shown.includes(place));
  return isShown ? { where: LIST.format(shown), ...way } : { where: LIST.format(places) };
}

const failureOf = (answer: Answer) => (answer?.status === 'error' ? (answer as ApiFailure) : undefined);

/** The server's word about the customer's limits, where the action has no text of its own. */
function limitOf({ errorMessage, errorData }: ApiFailure): string | undefined {
  const limit = errorMessage ? undefined : (errorData as LimitRefusal | undefined);
  return limit?.transactionType && limitMessage(limit);
}
