import orvanePj from '../editions/orvane-pj/edition.json' with { type: 'json' };
import orvane from '../editions/orvane/edition.json' with { type: 'json' };
import pellanor from '../editions/pellanor/edition.json' with { type: 'json' };

/** Kinds of transaction, as fees, limits and statements name them. */
export type Kind =
  | 'bank-transfer'
  | 'billet-billing'
  | 'billet-deposit'
  | 'card-cash-in'
  | 'card-request'
  | 'cashback-payment'
  | 'cashback-redemption'
  | 'cashback-to-cashback'
  | 'internal-transfer'
  | 'phone-insurance'
  | 'pix-credit'
  | 'pix-transfer'
  | 'sms-transfer'
  | 'ticket-transfer'
  | 'wallet-to-cashback';

/** What one kind of transaction costs and how much of it there may be; amounts in cents. */
export interface Tariff {
  kind: Kind;
  name: string;
  minimum: number;
  maximum: number;
  /** The partner's fee: cents, or a percentage of the amount. */
  fee: number | `${number}%`;
  /** So many a month cost only `planFee`. */
  perMonth: number;
  planFee: number;
  dailyMaximum: number;
  /** Plans come without it. */
  isOff?: boolean;
}

interface MenuTile {
  title: string;
  key: string;
  tick?: boolean;
  externalLink?: string;
  isCategory?: boolean;
}

/** Who offers the app under a name of their own; one for each edition. */
export interface Partner {
  id: string;
  /** Its folder under editions/. */
  edition: string;
  /** Money goes directly between the customers of one arrangement. */
  arrangementId: string;
  /** Names the institution that keeps the accounts. */
  ispb: string;
  name: string;
  shortName: string;
  /** Stands in for the soft-token code where an invited user asks the holder to pay. */
  subUserToken: string;
  attendanceStartTime: string;
  attendanceEndTime: string;
  features: string[];
  /** Whose benefits customers may have beside the account. */
  benefitProviders: string[];
  /** A home menu of the partner's own, row by row. */
  menu: MenuTile[][];
  parameters: Record<string, string>;
  workingTime: Record<string, string>;
  /** Fees in reais that no kind of transaction has. */
  taxes: Record<string, number>;
  tariffs: Tariff[];
  /** Shops, by the keys that a home menu may have for them. */
  categories: { id: string; name: string; key: string }[];
  /** Where money from other banks comes in. */
  account: {
    name: string;
    document: string;
    bankName: string;
    bankBranch: string;
    bankAccount: string;
    bankAccountDigit: string;
  };
  /** Absent while the partner offers no card. */
  cardProductId?: string;
}

/** `pixFee` in cents: persons send Pix for nothing. */
const tariffs = (pixFee = 0): Tariff[] =>
  (
    [
      // kind, name, minimum, maximum, fee, number a month at the plan's fee, plan's fee, daily maximum
      ['bank-transfer', 'TED', 1_00, 10_000_00, 8_90, 4, 3_50, 20_000_00],
      ['billet-billing', 'Boleto de cobrança', 5_00, 10_000_00, 2_90, 10, 1_90, 50_000_00],
      ['billet-deposit', 'Boleto de depósito', 5_00, 5_000_00, 2_50, 5, 0, 10_000_00],
      ['card-cash-in', 'Recarga por cartão', 10_00, 300_00, '3.5%', 3, 0, 900_00],
      ['cashback-payment', 'Pagamento com cashback', 1, 1_000_00, 0, 100, 0, 5_000_00],
      ['cashback-redemption', 'Resgate de cashback', 10_00, 1_000_00, '2%', 1, 0, 5_000_00],
      ['cashback-to-cashback', 'Transferência de cashback', 1, 1_000_00, 0, 100, 0, 5_000_00],
      ['internal-transfer', 'Transferência entre contas', 1, 5_000_00, 0, 100, 0, 10_000_00],
      ['pix-credit', 'Recebimento por Pix', 1, 50_000_00, 0, 1000, 0, 500_000_00],
      ['pix-transfer', 'Pix', 1, 5_000_00, pixFee, 100, pixFee, 5_000_00],
      ['sms-transfer', 'Transferência por SMS', 1, 500_00, 0, 100, 0, 1_000_00],
      ['ticket-transfer', 'Cupom de transferência', 10_00, 5_000_00, '1%', 5, 0, 10_000_00],
      ['wallet-to-cashback', 'Compra de cashback', 1_00, 1_000_00, 0, 100, 0, 5_000_00],
    ] as const
  ).map(([kind, name, minimum, maximum, fee, perMonth, planFee, dailyMaximum]) => ({
    kind,
    name,
    minimum,
    maximum,
    fee,
    perMonth,
    planFee,
    dailyMaximum,
  }));

