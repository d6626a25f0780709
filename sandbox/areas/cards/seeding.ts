import { who, type State } from '../../state.ts';
import { newCard, type Card } from './cards.ts';

/** The PIN of every seeded card that is activated. */
export const PIN = '2468';

const CARDS: [name: string, status: Card['status'], lastFourDigits: string][] = [
  ['Ana', 'active', '4827'],
  ['Carla', 'pending', '3150'],
  ['Davi', 'blocked', '7206'],
  ['Ulisses', 'active', '6093'],
  ['Vera', 'active', '1845'],
];

/** Gives some customers a card, so that every status occurs. `sandbox/seeds.ts` says who has which. */
export function seedCards(state: State) {
  for (const [name, status, lastFourDigits] of CARDS) {
    const pin = status === 'pending' ? '' : PIN;
    who(state, name).customer.cards = [newCard({ status, lastFourDigits, pin })];
  }
}
