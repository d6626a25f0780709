import type { CellphoneInsuranceOffer } from '@core/endpoints/userdata/insurance';
import { coveredValue, phoneOf, proposalOf, setOffers, setPlan } from './cellphone';

const offer = (name: string, value: number, valueByYear?: number): CellphoneInsuranceOffer => ({
  name,
  code: `${name} ${value}`,
  value,
  valueByYear,
});
const userData = {
  zipcode: '01310100',
  addressline1: 'Avenida Paulista',
  addressNumber: '1000',
  addressline2: '',
  neighbourhood: 'Bela Vista',
  city: 'São Paulo',
  state: 'SP',
};

/** A customer who has come to the last page. */
function said() {
  const data = phoneOf('Aurora', 'Aurora 5');
  setOffers(data, 1000, []);
  setPlan(data, 'complete', offer('ROBBERY', 20));
  const photos = { front: 'front', back: 'back' };
  return Object.assign(data, { imei: '35-123406-789070-9', moreThanYear: false, photos, userData, dueDay: '10' });
}

it.each([
  [1234.56, 70, 864.192],
  [1234.56, 90, 1111.104],
  [1234.56, 100, 1234.56],
  [0, 80, 0],
])('of R$ %d, %d%% are R$ %d', (phoneValue, percent, covered) => {
  expect(coveredValue(phoneValue, percent)).toBe(covered);
});

it('what was said of one phone holds for no other', () => {
  const data = said();
  expect(phoneOf('Aurora', 'Aurora 5', data)).toBe(data);
  expect(phoneOf('Aurora', 'Aurora Mini', data)).toEqual({
    ...phoneOf('Aurora', 'Aurora Mini'),
    userData,
    dueDay: '10',
  });
});

it('a new quote leaves nothing of the earlier prices, and of two offers of a kind the later one', () => {
  const data = said();
  setOffers(data, 1000, [offer('THEFT', 9), offer('ROBBERY', 19), offer('ROBBERY', 20)]);
  expect([data.simpleOption?.value, data.completeOption?.value]).toEqual([9, 20]);
  setOffers(data, 1000, [offer('THEFT', 8)]);
  expect([data.simpleOption?.value, data.completeOption, data.coverages]).toEqual([8, undefined, undefined]);
});

it.each([
  [10.5, undefined, 126],
  [10.7, 0, 128.4],
  [10.5, 120, 120],
])('R$ %d a month, with %s for the year, are R$ %d a year', (month, year, expected) => {
  const data = said();
  setPlan(data, 'simple', offer('THEFT', month, year));
  expect(data.coverages?.valueByYear).toBe(expected);
});

describe('the proposal', () => {
  // Late in the evening it is the next day already by the clocks of Greenwich.
  beforeEach(() => void vi.useFakeTimers({ now: new Date(2026, 3, 9, 22, 30) }));
  afterEach(() => void vi.useRealTimers());

  it('names the days of the calendar on the wall', () => {
    expect(proposalOf(said())).toMatchObject({ effectiveDate: '2026-04-09', expiryDate: '2026-04-10' });
    expect(proposalOf({ ...said(), dueDay: '31' }).expiryDate).toBe('2026-05-01');
  });

  it('carries photos for the complete protection only, and no empty complement', () => {
    const data = said();
    expect(proposalOf(data)).toMatchObject({ cellphoneFront: 'front', cellphoneBack: 'back' });
    setPlan(data, 'simple', offer('THEFT', 9));
    const simple = proposalOf(data);
    expect(Object.keys(simple)).not.toContain('cellphoneFront');
    expect(Object.keys(simple.address)).not.toContain('complement');
    // Who has only looked at the other protection need not take them again.
    setPlan(data, 'complete', offer('ROBBERY', 20));
    expect(proposalOf(data)).toMatchObject({ cellphoneFront: 'front', cellphoneBack: 'back' });
  });
});
