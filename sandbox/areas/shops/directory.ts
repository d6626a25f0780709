import { newCustomer } from '../../accounts.ts';
import type { State } from '../../state.ts';
import { openShop } from './seeding.ts';
import type { Marketplace } from './shops.ts';

/** Shops whose merchants nobody signs in as. */
const SHOPS: (Partial<Marketplace> & { cnpj: string; name: string })[] = [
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

/** Gives every partner a directory with more than the shops that one can sign in to. */
export function seedDirectory(state: State) {
  for (const partner of state.partners) {
    for (const { cnpj, ...shop } of SHOPS) {
      const merchant = newCustomer(partner, '11111104174', 'Lojista Parceiro', { cnpj, name: shop.name });
      Object.assign(merchant, { status: 'active', openStages: [] });
      openShop(merchant, shop);
      state.customers.push(merchant);
    }
  }
}
