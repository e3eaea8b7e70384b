import { nextTier, pass } from '../game/contests/trials';
import type { Equip } from '../veteran';

/** Steps that he has won in each trial. */
const WON = new Map([
  [1, 13],
  [2, 9],
  [3, 4],
]);

export const equip: Equip = (role, game) => {
  for (const [type, steps] of WON) for (let i = 0; i < steps; i++) pass(game, role, nextTier(role.store, type));
};
