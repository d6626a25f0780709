import { cardBrand } from './card-brand';

it.each([
  ['4111 1111 1111 1111', 'Visa'],
  ['4111 1111 1111 1', ''], // a Visa number needs 16 digits here
  ['4011 7800 0000 0000', 'Elo'],
  ['5067 0000 0000 0000', 'Aura'],
  ['5555 5555 5555 4444', 'Mastercard'],
  ['3782 8224 6310 005', 'Amex'],
  ['4111 1111 1', ''],
])('maps %s to the brand "%s"', (text, brand) => expect(cardBrand(text)).toBe(brand));

it('keeps the brand while the customer corrects a digit, and clears it when the number gets too short', () => {
  expect(cardBrand('9111 1111 1111 1111', 'Visa')).toBe('Visa');
  expect(cardBrand('4111 1111', 'Visa')).toBe('');
});
