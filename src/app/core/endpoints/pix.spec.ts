import { edition } from '../edition';
import { CODE, describeArea, NOW } from '../testing/catalogue';
import { recorder, refusal } from '../testing/recorder';
import type { PixTransferRequest } from './pix';

const signed = { token: CODE, now: NOW };
const password = '123456';
const key = 'ana@example.com';

const payment = (description?: string): PixTransferRequest => ({
  now: '2026-03-01T12:00:00.000Z',
  password,
  transfer: {
    name: 'Orvane transfer from wallet',
    description,
    amount: 12.5,
    initiationForm: 'DICT',
    receiver: {
      taxId: '52998224725',
      taxIdMask: '***.982.247-**',
      name: 'Ana Souza',
      key,
      pspIdentification: '12345678',
      endToEndIdQuery: 'E123',
      account: { branch: '0001', accountNumber: '123456', accountType: 'CACC' },
    },
  },
});
const charge = {
  data: {
    key,
    payerRequestInformation: 'request some information',
    dynamicQRCodeType: 'IMMEDIATE',
    immediate: { paymentValue: { documentValue: 10 }, payerInformation: { cpfCnpj: '', name: '' } },
    additionalInformation: [],
  },
};
const decision = { value: 'accepted', approvalDate: '1772366400000', approveCustomerId: 'customer-1' };

const notAuthorised = 'Transação PIX não autorizada. Por favor, entre em contato conosco para solucionar o problema.';

describeArea('pix', {
  requests: {
    GenerateVoucher: [{ transferId: 'a/b' }, 'GET pix/generate-voucher/a%2Fb', undefined, 'session untyped'],
    GetPIXTransfersRequests: [undefined, 'GET pix/requests/pix'],
    CreateStaticBRCode: [{ key, amount: 10 }, 'POST pix/brcode/static', { key, amount: 10, ...signed }],
    GetStaticBRCode: [{ id: 1 }, 'POST pix/brcode/static/get', { id: 1, ...signed }],
    CreateDynamicBRCode: [{ id: 1 }, 'POST pix/brcode/dynamic', { id: 1, ...signed }],
    CreateDynamicBRCodeV2: [charge, 'POST pix/brcode/dynamic/v2', { ...charge, ...signed }],
    GetDynamicBRCode: [{ id: 1 }, 'POST pix/brcode/dynamic/get', { id: 1, ...signed }],
    GetDictKeys: [undefined, 'POST pix/dict/all-keys', signed],
    CreateDictKeys: [
      { keyType: 'EVP', key: 'chosen by the directory', password },
      'POST pix/v2/dict/keys/create',
      { keyType: 'EVP', password, reason: 'USER_REQUESTED', ...signed },
    ],
    SendToken: [{ key, keyType: 'EMAIL' }, 'POST pix/dict/token', { key, keyType: 'EMAIL', token: CODE }],
    CheckPendingKeyRegister: [undefined, 'POST pix/dict/pending', { token: CODE }],
    RequestPIXTransfer: [payment(''), 'POST pix/transfer/v2', { ...payment('-'), token: CODE }],
    RequestPIXTransferSub: [
      payment('Almoço'),
      'POST pix/transfer/v2',
      { ...payment('Almoço'), token: edition.subUserToken, now: expect.not.stringMatching('2026-03-01') as string },
    ],
    GetKeyInfo: [{ key, forceToast: true }, 'POST pix/dict/keys', { key, ...signed }],
    DecodePIXBRCode: [{ textContent: '000201' }, 'POST pix/brcode/decode', { textContent: '000201', ...signed }],
    PortabilityRequest: [
      { key, password, claim: true },
      'POST pix/dict/keys/create-portability-request',
      { key, password, claim: true, ...signed },
    ],
    CancelPortabilityRequest: [
      { key, password },
      'POST pix/dict/keys/cancel-portability-request',
      { key, password, ...signed },
    ],
    AcceptPortabilityRequest: [
      { key, password, portabilityConfirmed: false },
      'POST pix/dict/keys/portability-response',
      { key, password, portabilityConfirmed: false, ...signed },
    ],
    DeleteStaticBRCode: [{ id: 1 }, 'PATCH pix/brcode/static', { id: 1, ...signed }],
    DeleteDictKeys: [{ key, password }, 'PATCH pix/dict/keys', { key, password, ...signed }],
    RequestApproval: [
      { requestId: '7', requestData: decision },
      'PUT pix/approval/requests/pix/7',
      { ...decision, token: CODE },
    ],
  },
  gated: [
    'CreateStaticBRCode',
    'GetStaticBRCode',
    'CreateDynamicBRCode',
    'CreateDynamicBRCodeV2',
    'GetDynamicBRCode',
    'GetDictKeys',
  ],
  refusals: [
    [
      'GenerateVoucher',
      404,
      undefined,
      'not_found',
      'Documento da transação não encontrado. Por favor, entre em contato com nosso atendimento.',
    ],
    [
      'CreateDictKeys',
      409,
      undefined,
      'key_type_already_registered',
      'Não é possivel registrar duas chaves do mesmo tipo.',
    ],
    [
      'RequestPIXTransfer',
      400,
      'Não foi possível enviar seu PIX',
      'precondition_failed',
      'Não foi possível enviar seu PIX. Por favor, tente novamente.',
    ],
    ['RequestPIXTransfer', 400, 'other', 'bad_request', 'Por favor, verifique os dados informados e tente novamente.'],
    ['RequestPIXTransfer', 401, 'Password Invalid. (1)', 'wrong_password', false],
    ['RequestPIXTransfer', 404, undefined, 'Failed to get tranfer ted over threshold parameter.', notAuthorised],
    [
      'RequestPIXTransfer',
      412,
      'The transaction value is above the transactions daily limit.',
      'no_limits',
      'O valor da transação excede o limite diário.',
    ],
    [
      'RequestPIXTransfer',
      412,
      'Value of transfer is over threshold.',
      'insufficient_funds',
      'O valor da transferência excede o seu limite.',
    ],
    ['RequestPIXTransfer', 412, 'other', 'insufficient_funds', 'Você não possui saldo suficiente.'],
    ['RequestPIXTransfer', 422, undefined, 'Error in get plan values', notAuthorised],
    ['RequestPIXTransferSub', 401, undefined, 'wrong_password', false],
    [
      'RequestPIXTransferSub',
      422,
      undefined,
      'Error in get plan values',
      'Transação PIX não autorizada. entre em contato conosco para solucionar esse problema.',
    ],
    [
      'GetKeyInfo',
      400,
      'Error when get Key Info',
      'pix_blocked_many_tries',
      'Por motivos de segurança, excessos de consulta, seu PIX está indisponível até amanhã. Entre em contato com o atendimento ou aguarde o desbloqueio.',
    ],
    [
      'GetKeyInfo',
      400,
      'Http Exception',
      'error_get_key_info',
      'Essa chave PIX não existe. Por favor, confira os dados informados.',
    ],
  ],
});

