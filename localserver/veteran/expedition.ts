import { HOUR } from '../game/calendar';
import { expeditionOf, HONOUR, passCheckpoint, restart } from '../game/contests/expedition';
import { grant } from '../game/goods';
import { now } from '../protocol';
import type { Equip } from '../veteran';

/** Checkpoints that he has passed: he stands in the middle of the second map. */
const PASSED = 7;

/** Who goes for him. The third place is free. */
const HEROES = [1_200_002, 1_200_013];

export const equip: Equip = ({ store }) => {
  for (let i = 0; i < PASSED; i++) passCheckpoint(store);
  expeditionOf(store).heroes = HEROES.map((heroRefId, i) => ({ heroRefId, index: i + 1 }));
  grant(store, [{ refId: HONOUR, number: 12_600 }]);
  restart(store, now() - 3 * HOUR);
};
