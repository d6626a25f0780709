import type { ErrorList } from './api-types';
import { mapError } from './error-mapping';
import { GENERIC_ERROR } from './util-toasts';

const reply = (statusCode: number, message?: string, data?: unknown) => ({
  status: statusCode,
  text: JSON.stringify({ statusCode, message, data }),
});

describe('mapError', () => {
  it.each([
    [400, 'Card Already registered: 4111', 'bad_request', 'Este cartão já está registrado.'],
    [400, 'other', 'bad_request', 'Por favor, verifique os dados informados e tente novamente.'],
    [401, undefined, 'unauthorized', 'O número de CPF ou a senha informados estão incorretos.'],
    [412, undefined, 'not_enough_funds', 'Você não possui saldo suficiente.'],
    [412, '2FA is not activated for this user', undefined, undefined],
    // The account has enough money, but the transfer exceeds its limit.
    [
      412,
      'Value of transfer is over threshold.',
      'insufficient_funds',
      'O valor da transferência excede o seu limite.',
    ],
    [422, ' NO_CPF ', 'validation_error', 'Não conseguimos fazer a leitura do CPF na foto. Tire nova foto!'],
    [422, 'Missing photo', 'validation_error', false],
    [422, undefined, 'validation_error', 'Foi encontrado um erro na validação da sua informação.'],
    [424, 'Not enough funds.', 'failed_dependency', 'Você não possui saldo suficiente.'],
    [424, undefined, 'failed_dependency', 'Algo deu errado. Por favor, tente novamente mais tarde.'],
    [404, undefined, 'unidentified', GENERIC_ERROR],
  ])('%i "%s" means %s', (status, message, errorType, errorMessage) => {
    const error = mapError(reply(status, message));
    expect([error.errorType, error.errorMessage]).toEqual([errorType, errorMessage]);
  });

  const list: ErrorList = {
    404: { errorType: 'user_not_found' },
    412: (message) => message === 'known' && { errorType: 'listed', errorMessage: 'Conhecido.' },
  };
  it.each([
    ['a record without a message', reply(404), { errorType: 'user_not_found', errorMessage: false }],
    ['a function that knows the message', reply(412, 'known'), { errorType: 'listed', errorMessage: 'Conhecido.' }],
    ['a function that does not know it', reply(412, 'other'), { errorType: 'not_enough_funds' }],
    ['the status of the response', { ...reply(400), status: 404 }, { errorType: 'user_not_found' }],
    ['a status that only the body names', { ...reply(404), status: 400 }, { errorType: 'user_not_found' }],
    ['details that the caller does not explain', reply(403, 'x', { above: true }), { errorMessage: GENERIC_ERROR }],
  ])("looks in the action's own list first: %s", (_, failure, expected) => {
    expect(mapError(failure, list)).toMatchObject(expected);
  });

  it('leaves the message to a page that explains the details', () => {
    const details = { above: true };
    expect(mapError({ ...reply(403, 'x', details), details: true }, list)).toEqual({ errorData: details });
  });

  it('names both documents in the business edition', () => {
    expect(mapError(reply(401), {}, true).errorMessage).toContain('CNPJ ou CPF');
  });

  it.each([
    [412, undefined, 'Você não possui saldo suficiente.'],
    [500, true, 'Talvez.'],
    [200, true, 'Talvez.'],
    [0, true, 'Talvez.'],
  ])('status %i leaves the outcome unknown: %s', (status, uncertain, errorMessage) => {
    const error = mapError({ status, text: '' }, { 0: { errorMessage: 'Talvez.' } });
    expect(error).toMatchObject({ errorMessage, ...(uncertain && { uncertain }) });
    expect(error.uncertain).toBe(uncertain);
  });
});
