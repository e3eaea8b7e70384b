import type { CmdPlayer } from '../../../src/netProto/messages';
import type { GoodsList } from '../../../src/script/ref/rows/goods';
import type { Role } from '../../accounts';
import { daily } from '../daily';
import { GOLD, pay } from '../goods';
import type { Store } from '../Store';
import { FOOD, levelFor, OIL, preyOf } from './strength';
import { CITY } from './things';
import type { Thing } from './things';
import type { World } from './World';

/** What one kind of enemies can take from a player: so much of his stores at once, and so often a day. */
interface Greed {
  readonly share: number;
  readonly times: number;
}
const PLAYERS: Greed = { share: 0.05, times: 3 };
/** Those whom nobody plays come far more often. */
const STRANGERS: Greed = { share: 0.005, times: 3 };

const STORES = new Map<number, keyof CmdPlayer>([
  [GOLD, 'gold'],
  [FOOD, 'supplies'],
  [OIL, 'oil'],
]);

const raidsToday = daily(() => new Map<Greed, number>());

/** Never more than a city whose owner nobody plays would hold. */
function lootOf({ store }: Role, city: Thing, greed = PLAYERS): GoodsList {
  const player = store.get('CmdPlayer')!;
  if ((raidsToday(store).get(greed) ?? 0) >= greed.times) return [];
  return preyOf(CITY, levelFor(store, city)).flatMap(({ number, refId }) => {
    const key = STORES.get(refId);
    const loot = key ? Math.min(number, Math.floor(Number(player[key]) * greed.share)) : 0;
    return loot > 0 ? [{ refId, number: loot }] : [];
  });
}

/** What a player would take home from a place, as things are now. */
export function preyAt(world: World, attacker: Store, place: Thing): GoodsList {
  const owner = place.worldType === CITY ? world.roleOf(place.id) : undefined;
  return owner ? lootOf(owner, place) : preyOf(place.worldType, levelFor(attacker, place));
}

/** Takes it from a player. Answers the part of each of those who have won there together; without any, strangers have. */
export function plunder(world: World, owner: Role, city: Thing, winners: number): { lost: GoodsList; part: GoodsList } {
  const greed = winners ? PLAYERS : STRANGERS;
  const parts = Math.max(1, winners);
  const part = lootOf(owner, city, greed)
    .map(({ number, refId }) => ({ refId, number: Math.floor(number / parts) }))
    .filter(({ number }) => number);
  const lost = part.map(({ number, refId }) => ({ refId, number: number * parts }));
  if (!lost.length) return { lost, part };
  const raids = raidsToday(owner.store);
  raids.set(greed, (raids.get(greed) ?? 0) + 1);
  world.game.change(owner, () => pay(owner.store, lost));
  return { lost, part };
}
