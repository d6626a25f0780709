import { Injectable, Injector } from '@angular/core';
import { Platform } from '@ionic/angular/platform';
import type { Dayjs } from 'dayjs';
import { ApiCtrl } from '@core/api-ctrl';
import { html } from '@core/markup';
import { PageLife } from '@core/page-life';
import { UtilToasts } from '@core/util-toasts';
import { DatePicker } from '@native/date-picker';
import { screens } from '@screens';
import { Busy } from '../busy';
import type { NavCtrl } from '../nav-ctrl';
import type { TextTerm } from '../util-select/util-select';
import {
  type Field,
  fieldsOf,
  groupNamed,
  groupsOf,
  setInvalid,
  updateState,
  showFault,
  textOf,
  write,
} from './fields';
import { NO_ANSWER, fillAddress, fillCompany } from './look-ups';
import { applyMask } from './masks';
import { mismatch } from './rules';
import { type InvalidEntry, validate } from './validation';
import { valueOf } from './values';

/** A form's values by group name. Handlers declare the ones they use; `npm run types` checks that the form has them. */
export type FormValues = any; // eslint-disable-line @typescript-eslint/no-explicit-any

interface FormConfig {
  /** The form's `data-key`. */
  key: string;
  /** Gathers the values for `onSubmit`, which is not called without them. */
  gatherData?: boolean;
  /** `continueValue` is the button's `data-diff` or false, and undefined when the keyboard submitted the form. */
  onSubmit?: (form: HTMLElement, values: FormValues, continueValue?: string | false) => unknown;
  /** Called after every validation, before the toast that lists the invalid fields. */
  onValidate?: (isValid: boolean) => unknown;
}

/** A look-up that fills other fields. `ask` and `answer` resolve to false when it fails. */
interface LookUp {
  ask: () => Promise<boolean>;
  answer: Promise<boolean>;
  failed?: boolean;
}

const formIn = (root: ParentNode, key?: string) =>
  [...root.querySelectorAll<HTMLElement>('.form')].find((form) => form.dataset.key === key);

function submit(form: HTMLElement | undefined, detail?: string | false) {
  // iPhones leave the focus, and with it the keyboard, in a field when a button is tapped.
  form?.querySelector<HTMLElement>('.field:focus')?.blur();
  form?.dispatchEvent(new CustomEvent('submit', { bubbles: true, cancelable: true, detail }));
}

/**
 * Runs the app's forms, which are declared in markup: masks, states, rules, messages and gathered values.
 * Searches only the given page, because the pages below it stay in the document.
 */
@Injectable({ providedIn: 'root' })
export class UtilForms {
  private readonly prepared = new WeakSet<Element>();
  private readonly configs = new WeakMap<Element, FormConfig>();
  private readonly lastSubmission = new WeakMap<Element, InvalidEntry[]>();
  /** The button under the last tap, if it submits a form. Must not keep a closed page, and its password, in memory. */
  private tapped?: WeakRef<Element>;
  private tappedAt = -Infinity;
  /** Pending and failed look-ups, by the group that started them. */
  private readonly lookUps = new WeakMap<Element, LookUp>();

  constructor(
    private readonly platform: Platform,
    private readonly datePicker: DatePicker,
    private readonly utilToasts: UtilToasts,
    private readonly apiCtrl: ApiCtrl,
    private readonly injector: Injector,
    private readonly busy: Busy,
    private readonly life: PageLife,
  ) {}

  /**
   * Prepares the forms inside `root`, which must be rendered. Fields that open a list need `navCtrl`. Fields that are
   * added later are prepared too, and a group whose rule changes gets the new mask.
   */
  setup(root: HTMLElement, forms: FormConfig[] = [], navCtrl?: NavCtrl) {
    this.setup__prepareFields(root, navCtrl);
    const follow = new MutationObserver((changes) => {
      this.setup__prepareFields(root, navCtrl);
      for (const { type, target } of changes) {
        const group = target as HTMLElement;
        if (type === 'attributes') this.setup__prepareField_ApplyMasks(fieldsOf(group), group.getAttribute('valid'));
      }
    });
    for (const form of root.querySelectorAll('.form')) {
      follow.observe(form, { childList: true, subtree: true, attributeFilter: ['valid'] });
    }
    for (const config of forms) {
      const form = formIn(root, config.key);
      if (form) this.configs.set(form, config);
      else console.warn(`Form [${config.key}] not found in view.`);
    }
    root.addEventListener('click', (event) => this.onTap(root, event));
    root.addEventListener('keydown', (event) => this.onKey(root, event));
    root.addEventListener('submit', (event) => this.onSubmit(event));
  }

