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
  | 'payroll'
  | 'phone-insurance'
  | 'pix-credit'
  | 'pix-transfer'
  | 'sms-transfer'
  | 'ticket-transfer'
  | 'wallet-to-cashback';

/** The fees and limits of one kind of transaction. Amounts are in cents. */
export interface Tariff {
  kind: Kind;
  name: string;
  minimum: number;
  maximum: number;
  /** The partner's fee: cents, or a percentage of the amount. */
  fee: number | `${number}%`;
  /** `planFee` applies until the month's transactions exceed this number. */
  perMonth: number;
  planFee: number;
  dailyMaximum: number;
  /** Customers' plans show this kind as inactive. */
  isOff?: boolean;
}

interface MenuTile {
  title: string;
  key: string;
  tick?: boolean;
  externalLink?: string;
  isCategory?: boolean;
}

/** A company that offers the app under its own name. Each edition has one. */
export interface Partner {
  id: string;
  /** Its folder under editions/. */
  edition: string;
  /** Customers can transfer money directly to each other only within one arrangement. */
  arrangementId: string;
  /** Identifies the institution that keeps the accounts. */
  ispb: string;
  name: string;
  shortName: string;
  /** Sent instead of a soft-token code when an invited user asks the holder to pay. */
  subUserToken: string;
  attendanceStartTime: string;
  attendanceEndTime: string;
  features: string[];
  /** Providers whose benefits the partner's customers can use. */
  benefitProviders: string[];
  /** The partner's own home menu, row by row, if it has one. */
  menu: MenuTile[][];
  parameters: Record<string, string>;
  workingTime: Record<string, string>;
  /** Fees, in reais, that belong to no kind of transaction. */
  taxes: Record<string, number>;
  tariffs: Tariff[];
  /** Categories of shops. A home menu refers to them by `key`. */
  categories: { id: string; name: string; key: string }[];
  /** The account that receives money from other banks. */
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

/** `pixFee` is in cents. Individuals send Pix for free. */
const tariffs = (pixFee = 0): Tariff[] =>
  (
    [
      // kind, name, minimum, maximum, fee, perMonth, planFee, dailyMaximum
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
  // Open all day, so that payments can be tried at any hour of a business day.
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
    // Some servers escape the colon, or omit the leading zero.
    workingTime: {
      'payment-starting-time': '8\\:00',
      'payment-ending-time': '18\\:00',
      'external-transfer-starting-time': '08:00',
      'external-transfer-ending-time': '17:00',
    },
  },
];
