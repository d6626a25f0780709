import { accountDocument, loginDocument } from './documents';

describe('the document of a customer', () => {
  const person = { cpf: '52998224725', cnpj: null };
  const company = { cpf: '52998224725', cnpj: '11222333000181' };

  it.each([
    [person, false, person.cpf, person.cpf],
    [company, false, company.cnpj, company.cpf],
    [company, true, company.cnpj, company.cnpj],
    [person, true, person.cpf, ''],
  ])('%j in a business edition: %s', (user, business, account, login) => {
    expect([accountDocument(user), loginDocument(user, business)]).toEqual([account, login]);
  });
});
