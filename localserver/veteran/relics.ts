import { findBuilding, kinds } from '../game/city/buildings';
import { noteRelic, relics } from '../game/player/relics';
import { now } from '../protocol';
import type { Equip } from '../veteran';

const WEEK = 7 * 86_400;

/** He has found those that stand open in his city, one after another. */
export const equip: Equip = ({ store }) => {
  const found = relics.filter(({ id }) => findBuilding(store, kinds.get(id)!.key));
  for (const [i, { id }] of found.entries()) noteRelic(store, id, now() - (found.length - i) * WEEK);
};
