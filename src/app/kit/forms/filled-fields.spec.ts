import { Component, signal, viewChild } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ApiCtrl } from '@core/api-ctrl';
import type { Period } from '@core/api-types';
import type { Contact } from '@core/endpoints/userdata/contacts';
import { dayjs } from '../dates';
import { type PickedPeriod, PeriodFields } from '../lists/period-fields';
import { AddressFields } from './address-fields';
import { AmountField } from './amount-field';
import { BankFields } from './bank-fields';
import { selectDate } from './date-fields';
import { fieldsOf, groupsOf } from './fields';
import { FormStep } from './form-step';
import { settled } from './testing/forms-page';

@Component({
  imports: [AddressFields, AmountField, BankFields, FormStep, PeriodFields],
  template: `
    <form-step formKey="test" submit="Continuar" (submitted)="submitted.push($event)">
      @switch (shows) {
        @case ('bank') {
          <bank-fields [names]="bank" [contact]="contact()" />
        }
        @case ('address') {
          <address-fields
            [names]="{ cep: 'zipCode', street: 'addressLine1', city: 'city', number: 'number' }"
            [value]="address()"
          />
        }
        @case ('period') {
          <period-fields optional [value]="period" />
        }
        @case ('amount') {
          <amount-field label="Valor" [(value)]="amount" />
        }
      }
    </form-step>
  `,
})
class HostPage {
  static shows = '';
  readonly shows = HostPage.shows;
  readonly bank = {
    bank: 'bank.number',
    bankName: 'bank.name',
    accountType: 'bank.accountType',
    branch: 'bank.branch',
    account: 'bank.account',
    accountDigit: 'bank.accountDigit',
  };
  readonly contact = signal<Partial<Contact> | undefined>(undefined);
  readonly address = signal<Record<string, string>>({ cep: '30140071' });
  readonly period: Period = { startDate: '2026-11-02', endDate: '2026-12-24' };
  readonly amount = signal<number | string | undefined>(undefined);
  readonly periodFields = viewChild(PeriodFields);
  readonly submitted: Record<string, unknown>[] = [];
}

const REPLIES: Record<string, unknown> = {
  'userdata:GetBanks': [{ code: '001', name: 'Banco do Brasil S.A.' }],
  'signup:ZipCode_GetAddress': { street: 'Rua da Bahia', neighborhood: 'Centro', city: 'Belo Horizonte' },
};

async function open(shows: string) {
  const asked: string[] = [];
  const c = (key: string) => {
    asked.push(key);
    return Promise.resolve({ status: 'success', data: REPLIES[key] });
  };
  TestBed.configureTestingModule({ providers: [{ provide: ApiCtrl, useValue: { c } }] });
  HostPage.shows = shows;
  const fixture = TestBed.createComponent(HostPage);
  const root = fixture.nativeElement as HTMLElement;
  document.body.replaceChildren(root);
  const page = fixture.componentInstance;
  const stable = async () => {
    await fixture.whenStable();
    await settled();
    await fixture.whenStable();
  };
  await stable();
  return {
    page,
    root,
    asked,
    stable,
    texts: () => [...root.querySelectorAll<HTMLInputElement>('input.field:not([type])')].map(({ value }) => value),
    submit: async () => {
      root.querySelector<HTMLElement>('.action-continue button')!.click();
      await settled();
      return page.submitted.at(-1);
    },
  };
}

describe('fields filled in by the page', () => {
  const account = { accountType: '1', branch: '0001', account: '123456', accountDigit: '7' } as const;

  it('bank-fields: fills in the account of a contact', async () => {
    const { page, stable, submit } = await open('bank');
    page.contact.set({ ...account, bankCode: '001' });
    await stable();
    const bank = { ...account, accountType: 1, number: '001', name: 'Banco do Brasil S.A.' };
    expect(await submit()).toEqual({ bank });
  });

  it('bank-fields: asks for a bank when that of the contact is not in the list', async () => {
    const { page, root, stable, submit } = await open('bank');
    page.contact.set({ ...account, bankCode: '999' });
    await stable();
    expect(await submit()).toBeUndefined();
    expect(root.querySelectorAll('.invalid')).toHaveLength(1);
  });

  it('address-fields: looks up a CEP without a street, and keeps a complete address', async () => {
    const { page, asked, texts, stable } = await open('address');
    await vi.waitFor(() => expect(texts()).toEqual(['30140-071', 'Rua da Bahia', '', 'Belo Horizonte']), 10_000);
    page.address.set({ cep: '01310100', street: 'Avenida Paulista', number: '900', city: 'São Paulo' });
    await stable();
    expect(texts()).toEqual(['01310-100', 'Avenida Paulista', '900', 'São Paulo']);
    expect(asked).toHaveLength(1);
    page.address.set({});
    await vi.waitFor(() => expect(texts()).toEqual(['', '', '', '']), 10_000);
  });

  it('period-fields: opens with dates that can be moved either way, and clears them with their limits', async () => {
    const { page, root, texts, stable, submit } = await open('period');
    expect(texts()).toEqual(['02/11/2026', '24/12/2026']);
    const [start, end] = groupsOf(root);
    expect([start.dataset.maxDate, end.dataset.minDate]).toEqual(['today', undefined]);
    selectDate(start, fieldsOf(start)[0], dayjs('2026-12-28'));
    expect([texts(), end.dataset.minDate]).toEqual([['28/12/2026', '28/12/2026'], '2026/12/28']);
    page.periodFields()!.clear();
    await stable();
    expect(texts()).toEqual(['', '']);
    expect(root.querySelector('[data-min-date]')).toBeNull();
    await submit();
    await vi.waitFor(() => expect(page.submitted).toHaveLength(1), 10_000); // the date library loads first
    expect((page.submitted[0] as unknown as PickedPeriod).startDate.isValid()).toBe(false);
  });

  it('amount-field: reports the amount as it is typed, and can be emptied by the page', async () => {
    const { page, root, texts, stable } = await open('amount');
    const field = root.querySelector<HTMLInputElement>('input.field')!;
    field.value = '123456';
    field.dispatchEvent(new Event('input', { bubbles: true }));
    await stable();
    expect([page.amount(), texts()]).toEqual([1234.56, ['1.234,56']]);
    page.amount.set(undefined);
    await stable();
    expect(texts()).toEqual(['']);
  });
});
