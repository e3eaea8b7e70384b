/*
 * Gives the veteran roses and lets the register's hosts exchange gifts with him.
 */
import { BOUQUET, ROSE } from '../game/goods';
import { bring } from '../game/people/charmGifts';
import { registerOf } from '../game/people/register';
import { basePlayerOf } from '../game/people/speakers';
import type { Equip } from '../veteran';

/** He has roses left, and friends. */
export const equip: Equip = (role, game) => {
  role.store.put('CmdItem', { refId: ROSE, number: 12 }, ROSE);
  const own = basePlayerOf(role);
  for (const [i, { player }] of registerOf(game).hosts.entries()) {
    // Gifts alternate and grow: 3 roses, 5 bouquets, 7 roses. Only the first two hosts get roses
    // back.
    bring(game, { from: player, to: own, refId: i % 2 ? BOUQUET : ROSE, number: 3 + 2 * i });
    if (i < 2) bring(game, { from: own, to: player, refId: ROSE, number: 9 });
  }
};
