import { cardName } from './card-name';

it.each([
  ['Ana Ribeiro Campos', 'Ana R Campos'],
  ['Ana ribeiro de Souza Campos', 'Ana R D S Campos'],
  ['Ana Campos ', 'Ana Campos'],
  ['Ana', ''],
  ['', ''],
  ['Maximiliana Albuquer', 'Maximiliana Albuquer'],
  ['Maximiliana Albuquerq', ''],
])('%j is printed as %j', (fullname, printed) =>
  expect(cardName({ fullname, socialname: 'Padaria Aurora Ltda' }, false)).toBe(printed),
);

it("a company's card has the company's name", () =>
  expect(cardName({ fullname: 'Paulo Serra', socialname: 'Padaria Aurora Ltda' }, true)).toBe('Padaria A Ltda'));
