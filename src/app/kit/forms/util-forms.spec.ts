import { form, formEngine, group, page, settled } from './testing/forms-page';

const CPF = 'O número de CPF informado é inválido.';
const CNPJ = 'O número de CNPJ informado é inválido.';
const PHONE = 'O número de telefone informado é inválido.';
const EMAIL = 'O endereço de e-mail informado é inválido.';
const CARD = 'O cartão informado é inválido.';
const NAME = 'Por favor, informe o nome completo.';
const DATE = 'O formato de data informado é inválido.';

describe('UtilForms', () => {
  beforeEach(() => document.body.replaceChildren());

  it.each([
    ['cpf', '529.982.247-25', ''],
    ['cpf', '529.982.247-2', CPF],
    ['cnpj', '11.222.333/0001-81', ''],
    ['cnpj', '11.222.333/0001-8', CNPJ],
    ['cpf-cnpj', '529.982.247-25', ''],
    ['cpf-cnpj', '529.982.247-2', CPF],
    ['cpf-cnpj', '11.222.333/0001', CNPJ],
    ['cpf-cnpj', '11.222.333/0001-81', ''],
    ['phone', '(31) 99999-0142', ''],
    ['phone', '(31) 3333-0142', 'Verifique se o número foi digitado corretamente, incluindo o digito “9”'],
    ['phone', '(00) 99999-0142', PHONE],
    ['phone', '(01) 99999-9014', PHONE], // 019 99999-0142, typed with the 0
    ['phone', '(31) 33333-0142', PHONE],
    ['phone', '+55 (91) 98888-', PHONE], // incomplete, but as long as a complete number
    ['email', 'Ana.Maria_1@mar.com.br', ''],
    ['email', 'ana+1@correio.Mar-Alta.com.br', ''],
    ['email', 'ana@mar', EMAIL],
    ['email', 'ana@mar.', EMAIL],
    ['full-name', 'Zoé d', NAME],
    ['full-name', 'Zoé da Silva', ''],
    ['full-name', ' Zoé da Silva ', ''],
    ['card-number', '4539 5787 6362 1486', ''],
    ['card-number', '4539 5787 6362 1487', CARD],
    ['card-number', '4111 1111 1111 1160', ''], // its check digit is 0
    ['card-name', 'ANA SILVA', ''],
    ['card-name', 'ANA', NAME],
    ['card-name', 'ANA MARIA DOS SANTOS SILVA', 'Por favor, insira um nome de no máximo 20 caracteres.'],
    ['date-full', '29/02/2024', ''],
    ['date-full', '29/02/2023', DATE],
    ['date-full', '31/04/2024', DATE],
    ['date-full', '01/01/202', DATE],
    ['date-semifull', '12/20', ''],
    ['date-semifull', '13/30', 'O formato de validade informado é inválido.'],
    ['evp', '123e4567-e89b-12d3-a456-426614174000', ''],
    ['evp', '123e4567-e89b-12d3-a456-42661417400z', 'A chave aleatória informada é inválida.'],
    ['height', '175', ''],
    ['height', '17', 'Informe a altura em centímetros, como 170.'],
    ['height', '715', 'Informe a altura em centímetros, como 170.'],
    ['imei', '49-015420-323751-8', ''],
    ['imei', '49-015420-323751', 'O número IMEI informado é inválido.'],
    ['last-digits', '123', 'Verifique se os 4 últimos números foram digitados corretamente.'],
    ['password-card', '123', 'Sua senha precisa ter 4 dígitos.'],
    ['password-numeric', '12345', 'Sua senha precisa ter 6 dígitos.'],
    ['password-numeric', '123456', ''],
    ['security-question', 'Ah', 'Por favor, insira uma pergunta de no mínimo 3 caracteres.'],
    ['security-answer', 'Rex', ''],
    ['security-answer', 'Rex II', 'Por favor, não utilize espaços na resposta.'],
    ['url', 'loja.com.br', ''],
    ['url', 'https://', 'A URL informada é inválida.'],
    ['url', 'javascript:alert(1)//https://loja.com.br', 'A URL informada é inválida.'],
    ['zipcode', '30140-07', 'O CEP informado é inválido.'],
    ['description', 'qualquer coisa', ''],
  ])('%s: %j gets the message %j', async (rule, text, message) => {
    const { engine } = formEngine();
    const { root, field, fault, group: groupIn } = page(form(group('x', `valid="${rule}"`)));
    engine.setup(root);
    field('x').value = text;
    expect(await engine.action__validateForm(root.querySelector('form')!)).toBe(!message);
    expect(groupIn('x').classList.contains(message ? 'invalid' : 'valid')).toBe(true);
    expect(fault('x')).toBe(message);
  });

  it('focuses the first invalid field, and keeps its message until the value changes', async () => {
    const { engine } = formEngine();
    const { root, enter, submit, field, fault } = page(
      form(group('a'), group('b', 'required'), group('c', 'required')),
    );
    engine.setup(root, [{ key: 'test' }]);
    await submit();
    expect(document.activeElement).toBe(field('b'));
    const said = document.getElementById(field('b').getAttribute('aria-describedby')!);
    expect(said!.textContent).toBe('Este campo é obrigatório.');
    field('c').focus();
    expect(['a', 'b', 'c'].map((name) => Boolean(fault(name)))).toEqual([false, true, true]);
    enter('b', 'x');
    expect(['a', 'b', 'c'].map((name) => Boolean(fault(name)))).toEqual([false, false, true]);
  });

  it.each([
    ['data-min="0.01"', '0,00', 'O valor mínimo aceito é R$0,01'],
    ['data-min="50" data-max="1234.5"', '50,00', ''],
    ['data-min="50" data-max="1234.5"', '1.234,51', 'O valor máximo aceito é R$1.234,50'],
    ['data-max="0"', '0,01', 'O valor máximo aceito é R$0,00'], // nothing left to spend
    ['data-max=""', '0,01', ''],
    [`data-min="apiCtrl.partnerTaxes['pix-transfer-min']"`, '9,99', 'O valor mínimo aceito é R$10,00'],
    [`data-min="apiCtrl.partnerTaxes['pix-credit-min']"`, '0,01', ''], // the map has no such entry
  ])('an amount with %s: %s gets the message %j', async (bounds, text, message) => {
    const { engine } = formEngine({ taxes: { 'pix-transfer-min': '10' } });
    const { root, field, fault } = page(form(group('value', `valid="currency-complete" ${bounds}`)));
    engine.setup(root);
    field('value').value = text;
    await engine.action__validateForm(root.querySelector('form')!);
    expect(fault('value')).toBe(message);
  });

  it('accepts no amount if its limits cannot be loaded', async () => {
    const { engine, toasts } = formEngine();
    const onSubmit = vi.fn();
    const { root, enter, submit } = page(
      form(group('value', `valid="currency-complete" data-min="apiCtrl.partnerTaxes['billet-deposit-min']"`)),
    );
    engine.setup(root, [{ key: 'test', gatherData: true, onSubmit }]);
    enter('value', '0,01');
    await submit();
    expect(toasts).toEqual(['serverError']);
    expect(onSubmit).not.toHaveBeenCalled();
  });

  it('lists the invalid fields, and hands the values over only when all are valid', async () => {
    const { engine, toasts } = formEngine();
    const {
      root,
      enter,
      submit,
      group: groupIn,
    } = page(
      form(
        group('unknown', 'required'),
        group('cpf', 'valid="cpf" required'),
        group('benefit_name_2', 'required'),
        group('password', 'data-type="password" valid="password-numeric" required'),
        group('passwordConfirm', 'data-action="confirm" data-confirm="password" required'),
        group('email', 'valid="email"'),
      ),
    );
    const onSubmit = vi.fn();
    const onValidate = vi.fn();
    engine.setup(root, [{ key: 'test', gatherData: true, onSubmit, onValidate }]);
    enter('password', '123456');
    enter('benefit_name_2', ' '); // not a name
    await submit();
    expect(toasts).toEqual(['Por favor, verifique os seguintes dados: , CPF, Nome do beneficiário, Senha']);
    expect(groupIn('email').className).toBe('field-group'); // neither valid nor invalid

    enter('unknown', 'x');
    enter('cpf', '52998224725');
    enter('benefit_name_2', 'Maria');
    enter('passwordConfirm', '123456');
    await submit();
    expect(onValidate.mock.calls).toEqual([[false], [true]]);
    expect(onSubmit.mock.calls).toEqual([
      [
        root.querySelector('form'),
        {
          unknown: 'x',
          cpf: '529.982.247-25',
          benefit_name_2: 'Maria',
          password: '123456',
          passwordConfirm: '123456',
          email: '',
        },
        false,
      ],
    ]);
  });

  it('calls onSubmit only if gatherData is set', async () => {
    const { engine } = formEngine();
    const { root, submit } = page(form(group('name')));
    const onSubmit = vi.fn();
    engine.setup(root, [{ key: 'test', onSubmit }]);
    await submit();
    expect(onSubmit).not.toHaveBeenCalled();
  });

  it.each([
    ['text', group('x', '', '<input class="field" value=" ab ">'), { x: ' ab ' }],
    ['a name', group('x', 'valid="full-name"', '<input class="field" value=" Ana Lima ">'), { x: 'Ana Lima' }],
    ['a token', group('x', 'data-type="token"', '<input class="field" value="ab12">'), { x: 'AB12' }],
    ['no disabled fieldset', `<fieldset disabled>${group('x', 'required')}</fieldset>${group('y')}`, { y: '' }],
    [
      'names with a dot as a nested record',
      group('bank.branch', '', '<input class="field" value="1">') +
        group('bank.account', 'data-value-type="number"', '<input class="field" value="22">'),
      { bank: { branch: '1', account: 22 } },
    ],
    [
      'ticked boxes',
      group('x', 'data-type="checkbox"', '<input class="field" type="checkbox" value="1">') +
        group('y', 'data-type="checkbox"', '<input class="field" type="checkbox" value="1" checked>') +
        group('z', 'data-type="checkbox"', '<input class="field" type="checkbox" value="true-false">'),
      { x: [], y: ['1'], z: [false] },
    ],
    [
      'options',
      group(
        'x',
        'data-type="radio" data-value-type="number"',
        '<input class="field" type="radio" name="x" value="7"><input class="field" type="radio" name="x" value="30" checked>',
      ) + group('y', 'data-type="radio"', '<input class="field" type="radio" name="y" value="7">'),
      { x: 30, y: undefined },
    ],
    [
      'amounts',
      `<div class="field-group data-unmasked" data-name="x" valid="currency-complete"><input class="field" value="123456"></div>
       <div class="field-group data-unmasked" data-name="y" valid="currency-complete"><input class="field"></div>` +
        group('z', 'valid="currency-complete"', '<input class="field" value="123456">'),
      { x: 1234.56, y: 0, z: '1.234,56' },
    ],
    [
      'text without its mask',
      `<div class="field-group data-unmasked" data-name="x" valid="cpf"><input class="field" value="52998224725"></div>
       <div class="field-group data-unmasked" data-name="y"><input class="field" value="a-b"></div>
       <div class="field-group no-data" data-name="z"><input class="field" value="1"></div>`,
      { x: '52998224725', y: 'a-b' },
    ],
    [
      'a date as text',
      '<div class="field-group data-formatted" data-name="x" valid="date-full"><input class="field" value="25/12/1990"></div>' +
        group('y', 'valid="date-full"'),
      { x: '1990-12-25', y: '' },
    ],
    ['a select', group('x', 'data-type="select"', '<ion-select value="evp"></ion-select>'), { x: 'evp' }],
  ])('gathers %s', async (_what, groups, values) => {
    const { engine } = formEngine();
    const { root } = page(form(groups));
    for (const select of root.querySelectorAll('ion-select'))
      Object.assign(select, { value: select.getAttribute('value') });
    engine.setup(root);
    expect(await engine.action__gatherFormData(root.querySelector('form')!)).toEqual(values);
  });

  it('changes only the page on top when the page below has the same form key, names and ids', async () => {
    const { engine } = formEngine({ platform: 'ios' });
    const markup = form(
      group('key', 'data-type="select"', '<input class="field" type="hidden">'),
      group(
        'password',
        'data-type="password"',
        `<input class="field" id="passwordInput" type="password">
         <div class="password--change-visibility"><button type="button"></button></div>`,
      ),
    );
    const [below, top] = [page(markup), page(markup)];
    const submissions: string[] = [];
    for (const [name, { root }] of Object.entries({ below, top })) {
      engine.setup(root, [{ key: 'test', gatherData: true, onSubmit: () => submissions.push(name) }]);
    }
    top.find('.password--change-visibility button').click();
    engine.selectChange(top.root, 'evp', 'test', 'key');
    await top.submit();
    expect([below, top].map(({ field }) => field('password').type)).toEqual(['password', 'text']);
    expect([below, top].map(({ field }) => field('key').value)).toEqual(['', 'evp']);
    expect(top.group('key').classList).toContain('valid');
    expect(submissions).toEqual(['top']);
  });

  it('tells the page which button submitted the form, or that the keyboard did', async () => {
    const { engine } = formEngine();
    const { root, field, find } = page(
      form(group('amount'), group('name')) +
        `<div class="action action-continue" data-form="test" data-diff="bancaria"><button type="button" id="second"></button></div>`,
    );
    const values: unknown[] = [];
    engine.setup(root, [{ key: 'test', gatherData: true, onSubmit: (_form, _values, value) => values.push(value) }]);
    engine.setup(root); // a second setup must not submit twice
    const press = async () => {
      field('name').focus();
      field('name').dispatchEvent(new KeyboardEvent('keydown', { key: 'Enter', bubbles: true, cancelable: true }));
      await settled();
    };
    find('.action-continue button').click();
    await settled();
    find('#second').click();
    await settled();
    await press();
    expect(values).toEqual([false, 'bancaria', undefined]);

    for (const button of root.querySelectorAll('button')) button.disabled = true;
    await press();
    expect(values).toHaveLength(3);
  });

  it('never lets the browser submit a form, which would reload the app', () => {
    const { root } = page(form(group('search')));
    formEngine().engine.setup(root);
    expect(root.querySelector('form')!.dispatchEvent(new Event('submit', { bubbles: true, cancelable: true }))).toBe(
      false,
    );
  });

  it.each(['ios', undefined] as const)(
    'submits once on a double tap, and again after a tap on something else',
    async (platform) => {
      const { engine } = formEngine({ platform });
      const { root, find, field } = page(form(group('x')));
      const sent = vi.fn();
      engine.setup(root, [{ key: 'test', gatherData: true, onSubmit: sent }]);
      const button = find('.action-continue button');
      const counts: number[] = [];
      // Browsers count all of these taps, iPhones always report 1.
      for (const [index, target] of [button, button, field('x'), button].entries()) {
        const detail = platform ? 1 : index + 1;
        target.dispatchEvent(new MouseEvent('click', { bubbles: true, cancelable: true, detail }));
        await settled();
        counts.push(sent.mock.calls.length);
      }
      expect(counts).toEqual([1, 1, 1, 2]);
    },
  );

  it('submits once when the customer taps again while the postal code is looked up', async () => {
    const { engine, calls, toasts } = formEngine();
    const {
      root,
      enter,
      submit,
      group: groupIn,
    } = page(form(group('zipcode', 'valid="zipcode" required'), group('name', 'required')));
    const onSubmit = vi.fn();
    engine.setup(root, [{ key: 'test', gatherData: true, onSubmit }]);
    enter('zipcode', '30140071');
    await submit();
    enter('name', 'Ana');
    await submit();
    expect(calls.map(({ argument }) => argument)).toEqual([{ zipcode: '30140-071' }, { zipcode: '30140-071' }]);

    await calls[1].answer({ status: 'success', data: {} });
    expect(onSubmit).toHaveBeenCalledTimes(1);
    await calls[0].answer({ status: 'error' }); // the first run still holds the empty name and a failed look-up
    expect(onSubmit).toHaveBeenCalledTimes(1);
    expect(toasts).toEqual([]); // no summary of the first run
    expect(groupIn('name').classList).toContain('valid');
  });

  it.each([
    ['email', 'Os e-mails informados devem coincidirem.', ' Email'],
    ['cardPassword', 'As senhas informadas devem coincidirem.', ' Senha de 4 dígitos'],
    ['newPassword', 'As senhas informadas devem coincidirem.', ' Senha'],
  ])('marks %s and its repetition while they differ', async (name, message, label) => {
    const { engine, toasts } = formEngine();
    const { root, enter, submit, fault } = page(
      form(group(name), group('again', `data-action="confirm" data-confirm="${name}"`)),
    );
    const invalid = () => root.querySelectorAll('.invalid').length;
    engine.setup(root, [{ key: 'test' }]);
    enter(name, 'a');
    await settled();
    expect(invalid()).toBe(0); // the repetition is still empty
    enter('again', 'b');
    await settled();
    expect([invalid(), fault('again')]).toEqual([2, message]);
    enter(name, 'b ');
    await settled();
    expect([invalid(), fault('again')]).toEqual([0, '']);

    await submit(); // on submission, the trailing space counts
    expect([invalid(), fault('again')]).toEqual([2, message]);
    expect(toasts).toEqual([`Por favor, verifique os seguintes dados: ${label}`]);
  });

  it('says what is wrong with a field, whether its repetition is equally wrong or different', async () => {
    const { engine } = formEngine();
    const { root, enter, submit, fault } = page(
      form(
        group('email', 'valid="email" required'),
        group('again', 'valid="email" required data-action="confirm" data-confirm="email"'),
      ),
    );
    engine.setup(root, [{ key: 'test' }]);
    enter('email', 'ana@mar');
    enter('again', 'ana@mar');
    await submit();
    expect([fault('email'), fault('again')]).toEqual([EMAIL, EMAIL]);
    enter('again', 'ana@mar.com');
    await submit();
    expect([fault('email'), fault('again')]).toEqual([EMAIL, 'Os e-mails informados devem coincidirem.']);
  });

  it('opens the list of a field, and fills in the chosen entry', () => {
    const { engine, navCtrl, opened } = formEngine();
    const {
      root,
      find,
      field,
      group: groupIn,
    } = page(
      form(
        group(
          'bank.number',
          'data-type="custom-select" data-select="transfers:financial_institutions" required',
          '<button type="button" class="value">Selecione</button><input class="field" type="hidden">',
        ),
      ),
    );
    engine.setup(root, [], navCtrl);
    engine.setup(page(form(group('other'))).root);
    find('.value').click();
    expect(opened[0]).toMatchObject({ selectTerm: 'transfers:financial_institutions' });
    (opened[0]['onSelect'] as (option: object) => void)({ label: 'Banco <Azul>', value: '001' });
    expect([find('.value').textContent, field('bank.number').value]).toEqual(['Banco <Azul>', '001']);
    expect([...groupIn('bank.number').classList]).toEqual(['field-group', 'not-empty', 'valid']);
  });

  it('removes the mark "valid" from emptied fields only if they are optional', async () => {
    const { engine } = formEngine();
    const { root, enter, submit, group: groupIn } = page(form(group('name', 'required'), group('email')));
    engine.setup(root, [{ key: 'test' }]);
    enter('name', 'Ana');
    enter('email', 'ana@mar.com');
    await submit();
    enter('name', '');
    enter('email', '');
    expect(['name', 'email'].map((name) => groupIn(name).classList.contains('valid'))).toEqual([true, false]);
  });

  it('allows autocorrection in text areas only', () => {
    const { root, field } = page(form(group('email'), group('description', '', '<textarea class="field"></textarea>')));
    formEngine().engine.setup(root);
    expect(['email', 'description'].map((name) => field(name).getAttribute('autocorrect'))).toEqual(['off', null]);
  });

  it('masks text that is set later, also after the rule has changed', async () => {
    const { engine } = formEngine();
    const { root, field, group: groupIn } = page(form(group('x', 'valid="cpf"')));
    engine.setup(root);
    field('x').value = '52998224725'; // a binding with the server's response
    expect(field('x').value).toBe('529.982.247-25');
    field('x').value = '';
    groupIn('x').setAttribute('valid', 'phone');
    await settled();
    field('x').value = '31999990142';
    expect(field('x').value).toBe('(31) 99999-0142');
  });
});
