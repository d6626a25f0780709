import { DAY } from '../../dates.ts';
import { who, type State } from '../../state.ts';
import { newPolicy, type PhonePolicy } from './phones.ts';

const phone = (brand: string, model: string, imei: string): Pick<PhonePolicy, 'device'> => ({
  device: { equipment: { brand, model, imei } },
});

/** Gives Ana a policy in every status, and one without a status. Two of them began on the same day. */
export function seedPhoneInsurance(state: State) {
  const rows: [daysAgo: number, policy: Partial<PhonePolicy>][] = [
    [400, { status: 'cancelled', amount: 12.9, ...phone('Tucano', 'Tucano Lite', '351234067890121') }],
    [12, { status: 'active', ...phone('Aurora', 'Aurora 5 Pro', '351234067890204') }],
    [12, { status: 'paid', amount: 21.45, ...phone('Kumo', 'Kumo One', '3512340678903057') }],
    [90, { status: 'pending', amount: 18, paymentType: 'billet', ...phone('Tucano', 'Tucano X', '351234067890402') }],
    [200, { status: 'inactive', amount: 1_234.5, ...phone('Kumo', 'Kumo Fold', '351234067890501') }],
    [30, { status: null, amount: 16.2, ...phone('Aurora', 'Aurora Mini', '351234067890600') }],
  ];
  who(state, 'Ana').customer.phoneInsurance.policies = rows.map(([daysAgo, policy]) =>
    newPolicy(state.now() - daysAgo * DAY, policy),
  );
}
