import { form, formEngine, group, page, settled } from './testing/forms-page';

const unmasked = (name: string, attributes: string) =>
  group(name, attributes).replace('field-group', 'field-group data-unmasked');
const ADDRESS_FORM = form(
  unmasked('zipcode', 'valid="zipcode" data-action="autofill-address"'),
  group('addressLine1', 'data-address-key="street"'),
  group('neighbourhood', 'data-address-key="neighborhood"'),
  group('city', 'data-address-key="city"'),
);
const NAMES = ['addressLine1', 'neighbourhood', 'city'];
const found = (street: string, neighborhood = 'Savassi') => ({
  status: 'success' as const,
  data: { street, neighborhood, city: 'Belo Horizonte', ibge: '3106200' },
});

describe('look-ups', () => {
  beforeEach(() => document.body.replaceChildren());

  async function setup(markup: string) {
    const phone = formEngine();
    const view = page(markup);
    phone.engine.setup(view.root, [{ key: 'test' }]);
    return {
      ...phone,
      ...view,
      enter: async (name: string, text: string) => {
        view.enter(name, text);
        await settled();
      },
      locked: () => NAMES.filter((name) => view.field(name).readOnly),
    };
  }

  it('fills in the address, and locks the street and district that the postal code determines', async () => {
    const { enter, calls, texts, locked } = await setup(ADDRESS_FORM);
    await enter('zipcode', '30140071');
    expect(calls.map(({ argument }) => argument)).toEqual([{ zipcode: '30140071' }]);
    await calls[0].answer(found('Rua da Bahia'));
    expect(texts(...NAMES)).toEqual(['Rua da Bahia', 'Savassi', 'Belo Horizonte']);
    expect(locked()).toEqual(['addressLine1', 'neighbourhood']);

    await enter('zipcode', '3014007'); // incomplete: nothing is looked up, and everything can be typed
    expect(calls).toHaveLength(1);
    expect(texts(...NAMES)).toEqual(['', '', '']);
    expect(locked()).toEqual([]);
  });

  it('clears the old address for a new postal code, even if that has no street', async () => {
    const { enter, calls, texts } = await setup(ADDRESS_FORM);
    await enter('zipcode', '30140071');
    await calls[0].answer(found('Rua da Bahia'));
    await enter('zipcode', '35400000');
    expect(texts(...NAMES)).toEqual(['', '', '']);
    await calls[1].answer({ status: 'success', data: { city: 'Ouro Preto' } });
    expect(texts(...NAMES)).toEqual(['', '', 'Ouro Preto']);
  });

  it('ignores the response for an older postal code', async () => {
    const { enter, calls, texts } = await setup(ADDRESS_FORM);
    await enter('zipcode', '30140071');
    await enter('zipcode', '01310100');
    await calls[1].answer(found('Avenida Paulista'));
    await calls[0].answer(found('Rua da Bahia'));
    expect(texts('addressLine1')).toEqual(['Avenida Paulista']);
  });

  it.each([
    ['address_not_found', ['O CEP informado é inválido']],
    ['serverError', []],
  ])('empties the address on %s', async (errorType, messages) => {
    const { enter, calls, texts, locked, toasts } = await setup(ADDRESS_FORM);
    await enter('zipcode', '30140071');
    await calls[0].answer(found('Rua da Bahia'));
    await enter('zipcode', '30140072');
    await calls[1].answer({ status: 'error', errorType });
    expect([texts(...NAMES), locked(), toasts]).toEqual([['', '', ''], [], messages]);
  });

  it('keeps a street typed after a failure, and fills in the rest even while the postal code is retyped', async () => {
    const { enter, calls, field, submit, texts } = await setup(ADDRESS_FORM);
    await enter('zipcode', '35400000');
    await calls[0].answer({ status: 'error' });
    await enter('addressLine1', 'Rua Direita');
    await submit();
    field('zipcode').value = '3540000'; // retyping the last digit will fire no change event
    await calls[1].answer({ status: 'success', data: { city: 'Ouro Preto' } });
    expect(texts(...NAMES)).toEqual(['Rua Direita', '', 'Ouro Preto']);
  });

  it('looks up a postal code set by the page', async () => {
    const { engine, root, calls } = await setup(ADDRESS_FORM);
    engine.selectChange(root, '30140-071', 'test', 'zipcode');
    await vi.waitFor(() => expect(calls.map(({ argument }) => argument)).toEqual([{ zipcode: '30140071' }]));
  });

  it.each([
    [
      { razao: 'Mar Ltda', matrizEndereco: { cep: '30140071', numero: 'S/N', complemento: 'Loja 2' } },
      ['Mar Ltda', '30140-071', '', 'Loja 2'],
    ],
    [
      { razao: 'Mar Ltda', matrizEndereco: { cep: '30140-071', numero: '12', complemento: null } },
      ['Mar Ltda', '30140-071', '12', ''],
    ],
    [{ razao: 'Mar Ltda' }, ['Mar Ltda', 'old', 'old', 'old']],
    [{ cnpj: null }, ['', '', '', '']],
  ])('company %j fills %j', async (company, expected) => {
    const names = ['socialName', 'zipCode', 'addressLine3', 'addressLine2'];
    const { engine, root, enter, calls, texts, field, fault, toasts } = await setup(
      form(unmasked('document', 'valid="cnpj" data-action="autofill-company"'), ...names.map((name) => group(name))),
    );
    for (const name of names) field(name).value = 'old';
    await enter('document', '11222333000181');
    await calls[0].answer({ status: 'success', data: { cnpj: '11222333000181', ...company } });
    expect(texts(...names)).toEqual(expected);
    expect(toasts).toEqual('cnpj' in company ? ['O CNPJ informado está incorreto.'] : []);
    await engine.action__validateForm(root.querySelector('form')!);
    expect(fault('document')).toBe(toasts.join());
  });

  it('waits for look-ups before sending, repeats failed ones, and shows a lasting failure at the field', async () => {
    const phone = formEngine();
    const sent = vi.fn<(values: unknown) => void>();
    const { root, enter, submit, texts, field, fault } = page(
      form(
        unmasked('document', 'valid="cnpj" data-action="autofill-company"'),
        group('socialName', 'required', '<input class="field" readonly>'),
      ),
    );
    phone.engine.setup(root, [{ key: 'test', gatherData: true, onSubmit: (_form, values) => sent(values) }]);
    const answer = (count: number, razao?: string) => {
      expect(phone.calls).toHaveLength(count);
      const data = { cnpj: 'x', razao, matrizEndereco: {} };
      return phone.calls[count - 1].answer(razao ? { status: 'success', data } : { status: 'error' });
    };
    enter('document', '11222333000181');
    await answer(1, 'Loja Azul');
    enter('document', '99999993000114');
    expect(texts('socialName')).toEqual(['']);
    await submit();
    await answer(2);
    await answer(3);
    expect(fault('document')).toBe('Não foi possível consultar este dado. Por favor, tente novamente.');
    expect(sent).not.toHaveBeenCalled();
    await submit();
    await answer(4);
    await answer(5);
    // Leaving the unchanged field repeats the failed look-up.
    field('document').focus();
    field('document').blur();
    await answer(6, 'Mercearia Cometa');
    expect([texts('socialName'), fault('document')]).toEqual([['Mercearia Cometa'], '']);
    await submit();
    expect(sent.mock.calls).toEqual([[{ document: '99999993000114', socialName: 'Mercearia Cometa' }]]);
  });

  it('sends no request after a look-up when the customer has left the page', async () => {
    const { engine, calls } = formEngine();
    const { root, enter, submit } = page(ADDRESS_FORM);
    engine.setup(root, [{ key: 'test' }]);
    enter('zipcode', '30140071');
    await submit();
    root.remove();
    await calls[0].answer(found('Rua da Bahia'));
    expect(calls).toHaveLength(1);
  });
});
