import { expect, it } from 'vitest';
import { confirmationKey } from './club';

it.each([
  ['{"confirmation_key":"filial-7"}', 'filial-7'],
  ['{"confirmation_key":7}', '7'],
  ['{"confirmation_key":{"a":1}}', undefined],
  ['{}', undefined],
  ['null', undefined],
  ['https://loja.example', undefined],
])('confirmationKey(%j) is %j', (text, key) => expect(confirmationKey(text)).toBe(key));
