import { randomUUID } from 'node:crypto';
import { newCustomer } from '../../accounts.ts';
import type { Purse } from '../../ledger.ts';
import { who, type Customer, type State } from '../../state.ts';
import { cashbackOf, type CashbackRule } from './offers.ts';
import { approveSale, buy, feeOfSale, refuseSale, totalOf, type Sale } from './sales.ts';
import type { Marketplace } from './shops.ts';

const HOUR = 60 * 60_000;

const CASHBACK_RULES: CashbackRule[] = [
  { id: 'rule-10', display: '10% em compras a partir de R$ 50,00', percent: 10, minimum: 50_00, isActive: true },
  { id: 'rule-5', display: '5% em qualquer compra', percent: 5, minimum: 0, isActive: true },
  { id: 'rule-old', display: '15% em qualquer compra', percent: 15, minimum: 0, isActive: false },
];

/** By the first names of their merchants. */
const SHOPS: Record<string, Partial<Marketplace> & { name: string; cashbackRuleId: string | null }> = {
  Wagner: {
    name: 'Cantina do Wagner',
    description: 'Massas frescas e pizza no forno a lenha.',
    site: 'https://cantina.example',
    cashbackRuleId: 'rule-10',
  },
  Yasmin: {
    name: 'Café Araucária',
    description: 'Cafés especiais, bolos e pão de queijo.',
    addressNumber: '1720',
    cashbackRuleId: 'rule-old',
  },
  Quésia: {
    name: 'Empório da Quésia',
    description: 'Queijos, doces e vinhos de pequenos produtores.',
    site: 'https://emporio.example',
    cashbackRuleId: 'rule-10',
  },
  Ulisses: { name: 'Oficina Boreal', description: 'Revisão de carros e vans.', cashbackRuleId: null },
};

/** Shops whose merchants cannot sign in. */
const OTHER_SHOPS: (Partial<Marketplace> & { cnpj: string; name: string })[] = [
  {
    cnpj: '99999970000100',
    name: 'Bistrô Maré Alta',
    description: 'Peixes do dia e cozinha caiçara.',
    site: 'https://marealta.example',
    cashbackRuleId: 'rule-5',
  },
  {
    cnpj: '99999971000154',
    name: 'Churrascaria e Restaurante Estrela do Sul dos Irmãos Albuquerque',
    description:
      'Rodízio completo no almoço e no jantar, com buffet de saladas, mesa de frios, sobremesas da casa e espaço para crianças nos fins de semana.',
    site: 'https://www.churrascariaestreladosuldosirmaosalbuquerque.example/cardapio',
    cashbackRuleId: 'rule-10',
  },
  { cnpj: '99999972000107', name: 'Pastel da Feira', description: 'Pastéis e caldo de cana.', phone: '', address: '' },
  {
    cnpj: '99999973000143',
    categoryId: 'category-2',
    name: 'Mercadinho Ipê',
    description: 'Hortifruti e mercearia do bairro.',
    cashbackRuleId: 'rule-5',
  },
  {
    cnpj: '99999974000198',
    categoryId: 'category-2',
    name: 'Armazém São Brás',
    description: 'Grãos, farinhas e temperos a granel.',
    site: 'http://saobras.example',
  },
];

/** Each buyer's merchant, by first names. */
const BUYERS = { Vera: 'Wagner', Xavier: 'Quésia' };

/** What each buyer has bought, in cents. It covers all three ways to pay and every status of a sale. */
const PAST: {
  hoursAgo: number;
  account?: number;
  cashbackUsed?: number;
  otherwise?: number;
  status: Sale['status'];
}[] = [
  { hoursAgo: 210, account: 62_00, otherwise: 120_00, status: 'approved' },
  { hoursAgo: 150, cashbackUsed: 18_50, otherwise: 40_00, status: 'approved' },
  { hoursAgo: 100, account: 32_90, status: 'paid-by-account' },
  { hoursAgo: 52, account: 100_00, otherwise: 145_00, status: 'refused' },
  { hoursAgo: 27, otherwise: 89_90, status: 'approved' },
  { hoursAgo: 0.6, account: 40_00, otherwise: 80_00, status: 'waiting-approve' },
  { hoursAgo: 0.2, otherwise: 64_90, status: 'waiting-approve' },
];

/** The net effect of these sales on a customer's purse, in cents. */
export function netOfSales(firstName: string, purse: Purse = 'account'): number {
  const isBuyer = firstName in BUYERS;
  if (!isBuyer && !Object.values(BUYERS).includes(firstName)) return 0;
  return PAST.reduce((sum, { account = 0, cashbackUsed = 0, otherwise = 0, status }) => {
    const total = totalOf({ account, cashbackUsed, otherwise });
    const isSettled = ['approved', 'paid-by-account'].includes(status);
    const cashback = isSettled ? cashbackOf(CASHBACK_RULES[0], total) : 0;
    if (!isBuyer) {
      return purse === 'cashback' || !isSettled ? sum : sum + account + cashbackUsed - cashback - feeOfSale(total);
    }
    if (purse === 'cashback') return sum + cashback - cashbackUsed;
    return status === 'refused' ? sum : sum - account;
  }, 0);
}

/** Opens the shops, and adds their sales of the last days. */
export function seedShops(state: State) {
  state.cashbackRules = CASHBACK_RULES.map((rule) => ({ ...rule }));
  for (const [name, shop] of Object.entries(SHOPS)) openShop(who(state, name).customer, shop);
  seedDirectory(state);

  for (const [buyerName, merchantName] of Object.entries(BUYERS)) {
    const { customer: buyer } = who(state, buyerName);
    const merchant = who(state, merchantName);
    for (const { hoursAgo, account = 0, cashbackUsed = 0, otherwise = 0, status } of PAST) {
      const at = state.now() - hoursAgo * HOUR;
      const then = { ...state, log: () => undefined, outbox: [], now: () => at };
      const wish = { buyer, merchant: merchant.customer, account, cashbackUsed, otherwise };
      const sale = buy(then, { ...wish, ...(status === 'paid-by-account' && { status }) });
      if (status === 'approved') approveSale(then, merchant, sale.id);
      if (status === 'refused') refuseSale(then, merchant, sale.id);
    }
  }
}

/** Gives every partner more shops than those whose merchants can sign in. */
function seedDirectory(state: State) {
  for (const partner of state.partners) {
    for (const { cnpj, ...shop } of OTHER_SHOPS) {
      const merchant = newCustomer(partner, '11111104174', 'Lojista Parceiro', { cnpj, name: shop.name });
      Object.assign(merchant, { status: 'active', openStages: [] });
      openShop(merchant, shop);
      state.customers.push(merchant);
    }
  }
}

function openShop(merchant: Customer, shop: Partial<Marketplace> & { name: string }) {
  merchant.marketplace = {
    id: randomUUID(),
    categoryId: 'category-1',
    cashbackRuleId: null,
    description: '',
    site: '',
    phone: '1133330000',
    zipcode: '01310100',
    address: 'Avenida Paulista',
    addressNumber: '1500',
    complement: 'Loja 3',
    neighborhood: 'Bela Vista',
    city: 'São Paulo',
    state: 'SP',
    ...shop,
  };
}
