import type { ScheduledPayment } from '@core/endpoints/payment';
import type { ScheduledTransfer } from '@core/endpoints/transfers';
import { paymentItem, transferItem } from './schedules';

it('shows dashes for the missing details of a bill', () => {
  const bill = { id: '1', amount: 0, beneficiaryName: 'Clube', scheduleDate: '2026-03-16' } as ScheduledPayment;
  const { amount, details } = paymentItem(bill);
  expect([amount, ...details.map(({ value }) => value)]).toEqual(['R$ -', '16/03/2026', '-', 'Clube', '-']);
});

it.each([
  [null, '99999991000125', 'Aurora - 99.999.991/0001-25'],
  [null, null, 'Aurora - -'],
  [undefined, '99999991000125', 'Aurora - 111.111.001-87'],
])("shows the receiver's CNPJ only if the transfer's CPF is null (CPF %s, CNPJ %s)", (cpf, cnpj, receiver) => {
  const bank = { fullname: 'Aurora', cpf: '11111100187', cnpj };
  const { details } = transferItem({ id: '1', amount: 5, cpf, __bankData__: bank } as unknown as ScheduledTransfer);
  expect(details).toContainEqual(expect.objectContaining({ label: 'Destinatário:', value: receiver }));
});
