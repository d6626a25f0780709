import { passwordStrength } from './strength';

it.each([
  ['140892', 'birthDateError'],
  ['123456', 'sequentialNumbersError'],
  ['654321', 'sequentialNumbersError'],
  ['123459', 'sequentialNumbersError'],
  ['345676', 'sequentialNumbersError'],
  ['123479', undefined],
  ['135795', undefined], // one digit twice
  ['135711', 'differentNumbersError'],
  ['135713', 'differentNumbersError'],
  ['246809', undefined],
])('the password %s breaks: %s', (password, error) => {
  const strength = passwordStrength(password, '1992-08-14');
  expect(Object.entries(strength).flatMap(([rule, broken]) => (broken ? rule : []))).toEqual(error ? [error] : []);
});

it('skips the rule about the birth date if that is unknown', () => {
  expect(passwordStrength('246809', '').birthDateError).toBe(false);
});
