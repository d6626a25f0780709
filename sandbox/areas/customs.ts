import type { On } from '../operation.ts';

const STORE_CATEGORIES = ['Alimentação', 'Beleza', 'Educação', 'Lazer', 'Saúde', 'Viagens'];
const OCCUPATIONS = ['Administrador', 'Advogado', 'Cozinheiro', 'Enfermeiro', 'Engenheiro', 'Motorista', 'Professor'];
const OCCUPATION_CATEGORIES = ['Aposentado', 'Assalariado', 'Autônomo', 'Empresário', 'Servidor público'];

/** Services of partners beside the account. */
export function customs(on: On) {
  on('GET customs/lecupom/get-categories', {}, () =>
    STORE_CATEGORIES.map((marketplaceType, index) => ({ id: index + 1, marketplaceType })),
  );
  on('GET customs/mag/occupation', {}, () => ({
    occupations: OCCUPATIONS.map((description, index) => ({ id: 2 * index + 2, description })),
  }));
  on('GET customs/mag/occupation-category', {}, () => ({
    occupationCategories: OCCUPATION_CATEGORIES.map((name, index) => ({ id: index + 1, name })),
  }));
}
