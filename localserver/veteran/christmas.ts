/*
 * Puts the veteran in the midst of two Christmas festivals. Both are kept on for him, then he gets
 * goods to spend and some progress with gifts, tree, wishes and trade.
 */
import { keepOn } from '../game/activities';
import { activity as christmas } from '../game/festivals/christmas/activity';
import { activity as winterGuest } from '../game/festivals/christmas2020/activity';
import { taken, visits } from '../game/festivals/christmas/trade';
import { counter } from '../game/festivals/christmas2020/exchange';
import { gifts } from '../game/festivals/christmas2020/gifts';
import { treeOf } from '../game/festivals/christmas2020/tree';
import { wishes } from '../game/festivals/christmas2020/wishes';
import type { Equip } from '../veteran';
import { CANDLE, COOKIE, GLASS_BALL, SNOW_STAR, WISH_STONE } from '../game/festivals/christmas2020/goods';
import { CANDY_CANE } from '../game/festivals/christmas/goods';

const OWNED = [
  [GLASS_BALL, 6],
  [CANDLE, 4],
  [COOKIE, 3],
  [WISH_STONE, 120],
  [SNOW_STAR, 31],
  [CANDY_CANE, 18],
] as const;

export const equip: Equip = ({ store }) => {
  keepOn(store, christmas);
  keepOn(store, winterGuest);
  gifts.recall(store, 3, [1]);
  for (const [refId, number] of OWNED) store.put('CmdItem', { refId, number }, refId);
  // Nothing is put back into the store after this, so the values last only if treeOf hands out the
  // very record that it keeps. The same goes for wishes below.
  Object.assign(treeOf(store), { progress: 22, tlOpenBoxId: [1] });
  Object.assign(wishes(store), { prayItem: 520_143, luckyValue: 64 });
  counter.exchange(store, 6, 1);

  visits.recall(store, 3, []);
  // Adds to the list and leaves the entries that are already there.
  taken(store).tlRewardDailyId.push(1);
};
