import { describeArea } from '../testing/catalogue';

const PERIOD = { startDate: '2024-05-01', endDate: '2024-05-31' };

describeArea('statement', {
  requests: {
    GetStatement: [PERIOD, 'GET statement/account?startDate=2024-05-01&endDate=2024-05-31'],
    ExportBankStatement: [PERIOD, 'GET statement/export-bank-statement?startDate=2024-05-01&endDate=2024-05-31'],
    GetCashbackTransfers: [PERIOD, 'GET statement/account/cashback?startDate=2024-05-01&endDate=2024-05-31'],
    GetPIXTransactions: [
      PERIOD,
      'GET statement/account/pix?startDate=2024-05-01&endDate=2024-05-31',
      undefined,
      'session untyped',
    ],
  },
});
