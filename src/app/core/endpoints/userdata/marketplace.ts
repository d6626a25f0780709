import { type Example, matchesExample } from '../../answer';
import type { ErrorList } from '../../api-types';
import { Endpoint } from '../../endpoint';
import { byMessage } from '../../error-mapping';
import { path } from '../../path';

interface MarketplaceData {
  name: string;
  description: string;
  /** Empty, or an address with "http://" or "https://". */
  site: string;
  /** Digits, like `zipcode`. */
  phone: string;
  zipcode: string;
  address: string;
  addressNumber: string;
  complement?: string;
  neighborhood: string;
  city: string;
  state: string;
}
/** A merchant's shop. */
export interface Marketplace extends MarketplaceData {
  id: string;
}
export interface MarketplaceCategory {
  id: string;
  name: string;
}
export interface CashbackRule {
  id: string;
  /** The rule in words. */
  display: string;
}
/** The response when there is no record. */
interface NoRecord {
  id?: undefined;
}
/** A shop and the cashback that it offers to buyers. */
export interface MarketplaceOffer {
  /** Missing when no shop matches. */
  marketplace?: { id: string; name: string } | null;
  cashbackRuleId?: string | null;
  /** 5 means 5%. */
  percentCashback?: number | null;
  /** The smallest total that earns cashback. */
  minimumAmount?: number | null;
  /** The amount, if the merchant's code fixes it. */
  amountQrCode?: number | null;
  /** The merchant's customer record. Missing when no shop matches. */
  customerReceiver?: { id: string; cpf?: string | null; cnpj?: string | null; name: string } | null;
}
export interface QrCodePayment {
  /** Who is paid: a customer's id, or a company's code of 41 characters that holds the CNPJ. */
  customerId: string;
  /** Missing or 0 when the payer chooses the amount. */
  amount?: number | null;
  /** "paid" once paid. */
  status: string;
  customerDocument?: string | null;
  salesSecurity?: string | null;
  externalId?: string | null;
}
/** The customer's own payment code. */
export interface CommonQrCode {
  hash: string;
  /** Missing or 0 when the payer chooses the amount. */
  amount?: number | null;
}

const ALREADY_EXISTS = { errorType: 'marketplace_already_exists.', errorMessage: 'Já foi criado um marketplace' };
const NO_CATEGORY: ErrorList = {
  404: { errorType: 'marketplace_category_not_found', errorMessage: 'Categoria não encontrada.' },
};

const OFFER = {
  'marketplace?': { id: '' },
  'percentCashback?': 0,
  'minimumAmount?': 0,
  'amountQrCode?': 0,
  'customerReceiver?': { id: '' },
} satisfies Example<MarketplaceOffer>;

const RULE = { id: '', display: '' } satisfies Example<CashbackRule>;

/** Shops, their cashback and their payment codes. */
export class MarketplaceActions extends Endpoint {
  /** The customer's own shop. */
  action__GetMarketplace() {
    return this.send<Marketplace | NoRecord>({ path: 'userdata/marketplace', answer: {}, untyped: true });
  }

  /** The cashback rules that a shop can choose from. */
  action__GetActivesCashbackRules() {
    return this.send<CashbackRule[]>({ path: 'userdata/cashback-rules/actives', answer: [RULE], untyped: true });
  }

  /** A shop's cashback rule. */
  action__GetCashbackRuleOfMarketplace(marketplaceId: string) {
    return this.send<CashbackRule | NoRecord>({
      path: path`userdata/cashback-rules/marketplace/${marketplaceId}`,
      answer: (rule: unknown) =>
        matchesExample(rule, RULE) || (matchesExample(rule, {}) && !matchesExample(rule, { id: '' })),
      untyped: true,
    });
  }

  /** The shop behind a scanned or pasted code. */
  action__GetMarketplaceByQRCode(hash: string) {
    return this.send<MarketplaceOffer>({
      path: path`userdata/marketplace/hash-qr-code/${hash}`,
      answer: OFFER,
      untyped: true,
    });
  }

  /** The shop of the merchant with this CPF or CNPJ. */
  action__GetMarketplaceByCustomerDocument(document: string) {
    return this.send<MarketplaceOffer>({
      path: path`userdata/marketplace/customer-document/${document}`,
      answer: OFFER,
      untyped: true,
    });
  }

  /** A category's shops, filtered by their name. An empty name matches all. */
  action__GetMarketplaceByCategory({ categoryId, name }: { categoryId: string; name: string }) {
    return this.send<Marketplace[]>({
      path: path`userdata/marketplace-by-category/${categoryId}`,
      answer: [{ id: '' }],
      query: { name },
      untyped: true,
      errors: NO_CATEGORY,
    });
  }

  /** The category behind a home menu item, with its shops. */
  action__GetMarketplaceCategoryByFeatureKey(featureKey: string) {
    return this.send<{ marketplaces: Marketplace[]; category?: MarketplaceCategory }>({
      path: path`userdata/marketplace/category-by-feature/${featureKey}`,
      answer: { marketplaces: [{ id: '' }], 'category?': { id: '' } },
      untyped: true,
      errors: NO_CATEGORY,
    });
  }

  /** The receiver and the amount of a scanned or pasted payment code. */
  action__GetQrCodePaymentByHash(hash: string) {
    return this.send<QrCodePayment>({
      path: path`userdata/qr-code-payment/${hash}`,
      answer: { customerId: '', 'amount?': 0 },
      untyped: true,
      errors: {
        404: { errorType: 'qr_code_not_found', errorMessage: 'QRCode não encontrado com o código informado.' },
      },
    });
  }

  /** Creates the customer's shop. */
  action__CreateMarketplace(arg: Partial<MarketplaceData>) {
    return this.send<Marketplace>({
      method: 'POST',
      path: 'userdata/marketplace',
      answer: { id: '' },
      body: arg,
      errors: { 400: ALREADY_EXISTS },
    });
  }

  /** Changes some of the shop's data. */
  action__UpdateMarketplace(arg: Partial<MarketplaceData>) {
    return this.send<Marketplace>({ method: 'PATCH', path: 'userdata/marketplace', answer: { id: '' }, body: arg });
  }

  /** Sets a shop's cashback rule. */
  action__SetCashbackRuleToMarketplace(arg: { cashbackRulesId: string; marketplaceId: string }) {
    return this.send({
      method: 'POST',
      path: 'userdata/cashback-rules/add-in-marketplace',
      body: arg,
      errors: { 401: byMessage({ 'Marketplace already exists.': ALREADY_EXISTS }) },
    });
  }

  /** Creates a code with which others can pay the customer. */
  action__GenerateCommonQrCodePayment(arg?: { amount: number }) {
    return this.send<CommonQrCode>({
      method: 'POST',
      path: 'userdata/qr-code-payment/common',
      answer: { hash: '', 'amount?': 0 },
      body: arg,
    });
  }
}