describe('Pix actions', () => {
  it('registers the key that the customer typed', async () => {
    const { apiCtrl, sent } = recorder();
    await apiCtrl.c('pix:CreateDictKeys', { keyType: 'EMAIL', key, pixToken: 'A1B2C3', password });
    expect(sent[0].body).toMatchObject({ keyType: 'EMAIL', key, pixToken: 'A1B2C3' });
  });

  it('reports a Pix as under way if the server will confirm it later', async () => {
    const { apiCtrl } = recorder(refusal(400, 'Confirmaremos seu Pix em Instantes'));
    expect(await apiCtrl.c('pix:RequestPIXTransfer', payment())).toEqual({
      status: 'error',
      errorType: 'precondition_failed',
      errorMessage: 'Confirmaremos sua transferência em instantes. Por favor, aguarde e verifique seu Extrato PIX.',
      uncertain: 'under-way',
    });
  });

  it("does not submit an invited user's Pix without a soft token on the phone", async () => {
    const { apiCtrl, secureStore, sent } = recorder();
    await secureStore.remove('general:data:auth_secret');
    expect(await apiCtrl.c('pix:RequestPIXTransferSub', payment())).toMatchObject({
      status: 'error',
      errorType: 'serverError',
    });
    expect(sent).toEqual([]);
  });

  it.each([
    [undefined, true, 0],
    [false, true, 0],
    [true, false, 1],
  ])(
    'decides by forceToast %j, not by displayToasts %j, whether a failed lookup shows a toast',
    async (forceToast, displayToasts, shown) => {
      const { apiCtrl, toasts } = recorder(refusal(400, 'Http Exception'));
      await apiCtrl.c('pix:GetKeyInfo', { key, forceToast }, { displayToasts });
      expect(toasts).toHaveLength(shown);
    },
  );
});
