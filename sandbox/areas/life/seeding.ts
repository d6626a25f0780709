import { DAY } from '../../dates.ts';
import { who, type State } from '../../state.ts';
import { nextId } from './life.ts';

/** Gives Ana a life insurance proposal in every status. */
export function seedLife(state: State) {
  const { customer } = who(state, 'Ana');
  const proposals = [
    [2, 'Vida em Família', 45.9, 'Em análise'],
    [9, 'Acidentes Pessoais', 18.35, 'Em Processamento'],
    [40, 'Doenças Graves', 1_234.56, 'Recusada'],
    [75, 'Proteção Completa para Você e para Quem Depende da Sua Renda', 88, 'Suspensa'],
    [200, 'Acidentes Pessoais', 16.2, 'Implantada'],
  ] as const;
  for (const [daysAgo, productTitle, serviceValue, status] of proposals) {
    const createdAt = state.now() - daysAgo * DAY;
    state.lifeProposals.push({
      customer,
      magProposalId: nextId(state),
      productTitle,
      createdAt,
      serviceValue,
      status,
    });
  }
}
