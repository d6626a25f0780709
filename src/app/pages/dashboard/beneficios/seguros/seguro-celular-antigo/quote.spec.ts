import { type CellphoneChoice, issueRequest } from './quote';

it.each([
  ['12,90', '12.90'],
  ['1.012,90', '1012.90'],
])('sends a monthly price of R$ %s as %s', (chosenValue, amount) => {
  const requestData = { model: 'Aurora 5', chosenPackage: 'simple' } as CellphoneChoice['requestData'];
  expect(issueRequest({ requestData, chosenValue })).toEqual({ ...requestData, amount });
});