  /** Prepares the groups that are new since the last call. */
  setup__prepareFields(root: HTMLElement, navCtrl?: NavCtrl) {
    for (const group of root.querySelectorAll<HTMLElement>('.form .field-group')) {
      if (this.prepared.has(group)) continue;
      this.prepared.add(group);
      const fields = fieldsOf(group);
      const { type = 'text', action } = group.dataset;
      // Turns autocorrection off, except in text areas: iPhones would correct "joao" in an e-mail to "João", which the
      // mask would cut to "Joo".
      for (const field of fields) if (field.matches('input')) field.setAttribute('autocorrect', 'off');
      this.setup__prepareField_ChangeStates(group, fields);
      this.setup__prepareField_ApplyMasks(fields, group.getAttribute('valid'));
      this.setup__prepareField_TypeFunctionalities(group, fields, type, navCtrl);
      this.setup__prepareField_Actions(group.closest<HTMLElement>('.form')!, group, fields, action);
      updateState(group);
    }
  }

  setup__prepareField_ChangeStates(group: HTMLElement, fields: Field[]) {
    for (const field of fields) {
      field.addEventListener('focus', () => group.classList.add('focus'));
      field.addEventListener('blur', () => updateState(group));
      field.addEventListener('change', () => updateState(group));
      // An invalid field stays marked, even while it has the focus, until its value changes.
      field.addEventListener('input', () => setInvalid(group, false));
      field.addEventListener('change', () => setInvalid(group, false));
    }
  }

  /** Replaces the masks of the fields; a rule without a mask leaves them as they are. */
  setup__prepareField_ApplyMasks(fields: Field[], rule: string | null) {
    for (const field of fields) if (rule && field.matches('input, textarea')) applyMask(field, rule);
  }

  setup__prepareField_TypeFunctionalities(group: HTMLElement, fields: Field[], type: string, navCtrl?: NavCtrl) {
    if (type === 'select') {
      for (const field of fields) field.addEventListener('ionChange', () => this.choose(group, field.value));
    }
    if (type === 'custom-select') {
      group.querySelector('.value')?.addEventListener('click', () => this.openList(group, navCtrl));
    }
    if (type === 'datepicker') this.prepareDate(group, fields[0]);
    if (type === 'password') this.preparePassword(group, fields[0]);
  }

  setup__prepareField_Actions(form: HTMLElement, group: HTMLElement, fields: Field[], action?: string) {
    const { apiCtrl, utilToasts } = this;
    const onChange = (changed: Field[], listener: (field: Field) => unknown) => {
      for (const field of changed) field.addEventListener('change', () => void listener(field));
    };
    const fill = { 'autofill-address': fillAddress, 'autofill-company': fillCompany }[action ?? ''];
    if (fill) onChange(fields, (field) => this.lookUp(group, () => fill(form, field, apiCtrl, utilToasts)));
    // Typing the same text again fires no change event, so leaving the field repeats a failed look-up.
    if (fill) for (const field of fields) field.addEventListener('blur', () => void this.retry(group));
    const twin = action === 'confirm' && groupNamed(form, group.dataset.confirm);
    if (twin) onChange([...fields, ...fieldsOf(twin)], () => this.compare(group, twin));
  }

  /** Writes a picked date into its group, and keeps the start and the end of a period in order. */
  async util__datepicker_selectDate(group: HTMLElement, field: Field, date: Dayjs) {
    (await import('./date-fields')).selectDate(group, field, date);
  }

  /** Sets a field inside `root` as if the customer had filled it in, and marks it valid. */
  selectChange(root: HTMLElement, value: string | number, formKey: string, fieldName: string) {
    const form = formIn(root, formKey);
    const group = form && groupNamed(form, fieldName);
    if (group) this.choose(group, value);
    else console.warn(form ? `Field [${fieldName}] not found in form [${formKey}].` : `Form [${formKey}] not found.`);
  }

