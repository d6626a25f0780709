import { receiptTime } from './dates';
import { Util } from './util';

describe('Util', () => {
  const util = new Util();

  it.each([
    [0, '0,00'],
    [1234.5, '1.234,50'],
    [1234567.891, '1.234.567,89'],
    [-1234.5, '-1.234,50'],
    ['1234.56', '1.234,56'],
    [1.005, '1,01'], // below it as a binary number
    [999.995, '1.000,00'],
    [0.125, '0,13'],
    [-0.001, '0,00'],
  ])('format__Currency(%j) is %s', (amount, text) => expect(util.format__Currency(amount)).toBe(text));

  it.each([
    ['12345678901', '000.000.000-00', '123.456.789-01'],
    ['1234', '000.000.000-00', '123.4'],
    ['123.456.789-01', '000.000.000-00', '123.456.789-01'],
    ['12ABC34501DE35', '00.000.000/0000-00', '12.ABC.345/01DE-35'],
    ['+5511987654321', '+00 (00) 00000-0000', '+55 (11) 98765-4321'],
    ['12345678901', '***.000.000-**', '***.123.456-**'],
    [
      '00190500954014481606906809350314337370000000100',
      '99999.99999 99999.999999 99999.999999 9 99999999999999',
      '00190.50095 40144.816069 06809.350314 3 37370000000100',
    ],
    ['', '000.000.000-00', ''],
  ])('format__Mask(%j, %j) is %s', (value, pattern, text) => expect(util.format__Mask(value, pattern)).toBe(text));

  it('normalize takes the accents and keeps the case', () => {
    expect(util.normalize('Ação de Çeará')).toBe('Acao de Ceara');
  });

  it.each([
    ['2026-03-05T12:07:00.000Z', '05/03/2026 • 09:07H'],
    ['2026-03-06T01:30:00Z', '05/03/2026 • 22:30H'],
    ['', ''],
  ])('receiptTime(%j) is %s', (date, text) => expect(receiptTime(date)).toBe(text));

  describe('dates, in Brazil', () => {
    const night = new Date('2023-03-06T01:30:00Z'); // 22:30 on the 5th

    beforeEach(() => vi.stubEnv('TZ', 'America/Sao_Paulo'));
    afterEach(() => {
      vi.useRealTimers();
      vi.unstubAllEnvs();
    });

    it.each([
      ['DMY', '1990-12-25', '25/12/1990'],
      ['DMYY', '1990-12-25', '251290'],
      ['DMYY', '1990-12-25T00:00:00.000Z', '251290'],
      ['other', '1990-12-25', '1990/12/25'],
      ['YMD', night, '2023-03-05'], // the server must not be asked about tomorrow
      ['DMYHMS', night.getTime(), '05/03/2023 - 22:30:00'],
      ['DMY', 'no date', ''],
    ])('date__formatDate(%j, %j) is %s', (code, value, text) => expect(util.date__formatDate(code, value)).toBe(text));

    it.each([
      ['2026-10-01', 2, '2026-10-05'], // Thursday to Monday
      ['2026-10-02', 1, '2026-10-05'],
      ['2026-10-03', 1, '2026-10-05'],
      ['2026-10-03', 0, '2026-10-03'],
    ])('from %s, %i weekdays lead to %s', (start, count, end) => {
      expect(util.date__addWeekdays(new Date(`${start}T12:00`), count)).toEqual(new Date(`${end}T12:00`));
    });

    it('adds days across the month, and leaves the given date alone', () => {
      const date = new Date('2026-01-31T12:00');
      expect(util.date__addDays(1, date)).toEqual(new Date('2026-02-01T12:00'));
      expect(date).toEqual(new Date('2026-01-31T12:00'));
    });

    it('knows the next weekday late on a Friday', () => {
      vi.useFakeTimers({ now: new Date('2026-10-02T22:30') });
      expect(util.date__getNextWeekDay()).toBe('05/10/2026');
    });

    it.each([
      ['2026-10-02T08:00', true],
      ['2026-10-02T18:00', true],
      ['2026-10-02T18:01', false],
      ['2026-10-02T07:59', false],
      ['2026-10-03T12:00', false], // Saturday
    ])('working hours at %s: %s', async (time, inside) => {
      const hours = { date: new Date(time), weekday: [1, 5], time: ['08:00', '18:00'] } as const;
      expect(await util.date__checkRange(hours)).toBe(inside);
    });
  });

  it.each([
    ['2021-05-03T10:00:00.000Z', '03/05/2021'],
    ['', 'Em Processamento'],
    [undefined, 'Em Processamento'],
  ])('parser(%j) is %s', (text, shown) => expect(util.parser(text)).toBe(shown));

  it.each([
    ['529.982.247-25', 'cpf', true],
    ['52998224726', 'cpf', false], // one digit mistyped
    ['11111111111', 'cpf', false], // the digits add up, and it is still no CPF
    ['11222333000181', 'cnpj', true],
    ['12ABC34501DE35', 'cnpj', true],
    ['52998224725', 'cnpj', false],
  ])('validateUserDocument(%j, %s) is %s', (document, type, valid) => {
    expect(util.validateUserDocument({ document, type })).toBe(valid);
  });

  it.each([
    ['140892', 'birthDateError'],
    ['123456', 'sequentialNumbersError'],
    ['654321', 'sequentialNumbersError'],
    ['123459', 'sequentialNumbersError'],
    ['345676', 'sequentialNumbersError'],
    ['135795', undefined], // one digit twice
    ['135711', 'differentNumbersError'],
    ['135713', 'differentNumbersError'],
    ['246809', undefined],
  ])('the password %s breaks: %s', async (password, error) => {
    const strength = await util.validatePasswordStrength(password, '1992-08-14');
    expect(Object.entries(strength).flatMap(([rule, broken]) => (broken ? rule : []))).toEqual(error ? [error] : []);
  });

  it('refuses no password for a birth date that is not known', async () => {
    expect((await util.validatePasswordStrength('246809', '')).birthDateError).toBe(false);
  });

  const closing =
    'Para sua segurança a operação não pode ser concluída.Se deseja aumentar o limite favor entrar em contato com o atendimento.';
  it.each<[Parameters<Util['build__transactionLimitMessage']>, string]>([
    [
      ['pix-transfer', true, true, false, 'Above month limit'],
      'O valor do PIX ultrapassou o limite de movimentação mensal. O número de transferências PIX ultrapassa o limite de transações mensal. ',
    ],
    [['bank-transfer', true, false, false, 'Month'], 'O valor da TED ultrapassou o limite de movimentação diária. '],
    [
      ['cashback-redemption', true, false, false, null],
      'O valor do resgate de cashback ultrapassou o limite de movimentação diária. ',
    ],
    [
      ['unheard-of', false, true, true],
      'O número de operações deste tipo ultrapassa o limite de transações diária. Gostaria de agendar a transação para o próximo dia útil?',
    ],
    [['pix-transfer', false, false], ''],
  ])('words the refusal of %j', (refusal, reason) => {
    expect(util.build__transactionLimitMessage(...refusal)).toBe(reason + closing);
  });

  it.each([
    ['3F2504E0-4F89-11D3-9A0C-0305E82C3301', true],
    ['3f2504e0-4f89-11d3-9a0c-0305e82c3301 ', false],
    ['3f2504e04f8911d39a0c0305e82c3301', false],
  ])('isUuid(%j) is %s', (text, valid) => expect(util.isUuid(text)).toBe(valid));

  it.each([
    [{}, true],
    [{ salesSecurity: undefined }, false],
    [{ amount: 0 }, false],
    [{ externalId: '' }, false],
  ])('a code with %j is dynamic: %s', (fields, dynamic) => {
    const code = { customerDocument: '52998224725', amount: 10, salesSecurity: '', externalId: 'sale-1' };
    expect(util.isQRCodeDynamic({ ...code, ...fields })).toBe(dynamic);
  });
});
