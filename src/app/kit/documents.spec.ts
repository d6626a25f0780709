import { accountDocument, isDocument, loginDocument } from './documents';

describe('the account and login documents', () => {
  const person = { cpf: '52998224725', cnpj: null };
  const company = { cpf: '52998224725', cnpj: '11222333000181' };

  it.each([
    [person, false, person.cpf, person.cpf],
    [company, false, company.cnpj, company.cpf],
    [company, true, company.cnpj, company.cnpj],
    [person, true, person.cpf, ''],
  ])('are found for %j, in a business edition: %s', (user, business, account, login) => {
    expect([accountDocument(user), loginDocument(user, business)]).toEqual([account, login]);
  });
});

it.each<[string, 'cpf' | 'cnpj', boolean]>([
  ['529.982.247-25', 'cpf', true],
  ['52998224726', 'cpf', false], // one digit mistyped
  ['11111111111', 'cpf', false], // its check digits match, but it is no CPF
  ['11222333000181', 'cnpj', true],
  ['12ABC34501DE35', 'cnpj', true],
  ['52998224725', 'cnpj', false],
])('isDocument(%j, %s) is %s', (document, type, valid) => {
  expect(isDocument(document, type)).toBe(valid);
});
