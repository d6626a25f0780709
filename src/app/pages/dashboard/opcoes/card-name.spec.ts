import { cardName } from './card-name';

it.each([
  ['Ana Ribeiro Campos', 'Ana R Campos'],
  ['Ana ribeiro de Souza Campos', 'Ana R D S Campos'],
  ['Ana Campos ', 'Ana Campos'],
  ['Ana', ''],
  ['', ''],
  ['Maximiliana Albuquer', 'Maximiliana Albuquer'],
  ['Maximiliana Albuquerq', ''],
])('prints %j as %j', (fullname, printed) =>
  expect(cardName({ fullname, socialname: 'Padaria Aurora Ltda' }, false)).toBe(printed),
);

it("prints the company's name on a company's card", () =>
  expect(cardName({ fullname: 'Paulo Serra', socialname: 'Padaria Aurora Ltda' }, true)).toBe('Padaria A Ltda'));
