import type { CellphoneInsuranceOffer } from '@core/endpoints/userdata/insurance';
import {
  type CellphoneData,
  NOTHING_SAID,
  coveredValue,
  proposalOf,
  withOffers,
  withPhone,
  withPlan,
} from './cellphone';

const offer = (name: string, value: number, valueByYear?: number): CellphoneInsuranceOffer => ({
  name,
  code: `${name} ${value}`,
  value,
  valueByYear,
});
const value = { phoneValue: 1000, insurancePercent: 100, estimatedValue: 1000 };
const userData = {
  zipcode: '01310100',
  addressline1: 'Avenida Paulista',
  addressNumber: '1000',
  addressline2: '',
  neighbourhood: 'Bela Vista',
  city: 'São Paulo',
  state: 'SP',
};
const said: CellphoneData = {
  ...withPlan(withOffers(withPhone(NOTHING_SAID, 'Aurora', 'Aurora 5'), value, []), 'complete', offer('ROBBERY', 20)),
  imei: '35-123406-789070-9',
  moreThanYear: false,
  photos: { front: 'front', back: 'back' },
  userData,
};

it.each([
  [1234.56, 70, 864.19],
  [1234.56, 90, 1111.1],
  [1234.56, 100, 1234.56],
  [0, 80, 0],
])('of R$ %d, %d%% are R$ %d', (phoneValue, percent, covered) => {
  expect(coveredValue(phoneValue, percent)).toBe(covered);
});

it('what was said of one phone holds for no other', () => {
  expect(withPhone(said, 'Aurora', 'Aurora 5')).toBe(said);
  expect(withPhone(said, 'Aurora', 'Aurora Mini')).toEqual({
    ...NOTHING_SAID,
    brand: 'Aurora',
    model: 'Aurora Mini',
    userData,
  });
});

it('a new quote leaves nothing of the earlier prices, and of two offers of a kind the later one', () => {
  const first = withOffers(said, value, [offer('THEFT', 9), offer('ROBBERY', 19), offer('ROBBERY', 20)]);
  expect([first.simpleOption?.value, first.completeOption?.value]).toEqual([9, 20]);
  const { simpleOption, completeOption, coverages } = withOffers(first, value, [offer('THEFT', 8)]);
  expect([simpleOption?.value, completeOption, coverages]).toEqual([8, undefined, undefined]);
});

it.each([
  [10.5, undefined, 126],
  [10.7, 0, 128.4],
  [10.5, 120, 120],
])('R$ %d a month, with %s for the year, are R$ %d a year', (month, year, expected) => {
  expect(withPlan(said, 'simple', offer('THEFT', month, year)).coverages?.valueByYear).toBe(expected);
});

describe('the proposal', () => {
  // Late in the evening it is the next day already by the clocks of Greenwich.
  beforeEach(() => void vi.useFakeTimers({ now: new Date(2026, 3, 9, 22, 30) }));
  afterEach(() => void vi.useRealTimers());

  it('names the days of the calendar on the wall', () => {
    expect(proposalOf(said, 10)).toMatchObject({ effectiveDate: '2026-04-09', expiryDate: '2026-04-10' });
    expect(proposalOf(said, 31).expiryDate).toBe('2026-05-01');
  });

  it('carries photos for the complete protection only, and no empty complement', () => {
    expect(proposalOf(said, 10)).toMatchObject({ cellphoneFront: 'front', cellphoneBack: 'back' });
    const simple = proposalOf(withPlan(said, 'simple', offer('THEFT', 9)), 10);
    expect(Object.keys(simple)).not.toContain('cellphoneFront');
    expect(Object.keys(simple.address)).not.toContain('complement');
  });
});
