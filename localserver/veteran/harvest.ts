/*
 * Offers two separate steps for Halloween and Thanksgiving. One keeps both festivals on and
 * recalls what was done in them, the other just hands out goods. Equipping the veteran runs only
 * the second, so whoever needs the festivals to go on has to call the first.
 */
import { keepOn } from '../game/activities';
import { activity as halloween } from '../game/festivals/halloween/activity';
import { activity as thanksgiving } from '../game/festivals/thanksgiving/activity';
import { grant } from '../game/goods';
import { recallLanterns } from '../game/festivals/halloween/lanterns';
import { signIns as halloweenDays } from '../game/festivals/halloween/trade';
import { recallFeast } from '../game/festivals/thanksgiving/feast';
import { signIns as thanksgivingDays } from '../game/festivals/thanksgiving/trade';
import type { Store } from '../game/Store';
import type { Equip } from '../veteran';
import { CORN, SHOVEL, TURKEY_TICKET } from '../game/festivals/thanksgiving/goods';
import { LANTERN, PIE, SWEET } from '../game/festivals/halloween/goods';

/** Has the festivals of autumn go on, of which he has seen two days. */
export function celebrateAutumn(store: Store): void {
  keepOn(store, halloween);
  keepOn(store, thanksgiving);
  // Both get the same arguments, so that the two festivals stand at the same point.
  halloweenDays.recall(store, 3, [1]);
  thanksgivingDays.recall(store, 3, [1]);
  recallLanterns(store, 90, [1]);
  recallFeast(store, 160, [1]);
}

/** What is left of them. */
export const equip: Equip = ({ store }) => {
  const amounts = [
    [PIE, 30],
    [LANTERN, 7],
    [SWEET, 24],
    [TURKEY_TICKET, 7],
    [SHOVEL, 20],
    [CORN, 33],
  ] as const;
  // Turns the pairs into the records that grant takes, all in a single call.
  grant(
    store,
    amounts.map(([refId, number]) => ({ refId, number })),
  );
};
