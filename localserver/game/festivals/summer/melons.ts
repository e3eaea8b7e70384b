import { DIAMOND, goods, RATIONS } from '../../goods';
import type { CmdActivityWatermelon, CmdWorldWatermelonExtend } from '../../../../src/netProto/messages';
import type { GoodsList } from '../../../../src/script/ref/rows/goods';
import type { Role } from '../../../accounts';
import { now } from '../../../protocol';
import { DAY } from '../../calendar';
import { daily, lasting } from '../../daily';
import { keyed, Refusal } from '../../requests';
import type { Store } from '../../Store';
import type { Cell } from '../../world/land';
import type { Thing } from '../../world/things';
import type { World } from '../../world/World';
import { SEED, SHELL } from './goods';

type Field = Omit<CmdWorldWatermelonExtend, 'stealPlayerId'>;

const FIELD = 2301;
export const [SEEDLING, VINE, RIPE] = [1, 2, 3] as const;
/** Seconds until the next stage; after the last, melons are spoilt. */
const STAGES = { [SEEDLING]: 600, [VINE]: 1200, [RIPE]: DAY };
const harvest = goods([SHELL, 10], [DIAMOND, 20], [RATIONS, 1]);

/** Seeds that a player can take from monsters in a day. */
const SEEDS = 10;
const found = daily(() => ({ seeds: 0 }));

export const seedsLeft = (store: Store): number => SEEDS - found(store).seeds;

/** Monsters have stolen some. */
export function stolenSeeds(store: Store): GoodsList {
  if (!seedsLeft(store)) return [];
  found(store).seeds++;
  return goods([SEED, 1]);
}

/** What a player has sown, as it was last seen. */
const plots = lasting(() => new Map<bigint, Thing>());

const fieldOf = ({ extension }: Thing): Field => {
  if (extension?.[0] !== 'CmdWorldWatermelonExtend') throw new Error('Nothing grows there');
  return extension[1] as Field;
};

const grown = (field: Field): Pick<Thing, 'extension' | 'until'> => ({
  extension: ['CmdWorldWatermelonExtend', field],
  ...(field.status === RIPE && { until: field.changeTime }),
});

/** Melons begin to grow near the player's city, if there is room. `left` are the seconds until the next stage. */
export function sow(world: World, role: Role, status: keyof typeof STAGES = SEEDLING, left = STAGES[status]): Thing | undefined {
  const home = world.homeOf(role);
  const field = { status, changeTime: now() + left, playerId: role.id, waterTimes: 0, manureTimes: 0 };
  const thing = home && world.bring({ worldType: FIELD, level: 1, ...grown(field) }, home);
  if (thing) plots(role.store).set(thing.id, thing);
  return thing;
}

/** All that grows or waits for its owner, as it is by now. Whoever looks at the map sees it change. */
export function growMelons(world: World, { store }: Role): Thing[] {
  const own = plots(store);
  for (const [id, seen] of own) {
    const thing = world.known(seen);
    if (thing?.id !== id) own.delete(id);
    else if (fieldOf(thing).status < RIPE && fieldOf(thing).changeTime <= now()) {
      const { changeTime, status, ...field } = fieldOf(thing);
      const next = status === SEEDLING ? VINE : RIPE;
      own.set(id, world.change(thing, grown({ ...field, status: next, changeTime: changeTime + STAGES[next] })));
    }
  }
  return [...own.values()];
}

export const melonsOf = (world: World, role: Role): CmdActivityWatermelon[] =>
  growMelons(world, role).map((thing) => {
    const { changeTime, status } = fieldOf(thing);
    return { status, changeTime, cmdWorldPosition: { x: thing.x, y: thing.y } };
  });

function ownAt(world: World, role: Role, { x, y }: Cell): Thing {
  const thing = growMelons(world, role).find((each) => each.x === x && each.y === y);
  if (!thing) throw new Refusal(keyed('no_such'));
  return thing;
}

/** Water helps seedlings, manure helps vines: each does so once, and halves the time that is left. */
export function tend(world: World, role: Role, cell: Cell): void {
  const thing = ownAt(world, role, cell);
  const field = fieldOf(thing);
  const care = ({ [SEEDLING]: 'waterTimes', [VINE]: 'manureTimes' } as const)[field.status];
  if (!care || field[care]) throw new Refusal(keyed('no_such'));
  const changeTime = field.changeTime - Math.floor((field.changeTime - now()) / 2);
  plots(role.store).set(thing.id, world.change(thing, grown({ ...field, changeTime, [care]: 1 })));
}

export function pick(world: World, role: Role, cell: Cell): GoodsList {
  const thing = ownAt(world, role, cell);
  if (fieldOf(thing).status !== RIPE) throw new Refusal(keyed('too_early'));
  plots(role.store).delete(thing.id);
  return harvestFrom(world, thing);
}

export const isMelonField = ({ worldType }: Thing): boolean => worldType === FIELD;

/** Whoever comes first has ripe melons; from others he goes home with nothing. */
export function harvestFrom(world: World, thing: Thing): GoodsList {
  if (fieldOf(thing).status !== RIPE) return [];
  world.remove(thing);
  return harvest;
}

export const waitingMelons = (store: Store): number =>
  [...plots(store).values()].filter((thing) => fieldOf(thing).status === RIPE).length;
