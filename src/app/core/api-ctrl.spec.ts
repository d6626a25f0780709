import { GENERIC_ERROR } from './util-toasts';
import { SESSION, recorder, refusal } from './testing/recorder';

const check = (reply?: Parameters<typeof recorder>[0]) => {
  const client = recorder(reply);
  const register = () =>
    client.apiCtrl.c('2fa:Register', { email: 'a', birthDate: 'b', securityAnswer: 'c', deviceId: 'd' });
  return { ...client, register };
};

describe('ApiCtrl', () => {
  it.each([
    ['a record', '{"sharedsecret":"A"}'],
    ['a record already parsed by the phone', { sharedsecret: 'A' }],
  ])('accepts %s as a success', async (_, data) => {
    expect(await check({ status: 200, data }).register()).toEqual({ sharedsecret: 'A' });
  });

  it.each(['', 'ok'])('accepts "%s" as a success when the action promises no data', async (data) => {
    const { apiCtrl } = recorder({ status: 200, data });
    expect(await apiCtrl.c('userdata:NotificationsRead')).toMatchObject({ status: 'success' });
  });

  it('reports an error in the body as a failure, even when the action promises no data', async () => {
    const { apiCtrl } = recorder({ status: 201, data: '{"statusCode":500,"message":"Internal server error"}' });
    expect(await apiCtrl.c('userdata:NotificationsRead')).toMatchObject({ status: 'error', uncertain: true });
  });

  it.each([
    ['a page of markup', { status: 200, data: '<html>Em manutenção</html>' }],
    ['a response without the promised data', { status: 200, data: '{"data":{"secret":null},"statusCode":401}' }],
    ['an empty response where data is promised', { status: 200, data: '' }],
    ['a response that is cut off', { status: 200, data: '{"sharedsecret":"A' }],
    ['a response that the phone could not parse', { status: 200, data: undefined }],
    ['no answer', new Error('timeout')],
    ['a server error', { status: 502, data: '<html>' }],
  ])('reports the outcome as unknown after %s', async (_, reply) => {
    const { register, toasts } = check(reply);
    expect(await register()).toMatchObject({ status: 'error', uncertain: true });
    expect(toasts).toHaveLength(1);
  });

  it('reports the outcome as unknown even if the phone is offline: the request may have gone out', async () => {
    vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false);
    expect(await check(new Error('lost')).register()).toMatchObject({ uncertain: true });
    vi.restoreAllMocks();
  });

  it.each([
    ['is on another phone', { isValid: false, now: 1 }, 'Para realizar esta operação, você precisa habilitar'],
    ['could not be checked', new Error('offline'), 'Não foi possível verificar o seu Token.'],
  ])('explains why nothing was sent when the soft token %s', async (_, verdict, text) => {
    const { apiCtrl, sent, toasts } = recorder();
    vi.spyOn(apiCtrl, 'stoken__verifyTokenValidity').mockResolvedValue(
      verdict instanceof Error ? { isValid: false, now: false, token: '1' } : { ...verdict, token: '1' },
    );
    const result = await apiCtrl.c('pix:GetDictKeys');
    expect(result).toMatchObject({ errorMessage: expect.stringContaining(text) as string });
    expect(result).not.toHaveProperty('uncertain');
    expect([sent, toasts.length]).toEqual([[], 1]);
  });

  it('lets each call decide about its own toast', async () => {
    const { apiCtrl, toasts } = recorder(refusal(400));
    const arg = { email: '', birthDate: '', securityAnswer: '', deviceId: '' };
    await Promise.all([apiCtrl.c('2fa:Register', arg, { displayToasts: false }), apiCtrl.c('2fa:Register', arg)]);
    expect(toasts).toHaveLength(1);
  });

  it("fails like any other call when a browser cannot load the area's code", async () => {
    const { apiCtrl, toasts } = recorder();
    vi.spyOn(apiCtrl.eps, 'payment').mockRejectedValueOnce(new TypeError('Failed to fetch'));
    const result = { status: 'error', errorType: 'unidentified', errorMessage: GENERIC_ERROR, unsent: true };
    expect(await apiCtrl.c('payment:GetWorkingTime')).toEqual(result);
    expect(toasts).toHaveLength(1);
  });

  it.each([
    'payment:GetTaxes',
    'pix:CheckPendingKeyRegister', // asks for a soft-token code as well
  ] as const)('sends nothing without a session, and says so once: %s', async (key) => {
    const { apiCtrl, storage, sent, checks, toasts } = recorder();
    await storage.remove('general:data:session_token');
    expect(await apiCtrl.c(key)).toMatchObject({ status: 'error', errorType: 'serverError' });
    expect([...sent, ...checks]).toEqual([]);
    expect(toasts).toEqual([{ type: 'serverError' }]);
  });

  it.each(['', '.', '..', undefined])('never lets %j into a path', async (authToken) => {
    const { apiCtrl, sent } = recorder();
    const result = await apiCtrl.c('2fa:VerifyValidity', { authToken } as { authToken: string });
    expect(result).toMatchObject({ status: 'error', errorType: 'bad_request' });
    expect(sent).toEqual([]);
  });

  it.each([
    ['Password Invalid. (1)', 1],
    ['Password Invalid. (2)', 2],
    ['Password Invalid. (4)', 4],
    ['Max number of tries exceeded.', 4],
    ['Unauthorized', 1],
  ])('reads the number of failed attempts from "%s"', (text, count) => {
    expect(recorder().apiCtrl.handleWrongPasswordMessage(text)).toBe(count);
  });

  it.each([
    ['blocks the password of a signed-in customer', SESSION, true],
    ['blocks no password while nobody is signed in', null, null],
  ])('a fourth wrong attempt offers a new password, and %s', async (_, session, isBlocked) => {
    const { apiCtrl, storage, alerts, events } = recorder();
    await storage.set('general:data:session_token', session);
    const asked = vi.fn();
    events.subscribe('user:maxTriesWrongPassword', asked);
    apiCtrl.handleWrongPassword(4);
    alerts[0].okButton.action?.();
    expect(asked).toHaveBeenCalledOnce();
    await new Promise((resolve) => setTimeout(resolve));
    expect(await storage.get('general:status:password_is_blocked')).toBe(isBlocked);
  });

  it("shows the server's message as text, not as markup", async () => {
    const { apiCtrl, toasts } = recorder();
    apiCtrl.handle__error({ status: 409, text: '' }, { 409: { errorMessage: '<b>já</b>' } }, () => undefined);
    expect(toasts[0].message).toBe('&lt;b&gt;já&lt;/b&gt;');
  });
});
