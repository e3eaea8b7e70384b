/*
 * Keeps the league hunt, the dragon raid and the lucky beast on for the veteran. It sets no
 * progress in them.
 */
import { keepOn } from '../game/activities';
import { activity as raid } from '../game/activities/dragonRaid';
import { activity as hunt } from '../game/activities/leagueHunt';
import { activity as luckyBeast } from '../game/activities/luckyBeast';
import type { Equip } from '../veteran';

/** For him none of these ever ends. */
export const equip: Equip = ({ store }) => {
  for (const activity of [hunt, raid, luckyBeast]) keepOn(store, activity);
};
