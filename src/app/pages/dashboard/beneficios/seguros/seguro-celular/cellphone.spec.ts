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

/** The answers of a customer who has reached the last page. */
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
])('covers R$ $2 of a phone worth R$ $0 at $1%', (phoneValue, percent, covered) => {
  expect(coveredValue(phoneValue, percent)).toBe(covered);
});

it('keeps only the billing address and the payment day for another phone', () => {
  const data = said();
  expect(phoneOf('Aurora', 'Aurora 5', data)).toBe(data);
  expect(phoneOf('Aurora', 'Aurora Mini', data)).toEqual({
    ...phoneOf('Aurora', 'Aurora Mini'),
    userData,
    dueDay: '10',
  });
});

it('drops all earlier prices after a new quote, and uses the last of two offers of a kind', () => {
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
])('uses the yearly price, or else twelve monthly ones (R$ %d a month, %s a year: R$ %d)', (month, year, expected) => {
  const data = said();
  setPlan(data, 'simple', offer('THEFT', month, year));
  expect(data.coverages?.valueByYear).toBe(expected);
});

describe('the proposal', () => {
  // Late in the evening, when it is already the next day in UTC.
  beforeEach(() => void vi.useFakeTimers({ now: new Date(2026, 3, 9, 22, 30) }));
  afterEach(() => void vi.useRealTimers());

  it('uses local dates, not UTC', () => {
    expect(proposalOf(said())).toMatchObject({ effectiveDate: '2026-04-09', expiryDate: '2026-04-10' });
    expect(proposalOf({ ...said(), dueDay: '31' }).expiryDate).toBe('2026-05-01');
  });

  it('includes photos only for the complete protection, and omits an empty address complement', () => {
    const data = said();
    expect(proposalOf(data)).toMatchObject({ cellphoneFront: 'front', cellphoneBack: 'back' });
    setPlan(data, 'simple', offer('THEFT', 9));
    const simple = proposalOf(data);
    expect(Object.keys(simple)).not.toContain('cellphoneFront');
    expect(Object.keys(simple.address)).not.toContain('complement');
    // Customers who only looked at the other protection need not take the photos again.
    setPlan(data, 'complete', offer('ROBBERY', 20));
    expect(proposalOf(data)).toMatchObject({ cellphoneFront: 'front', cellphoneBack: 'back' });
  });
});
