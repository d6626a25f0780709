import { cardName } from './card-name';

it.each([
  ['Ana Ribeiro Campos', 'Ana R Campos'],
  ['Ana ribeiro de Souza Campos', 'Ana R D S Campos'],
  ['Ana Campos ', 'Ana Campos'],
  ['Ana', ''],
  ['', ''],
  ['Maximiliana Albuquer', 'Maximiliana Albuquer'],
  ['Maximiliana Albuquerq', ''],
])('%j is printed as %j', (name, printed) => expect(cardName(name)).toBe(printed));
