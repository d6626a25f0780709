import { matchesExample } from './answer';

describe('matchesExample', () => {
  it.each([
    ['a list', [], [{}], true],
    ['a missing list', null, [{}], false],
    ['a record in place of a list', {}, [{}], false],
    ['a list with an empty row', [{ id: '1' }, null], [{}], false],
    ['a list in place of a record', [], {}, false],
    ['more than was asked for', { id: '1', more: true }, { id: '' }, true],
    ['an identifier that is a number', { id: 7 }, { id: '' }, true],
    ['an empty text', { id: '' }, { id: '' }, false],
    ['a missing text', {}, { id: '' }, false],
    ['an amount', { balance: 0 }, { balance: 0 }, true],
    ['a word in place of an amount', { balance: 'x' }, { balance: 0 }, false],
    ['no amount', { balance: null }, { balance: 0 }, false],
    ['an empty text in place of an amount', { balance: '' }, { balance: 0 }, false],
    ['a missing optional', { tax: null }, { 'tax?': 0 }, true],
    ['a wrong optional', { tax: 'x' }, { 'tax?': 0 }, false],
    ['a flag', { data: false }, { data: true }, true],
    ['no flag', { data: null }, { data: true }, false],
  ])('%s', (_, answer, example, fits) => expect(matchesExample(answer, example)).toBe(fits));

  it('converts an amount sent as text to a number', () => {
    const answer = [{ amount: '20.10', cpf: '01234567890' }];
    expect(matchesExample(answer, [{ amount: 0, cpf: '' }])).toBe(true);
    expect(answer).toEqual([{ amount: 20.1, cpf: '01234567890' }]);
  });
});
