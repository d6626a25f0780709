import { Injectable, signal } from '@angular/core';
import { ApiCtrl } from '@core/api-ctrl';
import { QUIET } from '@core/api-types';
import type { CellphoneInsurancePolicy } from '@core/endpoints/userdata/insurance';
import { formatCurrency, formatMask } from '@kit/text';
import { writtenDay } from '../written-day';

const STATES: Record<string, { label: string; tone: 'income' | 'pending' | 'expense' } | undefined> = {
  active: { label: 'Pago', tone: 'income' },
  paid: { label: 'Pago', tone: 'income' },
  pending: { label: 'Pendente', tone: 'pending' },
  cancelled: { label: 'Cancelado', tone: 'expense' },
  inactive: { label: 'Inativo', tone: 'expense' },
};

/** A phone's policy, formatted for display. */
export interface PolicyEntry {
  id: string;
  brand: string;
  model: string;
  isPaid: boolean;
  /** The CSS class that colours the status. */
  tone: string;
  display: {
    status: string;
    imei: string;
    amount: string;
    createdAt: string;
    paymentDate: string;
    paymentMethod: string;
  };
}

/** Formats the customer's policies, newest first. */
export const policyEntries = (policies: readonly CellphoneInsurancePolicy[]): PolicyEntry[] =>
  [...policies].sort((a, b) => beginOf(b) - beginOf(a)).map(entryOf);

const beginOf = ({ accessionDate }: CellphoneInsurancePolicy) => Date.parse(accessionDate ?? '') || 0;

function entryOf(policy: CellphoneInsurancePolicy): PolicyEntry {
  const { id, status, amount, device, accessionDate, paymentDate, paymentType } = policy;
  const equipment = device?.equipment;
  const imei = equipment?.imei ?? '';
  const state = STATES[status ?? ''];
  return {
    id,
    brand: equipment?.brand ?? '',
    model: equipment?.model ?? '',
    // A policy without a status counts as paid.
    isPaid: !status || status === 'paid',
    tone: status ? (state?.tone ?? '') : 'income',
    display: {
      status: state?.label ?? '',
      imei: formatMask(imei, imei.length === 15 ? '00-000000-000000-0' : '00-000000-000000-00'),
      amount: `R$${formatCurrency(amount)}`,
      createdAt: writtenDay(accessionDate),
      paymentDate: writtenDay(paymentDate),
      paymentMethod: paymentType === 'debit' ? 'Débito em conta' : 'Boleto',
    },
  };
}

/** Loads the policies that a page lists. Each page provides its own instance. */
@Injectable()
export class Policies {
  readonly state = signal<'waiting' | 'failed' | 'ready'>('waiting');
  readonly insuranceEntries = signal<readonly PolicyEntry[]>([]);

  constructor(private readonly apiCtrl: ApiCtrl) {}

  async action__getActiveInsurances() {
    this.state.set('waiting');
    const result = await this.apiCtrl.c('userdata:GetCellphoneInsurances', undefined, QUIET);
    if (result.status === 'success') this.insuranceEntries.set(policyEntries(result.data));
    this.state.set(result.status === 'success' ? 'ready' : 'failed');
  }
}
