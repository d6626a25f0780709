import type { MagOffer } from '@core/endpoints/customs';
import { newLife, priceOf, setOffer, setQuote } from './life';

const offer = (productId: number, serviceValue = 0.1): MagOffer => ({
  title: 'Vida',
  productId,
  proposalModelCode: 'V',
  serviceValue,
  coverages: [],
  addonAssistances: [
    { productId: 10, proposalModelCode: 'V', insuredAmount: 1, serviceValue: 0.2, coverages: [] },
    { productId: 11, proposalModelCode: 'V', insuredAmount: 1, serviceValue: 5, coverages: [] },
  ],
});
const teacher = { occupation: '14', occupationDesc: 'Professor', income: 3500 };

function chosen() {
  const life = newLife();
  setQuote(life, teacher);
  setOffer(life, offer(1));
  life.planData!.declined = [11];
  life.work = { occupation_category: { label: 'Assalariado', value: '2' }, company: 'Escola Ipê' };
  return life;
}

it.each([
  ['the same occupation and income', teacher, true, true],
  ['another income', { ...teacher, income: 3500.01 }, false, true],
  ['another occupation', { ...teacher, occupation: '2' }, false, false],
])('keeps the plan and the employer while they still apply: %s', (_, quote, hasPlan, hasWork) => {
  const life = chosen();
  setQuote(life, quote);
  expect([!!life.planData, !!life.work]).toEqual([hasPlan, hasWork]);
});

it('adds up the price of the latest offer and the add-ons that are switched on', () => {
  const life = chosen();
  expect(priceOf(life.planData!)).toBe(0.3);
  setOffer(life, offer(1, 0.7));
  expect(priceOf(life.planData!)).toBe(0.9);
  setOffer(life, offer(2));
  expect(priceOf(life.planData!)).toBe(5.3);
});
