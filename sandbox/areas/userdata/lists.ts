import * as z from 'zod';
import type { On } from '../../operation.ts';
import { Refusal } from '../../refusal.ts';

const BANKS = {
  '001': 'Banco do Brasil S.A.',
  '033': 'Banco Santander (Brasil) S.A.',
  '041': 'Banco do Estado do Rio Grande do Sul S.A.',
  '070': 'BRB - Banco de Brasília S.A.',
  '077': 'Banco Inter S.A.',
  '104': 'Caixa Econômica Federal',
  '212': 'Banco Original S.A.',
  '237': 'Banco Bradesco S.A.',
  '260': 'Nu Pagamentos S.A.',
  '341': 'Itaú Unibanco S.A.',
  '422': 'Banco Safra S.A.',
  '637': 'Banco Sofisa S.A.',
  '756': 'Banco Cooperativo Sicoob S.A.',
};

/** Phone brands with their models, by the insurer's codes. */
const PHONES = [
  { description: 'Aurora', ebaoCode: '101', models: ['Aurora 5', 'Aurora 5 Pro', 'Aurora Mini'] },
  { description: 'Kumo', ebaoCode: '102', models: ['Kumo One', 'Kumo Fold'] },
  { description: 'Tucano', ebaoCode: '103', models: ['Tucano X', 'Tucano X Plus', 'Tucano Lite'] },
];

/** Lists to choose from. */
export function lists(on: On) {
  on('GET userdata/contact', {}, ({ customer }) => customer.contacts);

  on('GET userdata/v2/bank-info', {}, () => Object.entries(BANKS).map(([code, name]) => ({ code, name })));

  on('GET userdata/customer/institution-data', {}, ({ state }) =>
    state.institutions.map(({ customer: { id, socialname, fullname, cnpj, cpf }, ...institution }) => ({
      ...institution,
      __customer__: { id, socialname, fullname, cnpj, cpf },
    })),
  );

  on('GET userdata/insurance/get-brands', {}, () =>
    PHONES.map(({ description, ebaoCode }) => ({ description, ebaoCode })),
  );
  on('POST userdata/insurance/get-models', { body: { brandId: z.string() } }, ({ body }) => {
    const brand = PHONES.find(({ ebaoCode }) => ebaoCode === body.brandId);
    if (!brand) throw new Refusal(404, 'Brand not found');
    return brand.models.map((description, index) => ({ description, ebaoCode: `${brand.ebaoCode}${index + 1}` }));
  });

  on('GET userdata/marketplace', {}, ({ customer }) => customer.marketplace ?? {});
  on('GET userdata/marketplace/category-by-feature/:key', {}, ({ state, partner, params }) => {
    const category = partner.categories.find(({ key }) => key === params.key);
    if (!category) throw new Refusal(404, 'Category not found');
    return {
      category: { id: category.id, name: category.name },
      marketplaces: state.customers
        .filter(({ partnerId, marketplace }) => partnerId === partner.id && marketplace?.categoryId === category.id)
        .map(({ marketplace }) => marketplace),
    };
  });
}
