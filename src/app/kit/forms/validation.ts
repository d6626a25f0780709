import type { ApiCtrl } from '@core/api-ctrl';
import { formatCurrency } from '../text';
import { fieldsOf, groupNamed, groupsOf, setInvalid, textOf } from './fields';
import { NO_ANSWER } from './look-ups';
import { unmasked } from './masks';
import { amountOf, mismatch, rules } from './rules';

export interface InvalidEntry {
  group: HTMLElement;
  /** Names the field in the summary. */
  inputName?: string;
}

/** Validates and marks every group of a form, and returns the invalid ones. */
export async function validate(form: HTMLElement, apiCtrl: ApiCtrl): Promise<InvalidEntry[]> {
  const invalidArray: InvalidEntry[] = [];
  const fail = (entry: InvalidEntry, message: string) => {
    invalidArray.push(entry);
    setInvalid(entry.group, true, message);
  };
  const dates = form.querySelector('[data-type=datepicker], [data-max-date]') && (await import('./date-fields'));
  const lookUps: Promise<void>[] = [];
  for (const group of groupsOf(form)) {
    const entry = { group };
    const message =
      check(form, group, apiCtrl) ||
      (group.matches('[data-type=datepicker], [data-max-date]') && dates?.dateFault(group));
    if (message) fail(entry, message);
    else if (group.getAttribute('valid') !== 'zipcode' || !textOf(group)) pass(group);
    else {
      const lookUp = zipcodeFault(textOf(group), apiCtrl).then((fault) => (fault ? fail(entry, fault) : pass(group)));
      lookUps.push(lookUp);
    }
  }
  await Promise.all(lookUps);
  if (invalidArray.length) await addNames(form, invalidArray);
  return invalidArray;
}

/** Imports the labels on demand, for a fast first screen. Without them, the messages beside the fields must suffice. */
async function addNames(form: HTMLElement, invalidArray: InvalidEntry[]) {
  const labels = await import('./labels').catch(() => undefined);
  let inputName: string | undefined;
  for (const group of groupsOf(form)) {
    // A group without a label, such as a repetition, uses the label of the one before it.
    inputName = labels?.labelOf(group.dataset.name) ?? inputName;
    const entry = invalidArray.find((other) => other.group === group);
    if (entry) entry.inputName = inputName;
  }
}

/** The error message for a group, if it is invalid. */
function check(form: HTMLElement, group: HTMLElement, apiCtrl: ApiCtrl): string | false | undefined {
  const text = textOf(group);
  const { action, confirm = '' } = group.dataset;
  const twin = action === 'confirm' && groupNamed(form, confirm);
  if (twin && textOf(twin) !== text) {
    // Marking the first field again would remove its own error message.
    if (!twin.classList.contains('invalid')) setInvalid(twin, true);
    return mismatch(confirm);
  }
  if (!text.trim()) return group.hasAttribute('required') && 'Este campo é obrigatório.';
  // The server may have stored this value under older rules. The current ones apply once it is changed.
  if (group.dataset.stored && group.dataset.stored === unmasked(fieldsOf(group)[0])) return undefined;
  const rule = group.getAttribute('valid') ?? '';
  return rule === 'currency-complete' ? checkAmount(group, text, apiCtrl) : rules[rule]?.(text) || group.dataset.fault;
}

function checkAmount({ dataset }: HTMLElement, text: string, apiCtrl: ApiCtrl): string | undefined {
  const amount = amountOf(text);
  const [min = 0, max = Infinity] = [dataset.min, dataset.max].map((bound) => {
    // An entry of the fee map is written as "apiCtrl.partnerTaxes['pix-transfer-min']". There, 0 means no limit.
    const fee = /\['(.+)'\]/.exec(bound ?? '')?.[1];
    if (fee) return Number(apiCtrl.partnerTaxes?.[fee]) || undefined;
    return bound && !Number.isNaN(Number(bound)) ? Number(bound) : undefined;
  });
  if (amount < min) return `O valor mínimo aceito é R$${formatCurrency(min)}`;
  if (amount > max) return `O valor máximo aceito é R$${formatCurrency(max)}`;
  return undefined;
}

async function zipcodeFault(zipcode: string, apiCtrl: ApiCtrl): Promise<string | undefined> {
  const result = await apiCtrl.c('signup:ZipCode_GetAddress', { zipcode }, { displayToasts: false });
  if (result.status === 'success') return undefined;
  return result.errorType === 'address_not_found' ? 'O CEP informado é inválido.' : NO_ANSWER;
}

function pass(group: HTMLElement) {
  setInvalid(group, false);
  group.classList.toggle('valid', textOf(group) !== '');
}
