import { keepOn } from '../game/activities';
import { activity as lanterns, recall } from '../game/festivals/lantern/activity';
import { activity as newYear } from '../game/festivals/newYear/activity';
import type { Store } from '../game/Store';
import { signIns } from '../game/festivals/newYear/trade';

/** Has the lantern festival go on, of whose lanterns he has seen four. */
export function celebrateLanterns(store: Store): void {
  keepOn(store, lanterns);
  recall(store, 4, 12);
}

/** Has New Year go on, of which he has seen two days. */
export function celebrateNewYear(store: Store): void {
  keepOn(store, newYear);
  signIns.recall(store, 3, [1]);
}
