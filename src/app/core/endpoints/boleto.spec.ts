import { describeArea } from '../testing/catalogue';
import { recorder, refusal } from '../testing/recorder';
import type { CreateBilletRequest } from './boleto';

const PERIOD = { startDate: '2024-05-01', endDate: '2024-05-31', chartType: 'month' };
const DEPOSIT: CreateBilletRequest = { type: 'deposit', due_date: '2024-06-10', amount: 35.5 };

describeArea('boleto', {
  requests: {
    GetBillet: [{ id: 'b/1' }, 'GET boleto/get-billet/b%2F1', undefined, 'none'],
    GetBillets: [
      PERIOD,
      'GET boleto/get-billets?startDate=2024-05-01&endDate=2024-05-31',
      undefined,
      'session untyped',
    ],
    GetBilletsCreditedDate: [
      PERIOD,
      'GET boleto/get-billets-credited-date?startDate=2024-05-01&endDate=2024-05-31',
      undefined,
      'session untyped',
    ],
    CreateBillet: [DEPOSIT, 'POST boleto/create', { ...DEPOSIT, message: '-' }],
    CreateBilletInsurance: [
      { ...DEPOSIT, message: 'Pagamento de seguro', skipPdf: false, investmentId: '1' },
      'POST boleto/insurance-create',
      { ...DEPOSIT, message: 'Pagamento de seguro', skipPdf: false, investmentId: '1' },
    ],
  },
});

describe('issuing a boleto', () => {
  it.each([
    [
      'boleto:CreateBillet',
      412,
      'Contact address is null',
      'precondition_failed',
      'Para emissão de boletos bancários de cobrança o endereço do contato é obrigatório.',
    ],
    [
      'boleto:CreateBilletInsurance',
      412,
      'Contact document is null',
      'precondition_failed',
      'Para emissão de boletos de cobrança o CPF ou CNPJ do contato é obrigatório.',
    ],
    [
      'boleto:CreateBillet',
      422,
      'Contact has not enough data.',
      'not_enough_data',
      'Para emissão de boletos bancários de cobrança o CPF do contato é obrigatório.',
    ],
    ['boleto:CreateBillet', 412, 'other', 'not_enough_funds', 'Você não possui saldo suficiente.'],
  ] as const)('%s explains status %i "%s"', async (key, status, message, errorType, errorMessage) => {
    const { apiCtrl } = recorder(refusal(status, message));
    const result = await apiCtrl.c(key, { ...DEPOSIT, skipPdf: false, investmentId: '1' });
    expect(result).toMatchObject({ status: 'error', errorMessage, errorType: { errorType, errorMessage } });
  });

  it('returns the whole refusal, with the details of the limit', async () => {
    const data = { limit: 1000 };
    const { apiCtrl, toasts } = recorder(
      refusal(412, 'The transaction value is above the transactions daily limit.', data),
    );
    expect(await apiCtrl.c('boleto:CreateBillet', DEPOSIT)).toMatchObject({
      status: 'error',
      errorType: {
        errorType: 'precondition_failed',
        errorMessage:
          'O valor inserido é acima de seu limite diário. Por favor, altere a quantia ou entre em contato com nosso atendimento.',
        errorData: data,
      },
    });
    expect(toasts).toHaveLength(1);
  });

  it('reports an unknown outcome after a timeout', async () => {
    const { apiCtrl } = recorder(new Error('timeout'));
    expect(await apiCtrl.c('boleto:CreateBillet', DEPOSIT)).toMatchObject({ status: 'error', uncertain: true });
  });

  it('sends nothing without a session', async () => {
    const { apiCtrl, storage, sent } = recorder();
    await storage.remove('general:data:session_token');
    expect(await apiCtrl.c('boleto:CreateBillet', DEPOSIT)).toMatchObject({ errorType: 'server_error' });
    expect(sent).toEqual([]);
  });
});