  /** Shows an error that the rules can't find, such as the server's refusal of a value, beside its field. */
  refuse(root: HTMLElement, formKey: string, fieldName: string, message: string) {
    const form = formIn(root, formKey)!;
    setInvalid(groupNamed(form, fieldName)!, true, message);
    showFault(form);
  }

  /** Validates and marks every group of the form, and adds the invalid ones to `invalidArray`. */
  async action__validateForm(form: HTMLElement, invalidArray: InvalidEntry[] = []): Promise<boolean> {
    invalidArray.push(...(await validate(form, this.apiCtrl)));
    return !invalidArray.length;
  }

  async action__gatherFormData(form: HTMLElement): Promise<FormValues> {
    const groups = groupsOf(form).filter(({ dataset, classList }) => dataset.name && !classList.contains('no-data'));
    const values: Record<string, unknown> = {};
    for (const [index, value] of (await Promise.all(groups.map(valueOf))).entries()) {
      const [first, second] = groups[index].dataset.name!.split('.');
      values[first] = second ? { ...(values[first] as object), [second]: value } : value;
    }
    return values;
  }

  private onTap(root: HTMLElement, event: MouseEvent) {
    const button = (event.target as Element).closest('.action-continue button');
    // The second half of a double tap is ignored: a wrong password would count twice. `detail` alone can't tell:
    // it also counts quick taps on different elements. On iPhones it is always 1.
    const isQuick = this.platform.is('ios') ? event.timeStamp - this.tappedAt < 500 : event.detail > 1;
    const isRepeated = isQuick && button === this.tapped?.deref();
    this.tapped = button ? new WeakRef(button) : undefined;
    this.tappedAt = event.timeStamp;
    const { form, diff = false } = button?.closest<HTMLElement>('.action')?.dataset ?? {};
    if (!form || event.defaultPrevented) return;
    event.preventDefault();
    if (!isRepeated) submit(formIn(root, form), diff);
  }

  /** Submits the form on Enter. Browsers do so only if it has a single field or contains its submit button. */
  private onKey(root: HTMLElement, event: KeyboardEvent) {
    const field = event.target as HTMLElement;
    const form = field.closest<HTMLElement>('.form');
    if (event.key !== 'Enter' || event.isComposing || event.defaultPrevented || !form || !field.matches('input'))
      return;
    event.preventDefault();
    if (!field.matches(':focus')) return; // the page has moved the focus to its next field
    field.blur(); // closes the keyboard, which could cover the result
    // Like a browser, does not submit while the form's button is disabled.
    if (root.querySelector(`.action-continue[data-form="${form.dataset.key}"] button:enabled`)) submit(form);
  }

  private onSubmit(event: Event) {
    if (event.defaultPrevented) return;
    event.preventDefault(); // the browser would reload the app
    const form = event.target as HTMLElement;
    const config = this.configs.get(form);
    const { detail } = event as CustomEvent<string | false | null>;
    if (config) void this.submit(form, config, detail ?? undefined);
  }

  private async submit(form: HTMLElement, config: FormConfig, continueValue?: string | false) {
    const invalidArray: InvalidEntry[] = [];
    this.lastSubmission.set(form, invalidArray);
    this.utilToasts.clear('errors');
    if (groupsOf(form).some((group) => this.lookUps.has(group))) {
      await this.busy.run({}, () => this.finishLookUps(form));
      if (!form.isConnected) return; // the customer has left the page
    }
    // Gathered now, so that the values sent are those validated, even if the customer types on during a look-up.
    const values = config.gatherData && this.action__gatherFormData(form);
    if (form.querySelector('[data-min*=partnerTaxes], [data-max*=partnerTaxes]')) {
      // Without the partner's limits, no amount is accepted.
      if (!(await this.busy.run({}, () => this.loadBounds()))) return void this.utilToasts.create('serverError');
    }
    const isValid = await this.action__validateForm(form, invalidArray);
    if (!form.isConnected) return;
    config.onValidate?.(isValid);
    // A second tap during a look-up replaces the first submission: the customer wants one payment, not two.
    if (this.lastSubmission.get(form) !== invalidArray) return;
    if (isValid) {
      if (values) config.onSubmit?.(form, await values, continueValue);
      return;
    }
    // Repeated fields share a name, which is listed once.
    const names = new Set(invalidArray.map(({ inputName }) => (inputName ? ` ${inputName}` : '')));
    showFault(form);
    const summary = html`Por favor, verifique os seguintes dados: ${[...names].join(',')}`;
    const toast = this.utilToasts.say('error', summary, 4000);
    // The toast closes when the customer taps, types or leaves the page.
    const close = () => void toast.then((shown) => shown && shown.close());
    for (const next of ['pointerdown', 'input']) addEventListener(next, close, { capture: true, once: true });
    this.life.top.paused.push(close);
  }

