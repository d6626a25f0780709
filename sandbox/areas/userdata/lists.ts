import { isHoliday } from '../../business-days.ts';
import { day } from '../../fields.ts';
import type { On } from '../../operation.ts';
import type { Customer } from '../../state.ts';

/** An institution that customers can donate to. */
export interface Institution {
  id: string;
  description: string;
  foundation: string;
  website: string;
  customer: Customer;
}

const BANKS = [
  { code: '001', name: 'Banco do Brasil S.A.' },
  { code: '033', name: 'Banco Santander (Brasil) S.A.' },
  { code: '041', name: 'Banco do Estado do Rio Grande do Sul S.A.' },
  { code: '070', name: 'BRB - Banco de Brasília S.A.' },
  { code: '077', name: 'Banco Inter S.A.' },
  { code: '104', name: 'Caixa Econômica Federal' },
  { code: '212', name: 'Banco Original S.A.' },
  { code: '237', name: 'Banco Bradesco S.A.' },
  { code: '260', name: 'Nu Pagamentos S.A.' },
  { code: '341', name: 'Itaú Unibanco S.A.' },
  { code: '422', name: 'Banco Safra S.A.' },
  { code: '637', name: 'Banco Sofisa S.A.' },
  { code: '756', name: 'Banco Cooperativo Sicoob S.A.' },
];

/** Banks, bank holidays, the partner's account for deposits, and the institutions that accept donations. */
export function lists(on: On) {
  on('GET userdata/v2/bank-info', {}, () => BANKS);
  on('GET userdata/holiday', { query: { date: day } }, ({ state, query }) => isHoliday(state, query.date));
  on('GET userdata/get-partners-accounts', {}, ({ partner }) => partner.account);

  on('GET userdata/customer/institution-data', {}, ({ state }) =>
    state.institutions.map(({ customer: { id, socialname, fullname, cnpj, cpf }, ...institution }) => ({
      ...institution,
      __customer__: { id, socialname, fullname, cnpj, cpf },
    })),
  );
}
