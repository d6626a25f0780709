import { applyMask, unmasked } from './masks';

/** Presses keys one by one, with a browser's events. "<" deletes the character before the caret, ">" the next one. */
function type(field: HTMLInputElement, keys: string) {
  for (const key of keys) insert(field, key);
}

function insert(field: HTMLInputElement, text: string) {
  const inputType = { '<': 'deleteContentBackward', '>': 'deleteContentForward' }[text] ?? 'insertText';
  const data = inputType === 'insertText' ? text : null;
  const event = new InputEvent('beforeinput', { inputType, data, bubbles: true, cancelable: true });
  if (!field.dispatchEvent(event)) return;
  let [start, end] = [field.selectionStart!, field.selectionEnd!];
  if (start === end && text === '<') start = Math.max(start - 1, 0);
  else if (start === end && text === '>') end++;
  field.setRangeText(data ?? '', start, end, 'end');
  field.dispatchEvent(new InputEvent('input', { inputType, data, bubbles: true }));
}

function masked(rule: string, inputType = 'text') {
  const field = document.createElement('input');
  field.type = inputType;
  document.body.replaceChildren(field);
  applyMask(field, rule);
  field.focus();
  return field;
}

describe('masks', () => {
  it.each([
    ['cpf', '52998224725', '529.982.247-25', '52998224725'],
    ['cnpj', '11222333000181', '11.222.333/0001-81', '11222333000181'],
    ['cpf-cnpj', '52998224725', '529.982.247-25', '52998224725'],
    ['cpf-cnpj', '11222333000181', '11.222.333/0001-81', '11222333000181'],
    ['cpf-cnpj', '112223330001<', '112.223.330-00', '11222333000'],
    ['phone', '31999990142', '(31) 99999-0142', '31999990142'],
    ['phone', '31999990142<', '(31) 9999-9014', '3199999014'],
    ['pix-phone', '5531999990142', '+55 (31) 99999-0142', '5531999990142'],
    ['pix-phone', '553133330142', '+55 (31) 3333-0142', '553133330142'],
    ['zipcode', '30140071999', '30140-071', '30140071'],
    ['date-full', '25121990', '25/12/1990', '25121990'],
    ['date-semifull', '0527', '05/27', '0527'],
    ['card-number', '4539578763621486', '4539 5787 6362 1486', '4539578763621486'],
    ['imei', '490154203237518', '49-015420-323751-8', '490154203237518'],
    ['imei', '4901542032375181', '49-015420-323751-81', '4901542032375181'],
    [
      'billet-digitableLine',
      '23793381286008301352856000063307789840000150000',
      '23793.38128 60083.013528 56000.063307 7 89840000150000',
      '23793381286008301352856000063307789840000150000',
    ],
    [
      'billet-digitableLine',
      '846700000017435900240209024050002435842210108119',
      '846700000017 435900240209 024050002435 842210108119',
      '846700000017435900240209024050002435842210108119',
    ],
    [
      'evp',
      '123e4567e89b12d3a456426614174000',
      '123e4567-e89b-12d3-a456-426614174000',
      '123e4567e89b12d3a456426614174000',
    ],
    ['password-numeric', '12a34567', '123456', '123456'],
    ['password-card', '12345', '1234', '1234'],
    ['number-simple', 'n.º 12-3', '123', '123'],
    ['full-name', 'João 3º da Silva', 'João  da Silva', 'João  da Silva'],
    ['email', 'ana maria+1@mar.com', 'anamaria+1@mar.com', 'anamaria+1@mar.com'],
    ['rg_state', 'MG1é', 'MG', 'MG'],
    ['military-number', 'ab-12', 'ab12', 'ab12'],
    ['height', '1,75', '175', '175'],
    ['weight', '72.5', '72,5', '72,5'],
    ['shareValue', '1000,339', '100,33', '100,33'],
  ])('%s: %j typed shows %j', (rule, keys, shown, raw) => {
    const field = masked(rule);
    type(field, keys);
    expect([field.value, unmasked(field)]).toEqual([shown, raw]);
  });

  it.each([
    ['1', '0,01'],
    ['123', '1,23'],
    ['12345', '123,45'],
    ['123456789', '1.234.567,89'],
    ['12345<', '12,34'],
    ['5<', ''],
    ['0', '0,00'],
    ['0050', '0,50'],
    ['12345678901234567890', '123.456.789.012.345,67'],
  ])('an amount: %j typed shows %j', (keys, shown) => {
    const field = masked('currency-complete');
    type(field, keys);
    expect(field.value).toBe(shown);
  });

  it.each([
    ['1.000,00', '2', '2.000,00'],
    ['1,00', '2', '2,00'],
    ['1.000,00', '', '0,00'], // nothing typed
  ])('an amount: the first digit of %s deleted and %j typed gives %s', (text, key, shown) => {
    const field = masked('currency-complete');
    field.value = text;
    field.setSelectionRange(1, 1);
    type(field, `<${key}`);
    field.blur();
    expect(field.value).toBe(shown);
  });

  it('keeps the caret in place while an amount is edited', () => {
    const field = masked('currency-complete');
    type(field, '123456');
    field.setSelectionRange(1, 1); // 1|.234,56
    type(field, '9');
    expect([field.value, field.selectionStart]).toEqual(['19.234,56', 2]);
    field.setSelectionRange(3, 3); // 19.|234,56
    type(field, '<8>7');
    expect(field.value).toBe('18.734,56');
  });

  it.each([
    ['cpf', '529.982.247-25', '529.982.247-25'],
    ['pix-phone', '+55 31 99999-0142', '+55 (31) 99999-0142'],
    ['phone', '(019) 99999-0142', '(19) 99999-0142'],
    ['phone', '0 15 91 98888-7777', '(91) 98888-7777'],
    ['phone', '+55 (0xx19) 99999-0142', '(19) 99999-0142'],
    ['phone', '00351912345678', '(00) 35191-2345'], // from Portugal: (51) 91234-5678 would be another person's
    ['full-name', 'Joa\u0303o Gonc\u0327alves', 'João Gonçalves'],
    ['currency-complete', 'R$ 1.234,56', '1.234,56'],
    ['currency-complete', '1234.56', '1.234,56'],
    ['currency-complete', 'R$ 1.500', '1.500,00'],
    ['currency-complete', '12,5', '12,50'],
    ['currency-complete', '500', '5,00'],
  ])('%s: %j pasted shows %j', (rule, text, shown) => {
    const field = masked(rule);
    insert(field, text);
    expect(field.value).toBe(shown);
  });

  it.each([
    ['91 98888-7777', '(91) 98888-7777'],
    ['+55 91 98888-7777', '(91) 98888-7777'],
    ['5591988887777', '(91) 98888-7777'],
    ['\u202A+55 91 98888\u20117777\u202C', '(91) 98888-7777'], // as copied from a phone's contacts
    ['55 99123-4567', '(55) 99123-4567'], // the area 55
    ['+55 55 99123-4567', '(55) 99123-4567'],
    ['5555991234567', '(55) 99123-4567'],
    ['55 3222-1234', '(55) 3222-1234'],
    ['+55 55 3222-1234', '(55) 3222-1234'],
    ['+55 91 8888-7777', '(91) 8888-7777'], // from before mobile numbers had nine digits
    ['559188887777', '55 (91) 88887-777'], // may also be a number of area 55 with a digit too many
    ['+55 91 98888-77', '+55 (91) 98888-77'], // incomplete
    ['+34 912 345 678', '+34912345678'], // in Brazil it would be another person's
    ['+5', '+5'],
  ])('a phone: %j shows %j, typed, pasted or filled in', (text, shown) => {
    const ways = [
      (field: HTMLInputElement) => type(field, text),
      (field: HTMLInputElement) => insert(field, text),
      (field: HTMLInputElement) => {
        field.setRangeText(text); // past the mask, like a browser's autofill
        field.dispatchEvent(new Event('input'));
      },
    ];
    const values = ways.map((enter) => {
      const field = masked('phone');
      enter(field);
      return field.value;
    });
    expect(values).toEqual([shown, shown, shown]);
  });

  it.each([
    ['(91) 8888-7777', 5, '9', '(91) 98888-7777'],
    ['(31) 99999-0142', 7, '<8', '(31) 98999-0142'],
    ['(31) 99999-0142', 10, '<8<7', '(31) 99997-0142'], // the caret has moved past the hyphen
    ['(31) 99999-0142', 10, '>7', '(31) 99999-7142'],
    ['(55) 99123-4567', 15, '8', '55 (99) 12345-678'],
    ['(55) 99123-4567', 15, '8<', '(55) 99123-4567'],
    ['(55) 99123-4567', 7, '8<', '(55) 99123-4567'],
  ])('a phone: %s, with the caret at %i and %j typed, becomes %s', (text, caret, keys, shown) => {
    const field = masked('phone');
    field.value = text;
    field.setSelectionRange(caret, caret);
    type(field, keys);
    expect(field.value).toBe(shown);
  });

  it.each([
    ['31999990142', '+55 (31) 99999-0142'],
    ['55991234567', '+55 (55) 99123-4567'],
    ['3133330142', '+55 (31) 3333-0142'],
    ['031999990142', '+55 (31) 99999-0142'],
    ['5531999990142', '+55 (31) 99999-0142'],
    ['12125550100', '+12 (12) 5550-100'], // American
  ])('a phone key: %j typed shows %j once the field is left', (keys, shown) => {
    const field = masked('pix-phone');
    type(field, keys);
    field.blur();
    expect(field.value).toBe(shown);
  });

  it("keeps a foreign phone key as it was pasted: with Brazil's code it would be somebody else's", () => {
    const field = masked('pix-phone');
    const enter = (keys: string[]) => {
      field.focus();
      for (const key of keys) insert(field, key);
      field.blur();
      return field.value;
    };
    expect(enter(['+51 987 654 321'])).toBe('+51 (98) 7654-321');
    field.select();
    expect(enter(['31 99999-0142'])).toBe('+55 (31) 99999-0142');

    field.value = '+51987654321'; // by the page
    applyMask(field, 'pix-phone');
    expect(enter([])).toBe('+51 (98) 7654-321');
    expect(enter([...'<<<<<<<<<<<31999990142'])).toBe('+55 (31) 99999-0142');
  });

  it('formats text filled in by the browser, and text that is already in the field', () => {
    const field = masked('phone');
    field.value = '31999990142';
    field.dispatchEvent(new Event('input'));
    expect(field.value).toBe('(31) 99999-0142');
    applyMask(field, 'cpf');
    expect(field.value).toBe('319.999.901-42');
  });

  it('keeps the mask of a field when the new rule has none', () => {
    const field = masked('cpf');
    applyMask(field, 'description');
    type(field, '52998224725');
    expect(field.value).toBe('529.982.247-25');
  });

  it('fills a field of the type email from the left', () => {
    const field = masked('email', 'email');
    type(field, 'ana@mar.com');
    expect([field.value, field.inputMode]).toEqual(['ana@mar.com', 'email']);
  });
});
