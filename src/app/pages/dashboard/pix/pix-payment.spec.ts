import type { InputSignal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ApiCtrl } from '@core/api-ctrl';
import type { PixKeyInfo } from '@core/endpoints/pix';
import { recorder } from '@core/testing/recorder';
import { UtilAlerts } from '@core/util-alerts';
import { UtilToasts } from '@core/util-toasts';
import { NavCtrl, type PageRef } from '@kit/nav-ctrl';
import { Storage } from '@native/storage';
import { type PixOrder, PixPayment, type SentPix } from './pix-payment';

const receiver = {
  key: 'ana@example.com',
  pspIdentification: '99999901',
  endToEndId: 'E1',
  accountHolder: { name: 'Ana', taxId: '52998224725', taxIdMask: '***.982.247-**' },
  accountAdditionalInformation: { branch: '1', accountNumber: '2', accountType: 'CACC' },
} as PixKeyInfo;

class ReceiptStub {
  declare navParams: InputSignal<SentPix>;
}
const ReceiptPage: PageRef<ReceiptStub> = () => Promise.resolve(ReceiptStub);

function setup(answer: unknown) {
  const client = recorder({ status: 200, data: JSON.stringify(answer) });
  client.apiCtrl.partnerTaxes = { 'pix-transfer-min': '1', 'pix-transfer-max': 100 };
  let shown: SentPix | undefined;
  const alerts = { create: (options: { message: string }) => client.alerts.push(options as never) };
  const toasts = {
    create: async (type: never) => client.toasts.push({ type }),
    say: async (type: never, message: string) => client.toasts.push({ type, message }),
    clear: () => undefined,
  };
  TestBed.configureTestingModule({
    providers: [
      { provide: ApiCtrl, useValue: client.apiCtrl },
      { provide: Storage, useValue: client.storage },
      { provide: UtilAlerts, useValue: alerts },
      { provide: UtilToasts, useValue: toasts },
      {
        provide: NavCtrl,
        useValue: { settled: async () => undefined, pushAndDrop: (_: PageRef, sent: SentPix) => void (shown = sent) },
      },
    ],
  });
  /** Sends a Pix and returns what the receipt was opened with. */
  const pay = async (order: Partial<PixOrder> = {}) => {
    const payment = { receiver, amount: 10, initiation: 'DICT', password: '135790', ...order } as const;
    await TestBed.inject(PixPayment).send({}, payment, ReceiptPage, (sent) => sent);
    return shown;
  };
  return { ...client, pay };
}

describe('PixPayment', () => {
  it.each([
    ['at the top', { id: 'T1', endToEndId: 'E2', originalSystemTransactionIdentifier: 'Orvane' }],
    ['one level deeper', { data: { id: 'T1', endToEndId: 'E2', originalSystemTransactionIdentifier: 'Orvane' } }],
  ])('fills the receipt from a response with its values %s', async (_, answer) => {
    const { pay, sent } = setup(answer);
    expect(await pay()).toMatchObject({ id: 'T1', endToEndId: 'E2', institution: 'Orvane' });
    expect(sent[0].body).toMatchObject({ transfer: { amount: 10, description: '-', initiationForm: 'DICT' } });
  });

  it.each([
    ['is a notice', { message: 'Em <b>análise</b>' }, 'Em &lt;b&gt;análise&lt;/b&gt;'],
    [
      'says that the Pix awaits approval',
      {
        message:
          'You dont have permission to complete the pix transaction, so the solicitation was saved successfully.',
      },
      'Sua solicitação de transferência PIX foi armazenada com sucesso!',
    ],
    ['says nothing of a transfer', {}, 'Ainda não recebemos a confirmação'],
  ])('shows a message instead of a receipt when the response %s', async (_, answer, text) => {
    const { pay, alerts } = setup(answer);
    expect(await pay()).toBeUndefined();
    expect(alerts[0].message).toContain(text);
  });

  it("reports an invited user's request as stored, even if the response looks like a payment", async () => {
    const { pay, alerts } = setup({ id: 'R1' });
    expect(await pay({ asRequest: true })).toBeUndefined();
    expect(alerts[0].message).toContain('Sua solicitação de transferência PIX foi armazenada com sucesso!');
  });

  it('refers an invited user to the administration when the outcome of a request is unknown', async () => {
    const { pay, alerts } = setup({});
    expect(await pay({ asRequest: true })).toBeUndefined();
    expect(alerts[0].message).toContain('confira com a administração de sua conta');
  });

  it('sends a Pix if the partner sets no limits for its amount', async () => {
    const { apiCtrl, pay } = setup({ id: 'T1' });
    apiCtrl.partnerTaxes = {};
    expect(await pay()).toMatchObject({ id: 'T1' });
  });

  it.each([0.99, 100.01, NaN])('refuses an amount of %d as out of bounds, and sends nothing', async (amount) => {
    const { pay, sent, toasts } = setup({});
    expect(await pay({ amount })).toBeUndefined();
    expect(sent).toEqual([]);
    expect(toasts[0].message).toBe('O valor do pix deve ser entre R$\u00a01,00 e R$\u00a0100,00');
  });
});
