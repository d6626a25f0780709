import { friendOf, withStores } from './invitation';

const stores = { android: 'https://a.example', ios: 'https://i.example' };

it.each([
  ['Vem comigo. ', 'Vem comigo. Baixe para Android'],
  ['Bora?', 'Bora? Baixe para Android'],
  ['Vem comigo', 'Vem comigo! Baixe para Android'],
  [' ', '! Baixe para Android'],
])('appends the store links to the message %j: %j', (message, text) => {
  expect(withStores(message, stores)).toBe(`${text} https://a.example e para iOS https://i.example`);
});

it.each([
  ['+55 11 98888-7777', '11988887777'],
  ['55 98888-7777', '55988887777'], // area code 55
  ['+55 55 98888-7777', '55988887777'],
  ['+55 (11) 3333-4444', '1133334444'],
])('reads the phone number %s as %s', (value, phone) => {
  const contact = {
    name: { formatted: ' MARIA da silva ' },
    email: [{ value: 'Maria@Example.com' }],
    phone: [{ value }],
  };
  expect(friendOf(contact)).toEqual({ name: 'Maria Da Silva', email: 'maria@example.com', phone });
});
