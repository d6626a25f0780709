import type { Platform } from '@ionic/angular/platform';
import type { ApiCtrl } from '@core/api-ctrl';
import type { ApiResult, PartnerTaxes } from '@core/api-types';
import { PageLife } from '@core/page-life';
import type { UtilToasts } from '@core/util-toasts';
import type { DatePicker } from '@native/date-picker';
import type { Busy } from '../../busy';
import type { NavCtrl } from '../../nav-ctrl';
import { groupNamed } from '../fields';
import { UtilForms } from '../util-forms';

type Reply = ApiResult<Record<string, unknown>>;
interface Call {
  key: string;
  argument: unknown;
  answer: (reply: Reply) => Promise<void>;
}
interface Phone {
  platform?: 'ios' | 'android';
  taxes?: PartnerTaxes;
  /** What the customer picks in the date dialog. */
  dates?: (string | null)[];
}

// Forms import this code when an amount is submitted. Loaded here, it delays no test.
await import('../../money/fees');

// The test environment has no layout.
Element.prototype.scrollIntoView = () => undefined;

/** Gives pending promises and short timers time to run. */
export const settled = () => new Promise((resolve) => setTimeout(resolve, 20));

/** The form engine with a fake phone, server and toasts, which record how they are called. */
export function formEngine({ platform, taxes, dates = [] }: Phone = {}) {
  const calls: Call[] = [];
  const toasts: string[] = [];
  const dialogs: unknown[] = [];
  const opened: Record<string, unknown>[] = [];
  const engine = new UtilForms(
    { is: (name: string) => platform !== undefined && [platform, 'capacitor'].includes(name) } as unknown as Platform,
    {
      show: (options: unknown) => Promise.resolve(dates[dialogs.push(options) - 1] ?? null),
    } as unknown as DatePicker,
    {
      create: (type: string) => Promise.resolve(toasts.push(type)),
      say: (_type: string, message: string) => (toasts.push(message), Promise.resolve(false)),
      clear: () => undefined,
    } as unknown as UtilToasts,
    {
      partnerTaxes: taxes,
      c: (key: string, argument: unknown) =>
        new Promise<Reply>((resolve) =>
          calls.push({ key, argument, answer: (reply) => (resolve(reply), settled().then(() => undefined)) }),
        ),
    } as unknown as ApiCtrl,
    { get: () => ({ get: () => Promise.resolve(taxes) }) },
    { run: (_owner: object, work: () => unknown) => work() } as unknown as Busy,
    new PageLife(),
  );
  const navCtrl = {
    push: (_page: unknown, params: Record<string, unknown>) => Promise.resolve(opened.push(params)),
  } as unknown as NavCtrl;
  return { engine, navCtrl, calls, toasts, dialogs, opened };
}

/** Adds a page to the document, on top of the existing ones. */
export function page(markup: string) {
  const root = document.createElement('div');
  root.innerHTML = markup;
  document.body.append(root);
  const find = <T extends HTMLElement = HTMLInputElement>(selector: string) => root.querySelector<T>(selector)!;
  const group = (name: string) => groupNamed(root, name)!;
  const field = (name: string) => group(name).querySelector<HTMLInputElement>('.field')!;
  return {
    root,
    find,
    group,
    field,
    /** Fills in a field as a customer does: focuses it, changes the text and leaves it. */
    enter: (name: string, text: string) => {
      field(name).focus();
      field(name).value = text;
      field(name).dispatchEvent(new Event('input', { bubbles: true }));
      field(name).dispatchEvent(new Event('change', { bubbles: true }));
      field(name).blur();
    },
    /** The error message beside a field. */
    fault: (name: string) => group(name).querySelector('.fault')?.textContent ?? '',
    texts: (...names: string[]) => names.map((name) => field(name).value),
    submit: async () => {
      find('.action-continue button').click();
      await settled();
    },
  };
}

/** A field group in short: `group('cpf', 'valid="cpf" required')`. */
export const group = (name: string, attributes = '', field = '<input class="field">') =>
  `<div class="field-group" data-name="${name}" ${attributes}>${field}</div>`;

export const form = (...groups: string[]) =>
  `<form class="form" data-key="test">${groups.join('')}</form>
   <div class="action action-continue" data-form="test"><button type="button">Continuar</button></div>`;
