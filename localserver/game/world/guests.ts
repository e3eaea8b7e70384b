import type { GoodsList } from '../../../src/script/ref/rows/goods';
import type { Role } from '../../accounts';
import { now } from '../../protocol';
import { dayOf, HOUR, midnight } from '../calendar';
import { beginRaid, RAID } from '../contests/dragonRaid';
import { daily } from '../daily';
import { hasMet, meet } from '../festivals/lantern/envoys';
import { stepOf } from './strength';
import type { Homeless, Thing } from './things';
import { ALLOWED, CARRIED, giftOf, GUESTS } from './visits';
import type { World } from './World';
import { WINTER_ACTIVITY } from '../festivals/christmas2020/goods';

export * from './visits';

/** Seconds for which they stay. */
const STAY = 6 * HOUR;
const BEAST_LEVEL = 21;

const today = daily(() => ({ gifts: 0 }));

export const giftsToday = ({ store }: Role): number => today(store).gifts;

interface Details {
  readonly level?: number;
  /** Seconds since it has come. */
  readonly age?: number;
  readonly owner?: Role;
}

/** One of them; the lair belongs to a player. */
export function newGuest(worldType: number, { age = 0, level = BEAST_LEVEL, owner }: Details = {}): Homeless {
  const refreshTime = now() + STAY;
  const guest = { worldType, level: 1, until: refreshTime };
  switch (worldType) {
    case GUESTS.winterGuest:
      return { ...guest, extension: ['CmdWorldSantaClausExtend', { refreshTime, tlPlayerId: [], activityId: WINTER_ACTIVITY }] };
    case GUESTS.lostLand:
      return { ...guest, extension: ['CmdWorldLostLandExtend', { refreshTime }] };
    case GUESTS.lair: {
      const startTime = now() - age;
      const times = { startTime, endTime: startTime + RAID };
      return {
        ...guest,
        until: times.endTime,
        extension: ['CmdWorldMagicDragonExtend', { playerId: owner?.id ?? 0n, ...times }],
      };
    }
    case GUESTS.lion:
    case GUESTS.armouredBeast:
    case GUESTS.ghost: {
      const beast = { refId: stepOf(level), refreshTime };
      const kinds = {
        1401: 'CmdWorldMythBenevolentExtend',
        1801: 'CmdWorldOlbitheriumExtend',
        2401: 'CmdWorldHalloweenGhostExtend',
      } as const;
      return { ...guest, level, extension: [kinds[worldType], beast] };
    }
    default:
      return { ...guest, until: worldType === GUESTS.treasure ? midnight(dayOf(now()) + 1) : refreshTime };
  }
}

/** Why somebody who gives has nothing for a player, as a key of texts. `coming` are gifts that the player fetches already. */
export function whyNothing(role: Role, guest: Thing, coming = 0): string | undefined {
  const { extension } = guest;
  if (extension?.[0] !== 'CmdWorldSantaClausExtend') return hasMet(role.store, guest) ? 'had_gift' : undefined;
  const claimers = extension[1].tlPlayerId ?? [];
  if (claimers.includes(role.id)) return 'had_gift';
  if (claimers.length >= CARRIED) return 'no_gifts';
  return giftsToday(role) + coming >= ALLOWED ? 'limit_today' : undefined;
}

/** What a player takes home from somebody who gives, if there is something left for him. */
export function takeGift(world: World, role: Role, thing: Thing): GoodsList {
  const gift = giftOf(thing) ?? [];
  if (thing.worldType === GUESTS.envoy) {
    meet(world, role, thing, gift);
    return [];
  }
  if (thing.extension?.[0] !== 'CmdWorldSantaClausExtend') {
    world.remove(thing);
    return gift;
  }
  if (whyNothing(role, thing)) return [];
  const [kind, fields] = thing.extension;
  today(role.store).gifts++;
  world.change(thing, { extension: [kind, { ...fields, tlPlayerId: [...(fields.tlPlayerId ?? []), role.id] }] });
  return gift;
}

/** The nest of the dragon that a player has called. */
export const lairOf = (world: World, role: Role): Thing | undefined =>
  world.nearest(
    world.homeOf(role) ?? { x: 160, y: 320 },
    ({ extension }) => extension?.[0] === 'CmdWorldMagicDragonExtend' && extension[1].playerId === role.id,
  );

/** Brings its nest near a player's city, where it may have been for a while. Answers whether there was room. */
export function callDragon(world: World, owner: Role, age = 0): boolean {
  const home = world.homeOf(owner);
  if (!home || !world.bring(newGuest(GUESTS.lair, { owner, age }), home)) return false;
  beginRaid(owner.store, now() - age);
  return true;
}
