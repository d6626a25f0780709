import type { On } from '../operation.ts';

const STORE_CATEGORIES = ['Alimentação', 'Beleza', 'Educação', 'Lazer', 'Saúde', 'Viagens'];

/** Services of partners beside the account. */
export function customs(on: On) {
  on('GET customs/lecupom/get-categories', {}, () =>
    STORE_CATEGORIES.map((marketplaceType, index) => ({ id: index + 1, marketplaceType })),
  );
}
