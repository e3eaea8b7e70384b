import { keepOn } from '../game/activities';
import { activity } from '../game/festivals/springFestival/activity';
import { goods, grant } from '../game/goods';
import { counter, gifts } from '../game/festivals/springFestival/gifts';
import { BRUSH, CRACKERS, INK, PAPER, TOKEN } from '../game/festivals/springFestival/goods';
import { recallPoints } from '../game/festivals/springFestival/points';
import type { Store } from '../game/Store';
import type { Equip } from '../veteran';

/** Has it go on, of which he has seen two days. */
export function celebrateSpring(store: Store): void {
  keepOn(store, activity);
  gifts.recall(store, 3, [1]);
  recallPoints(store, 80, [1]);
  counter.exchange(store, 6, 1);
}

/** What is left of it. */
export const equip: Equip = ({ store }) => {
  grant(store, goods([CRACKERS, 24], [TOKEN, 33], [PAPER, 5], [INK, 9], [BRUSH, 3]));
};
