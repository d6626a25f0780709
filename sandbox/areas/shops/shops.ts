import { randomUUID } from 'node:crypto';
import * as z from 'zod';
import type { On } from '../../operation.ts';
import type { Partner } from '../../partners.ts';
import { Refusal } from '../../refusal.ts';
import type { Customer, State } from '../../state.ts';
import { ruleOf, type CashbackRule } from './offers.ts';

export interface Marketplace {
  id: string;
  categoryId: string;
  cashbackRuleId: string | null;
  name: string;
  description: string;
  site: string;
  phone: string;
  zipcode: string;
  address: string;
  addressNumber: string;
  complement: string;
  neighborhood: string;
  city: string;
  state: string;
}

const shown = ({ id, display }: CashbackRule) => ({ id, display });

const about = {
  name: z.string().min(1).max(50),
  description: z.string().min(1),
  site: z.union([z.literal(''), z.url({ protocol: /^https?$/ })]),
  phone: z.string().regex(/^\d{11}$/),
  zipcode: z.string().regex(/^\d{8}$/),
};
/** Shops opened earlier may have a landline. */
const phone = z.string().regex(/^\d{10,11}$/);
const place = {
  address: z.string().min(1),
  addressNumber: z.string().regex(/^\d+$/),
  complement: z.string(),
  neighborhood: z.string().min(1).max(30),
  city: z.string().min(1),
  state: z.string().min(1),
};

/** Merchants' shops, their cashback rules, and the directory for buyers. */
export function shops(on: On) {
  on('GET userdata/marketplace', {}, ({ customer }) => customer.marketplace ?? {});

  on('POST userdata/marketplace', { body: about }, ({ customer, partner, body }) => {
    if (customer.marketplace) throw new Refusal(400, 'Marketplace already exists.');
    customer.marketplace = {
      id: randomUUID(),
      categoryId: partner.categories[0].id,
      cashbackRuleId: null,
      address: '',
      addressNumber: '',
      complement: '',
      neighborhood: '',
      city: '',
      state: '',
      ...body,
    };
    return customer.marketplace;
  });

  on(
    'PATCH userdata/marketplace',
    { body: z.object({ ...about, phone, ...place }).partial().shape },
    ({ customer, body }) => Object.assign(ownShop(customer), body),
  );

  on('GET userdata/cashback-rules/actives', {}, ({ state }) =>
    state.cashbackRules.filter(({ isActive }) => isActive).map(shown),
  );

  on('GET userdata/cashback-rules/marketplace/:id', {}, ({ state, params }) => {
    const merchant = state.customers.find(({ marketplace }) => marketplace?.id === params.id);
    const rule = merchant && ruleOf(state, merchant);
    return rule ? shown(rule) : {};
  });

  on(
    'POST userdata/cashback-rules/add-in-marketplace',
    { body: { cashbackRulesId: z.string(), marketplaceId: z.string() } },
    ({ state, customer, body }) => {
      const shop = ownShop(customer);
      const rule = state.cashbackRules.find(({ id }) => id === body.cashbackRulesId);
      if (shop.id !== body.marketplaceId || !(rule?.isActive || rule?.id === shop.cashbackRuleId)) {
        throw new Refusal(404, 'Cashback rule or marketplace not found');
      }
      shop.cashbackRuleId = rule.id;
    },
  );

  on('GET userdata/marketplace/category-by-feature/:key', {}, ({ state, partner, params }) => {
    const category = partner.categories.find(({ key }) => key === params.key);
    if (!category) throw new Refusal(404, 'Category not found');
    return {
      category: { id: category.id, name: category.name },
      marketplaces: shopsIn(state, partner, category.id),
    };
  });

  on(
    'GET userdata/marketplace-by-category/:id',
    { query: { name: z.string() } },
    ({ state, partner, params, query }) => {
      if (!partner.categories.some(({ id }) => id === params.id)) throw new Refusal(404, 'Category not found');
      const wanted = plain(query.name);
      return shopsIn(state, partner, params.id).filter(({ name }) => plain(name).includes(wanted));
    },
  );
}

const plain = (text: string) => text.normalize('NFD').replace(/\p{M}/gu, '').toLowerCase();

function ownShop({ marketplace }: Customer): Marketplace {
  if (!marketplace) throw new Refusal(404, 'Marketplace not found');
  return marketplace;
}

const shopsIn = ({ customers }: State, partner: Partner, categoryId: string) =>
  customers.flatMap(({ partnerId, marketplace }) =>
    partnerId === partner.id && marketplace?.categoryId === categoryId ? [marketplace] : [],
  );