const LOGO =
  'data:image/svg+xml,' +
  encodeURIComponent(
    '<svg xmlns="http://www.w3.org/2000/svg" width="180" height="48"><path fill="#23415f" d="M0 12h24v24H0zm36 0h144v6H36zm0 12h96v6H36z"/></svg>',
  );

const common = () => ({
  attendanceStartTime: '08:00',
  attendanceEndTime: '18:00',
  menu: [],
  benefitProviders: [],
  parameters: {
    'idle-time': '6',
    'partner-whatsapp': '5511900000000',
    'request-limit-time-sla': '5',
    'request-limit-interval': '30',
    'affiliate-url': 'https://orvane.example/baixar?codigo=',
    'partner-logo-url': LOGO,
    'learn-more-cashback': 'https://orvane.example/cashback-por-indicacao.pdf',
  },
  // Always open, so that payments can be tried at any hour.
  workingTime: {
    'payment-starting-time': '00:00',
    'payment-ending-time': '23:59',
    'external-transfer-starting-time': '00:00',
    'external-transfer-ending-time': '23:59',
  },
  taxes: {
    'tax-card-moviment': 0,
    'tax-payment': 0,
    'tax-qr-code': 0,
    'tax-card-request': 19.9,
    'tax-request-card': 5,
  },
  tariffs: tariffs(),
  categories: [
    { id: 'category-1', name: 'Restaurantes', key: 'restaurantes' },
    { id: 'category-2', name: 'Mercados', key: 'mercados' },
  ],
  account: {
    name: 'Conta de depósitos',
    document: '99999996000148',
    bankName: 'Banco Aurora S.A.',
    bankBranch: '0001',
    bankAccount: '445566',
    bankAccountDigit: '7',
  },
  cardProductId: 'card-1',
});

const FEATURES = ['pix', 'balance-cashback', 'transfer-coupon'];

export const partners = (): Partner[] => [
  {
    ...common(),
    id: orvane.partnerID,
    edition: 'orvane',
    arrangementId: 'orvane',
    subUserToken: orvane.subUserToken,
    ispb: orvane.ownInstitutionIspb,
    name: 'Orvane Pagamentos',
    shortName: 'Orvane',
    features: [...FEATURES, 'dependents', 'insurance', 'mag', 'lecupon'],
    benefitProviders: ['Odontoprev'],
  },
  {
    ...common(),
    id: orvanePj.partnerID,
    edition: 'orvane-pj',
    arrangementId: 'orvane',
    subUserToken: orvanePj.subUserToken,
    ispb: orvanePj.ownInstitutionIspb,
    name: 'Orvane Empresas',
    shortName: 'Orvane',
    tariffs: tariffs(99),
    features: FEATURES,
  },
  {
    ...common(),
    id: pellanor.partnerID,
    edition: 'pellanor',
    arrangementId: 'pellanor',
    subUserToken: pellanor.subUserToken,
    ispb: pellanor.ownInstitutionIspb,
    name: 'Pellanor Pagamentos',
    shortName: 'Pellanor',
    features: [...FEATURES, 'corvento-cashback'],
    menu: [
      [
        { title: 'Comprar', key: 'buy-transfer', tick: true },
        { title: 'Vender', key: 'sell-transfer' },
        { title: 'Restaurantes', key: 'restaurantes', isCategory: true },
        { title: 'QRCode', key: 'meu-qrcode' },
        { title: 'Cashback', key: 'cashback' },
        { title: 'Transf. do Bem', key: 'realizar-doacoes' },
      ],
      [
        { title: 'Colocar Dinheiro', key: 'colocar-dinheiro' },
        { title: 'Enviar Dinheiro', key: 'enviar-dinheiro' },
        { title: 'Pagar Contas', key: 'pagar-contas' },
        { title: 'Consultas', key: 'consultas' },
        { title: 'Cartão Virtual', key: 'cartao-virtual' },
        { title: 'Telemedicina', key: 'corvento-telemedicina', externalLink: 'https://pellanor.example/telemedicina' },
      ],
      [{ title: 'Mercados', key: 'mercados', isCategory: true }],
    ],
    // Some servers escape the colon, or leave out the first zero.
    workingTime: {
      'payment-starting-time': '8\\:00',
      'payment-ending-time': '18\\:00',
      'external-transfer-starting-time': '08:00',
      'external-transfer-ending-time': '17:00',
    },
  },
];