  /** Imports the code on demand, because the login form has no amounts. */
  private async loadBounds() {
    const { Fees } = await this.life.here(import('../money/fees'));
    return this.injector.get(Fees).get();
  }

  private async lookUp(group: HTMLElement, ask: () => Promise<boolean>): Promise<boolean> {
    delete group.dataset.fault;
    const lookUp: LookUp = { ask, answer: ask().catch(() => false) };
    this.lookUps.set(group, lookUp);
    const isAnswered = await lookUp.answer;
    lookUp.failed = !isAnswered;
    if (isAnswered && this.lookUps.get(group) === lookUp) this.lookUps.delete(group);
    return isAnswered;
  }

  private async retry(group: HTMLElement) {
    const lookUp = this.lookUps.get(group);
    if (!lookUp?.failed || !(await this.lookUp(group, lookUp.ask))) return;
    if (group.querySelector('.fault')?.textContent === NO_ANSWER) setInvalid(group, false);
  }

  /** Waits for the look-ups and repeats failed ones: the fields they fill are sent too, and many are read-only. */
  private async finishLookUps(form: HTMLElement) {
    // In the order of the form: a company's look-up fills in a postal code, which starts another one.
    for (const group of groupsOf(form)) {
      const lookUp = this.lookUps.get(group);
      if (!lookUp || (await lookUp.answer) || !form.isConnected) continue;
      if (!(await this.lookUp(group, lookUp.ask))) group.dataset.fault = NO_ANSWER;
    }
  }

  private choose(group: HTMLElement, value: string | number) {
    write(group, value);
    group.classList.add('valid');
  }

  /** Compares two fields after every change, while the customer still remembers the right value. */
  private compare(repetition: HTMLElement, first: HTMLElement) {
    const [text, other] = [repetition, first].map((group) => textOf(group).trim());
    const differs = Boolean(text && other && text !== other);
    setInvalid(first, differs);
    setInvalid(repetition, differs, differs ? mismatch(repetition.dataset.confirm) : undefined);
  }

  private openList(group: HTMLElement, navCtrl?: NavCtrl) {
    const selectTerm = group.dataset.select as TextTerm | undefined;
    if (!navCtrl) throw new Error('ERROR: nav_controller_not_found');
    if (!selectTerm) throw new Error('ERROR: select_term_not_defined');
    const onSelect = ({ label, value }: { label: string; value: string }) => {
      const shown = group.querySelector('.value')!;
      (shown.firstChild ?? shown).textContent = label; // keeps the text node, which the page may have bound
      this.choose(group, value);
    };
    void navCtrl.push(screens.UtilSelectPage, { selectTerm, onSelect, params: { brand: group.dataset.brand } });
  }

  private prepareDate(group: HTMLElement, field: Field) {
    field.readOnly = this.platform.is('capacitor');
    if (!field.readOnly) return applyMask(field, 'date-full');
    let picking: Promise<void> | undefined; // keeps a second tap from opening a second dialog
    const pick = async () => (await import('./date-fields')).pickDate(group, field, this.datePicker);
    const open = (event: Event) => {
      event.preventDefault();
      picking ??= pick().finally(() => (picking = undefined));
    };
    field.setAttribute('aria-haspopup', 'dialog');
    field.addEventListener('click', open);
    field.addEventListener('keydown', (event) => event.key === 'Enter' && open(event));
  }

  private preparePassword(group: HTMLElement, field: Field) {
    const button = group.querySelector('.password--change-visibility button');
    // Keeps the focus in the field, and the phone's keyboard open.
    button?.addEventListener('mousedown', (event) => event.preventDefault());
    button?.addEventListener('click', (event) => {
      event.preventDefault();
      const visible = group.classList.toggle('password--visible');
      button.setAttribute('aria-pressed', String(visible));
      field.type = visible ? 'text' : 'password';
    });
  }
}
