import type { CmdTower, CmdTowerBlock } from '../../../src/netProto/messages';
import type { TowerBlock, TowerType } from '../../../src/script/ref/rows/contests';
import type { GoodsList } from '../../../src/script/ref/rows/goods';
import { now } from '../../protocol';
import { rowsOf, settingsIn } from '../../tables';
import { findBuilding, infoOf, setInfo } from '../city/buildings';
import type { Helper } from '../fights/captains';
import { bandOf } from '../fights/bands';
import { foe, forceWorth } from '../fights/foes';
import type { Force } from '../fights/forces';
import { keyed, named, Refusal } from '../requests';
import type { Store } from '../Store';
import { pictureOf } from '../world/things';
import { pick, randomFrom } from '../world/random';
import { addTo } from '../../../src/script/utils/addTo';
import { MERIT } from '../goods';

interface Degree {
  readonly id: number;
  /** Power of the first enemies. */
  readonly power: number;
  /** That each monster is worth. */
  readonly merit: number;
  /** What chests may hold. */
  readonly loot: readonly GoodsList[];
}

interface Monster {
  readonly id: number;
  readonly worldType: number;
  readonly floor: number;
  readonly isBig: boolean;
}

const KEY = 'tongtianta';

const blocks = rowsOf<TowerBlock>('towerBlock');
const types = new Map(rowsOf<TowerType>('towerType').map((type) => [type.id, type]));
const monsters = rowsOf<Monster>('towerSoldierType');
const degrees = rowsOf<Degree>('towerDegreeDesc');
const { reliveTimes: RELIVES, resetTime: PERIOD } = settingsIn<{ reliveTimes: number; resetTime: number }>('towerConfig');

// Status of a block
const UNTOUCHED = 0;
export const LOST = 1;
export const TAKEN = 2;

// What it holds, by `bigType`
export const MONSTER = 1;
export const CHEST = 2;
const BLESSING = 3;

/** Each section is so much harder than the one below. */
const GROWTH = 1.1;
/** By `npcType`. */
const STRENGTH = [1, 1, 1.3, 1.7];
const WORTH = [1, 1, 2, 5];

/** What a block may hold; more often what stands there several times. */
const COMMON = [1, 1, 1, 1, 2, 11, 11, 12, 21, 22, 23, 24, 25];
// Before the end of a floor, and at it
const HOARD = 13;
const CHIEF = 3;

/** A climb, which lasts until the tower begins anew. */
interface Climb {
  readonly startTime: number;
  readonly degree: number;
  readonly seed: number;
  floor: number;
  reliveTimes: number;
  blocks: CmdTowerBlock[];
  readonly blessings: TowerType[];
}

const climbs = new WeakMap<Store, Climb>();

/** When the present period has begun. */
function periodOf(store: Store): number {
  const building = findBuilding(store, KEY);
  if (!building) throw new Refusal(keyed('closed'));
  const { startTime } = infoOf(store, building, KEY);
  const past = Math.max(0, Math.floor((now() - startTime) / PERIOD));
  if (past) setInfo(store, building, KEY, { startTime: startTime + past * PERIOD, degree: 0 });
  return startTime + past * PERIOD;
}

function climbOf(store: Store): Climb {
  const climb = climbs.get(store);
  if (climb?.startTime !== periodOf(store)) throw new Refusal(keyed('closed'));
  return climb;
}

const onFloor = (floor: number): TowerBlock[] => blocks.filter((block) => block.floor === floor);

function furnish(floor: number, seed: number): CmdTowerBlock[] {
  const random = randomFrom(seed + floor);
  const all = onFloor(floor);
  const last = all.at(-1)!.section;
  return all.map(({ id, section }) => {
    const towerType = section === last ? CHIEF : section === last - 1 && random() < 0.5 ? HOARD : pick(COMMON, random);
    const { bigType, npcType } = types.get(towerType)!;
    const kinds = monsters.filter((each) => each.floor === floor && each.isBig === npcType > 1);
    const soldierType = bigType === MONSTER ? pick(kinds, random).id : 0;
    return { blockRefId: id, towerType, status: UNTOUCHED, select: 0, soldierType };
  });
}

// ---- The climb ----

export function start(store: Store, degree: number): CmdTower {
  const startTime = periodOf(store);
  if (climbs.get(store)?.startTime === startTime) throw new Refusal(keyed('busy'));
  if (!degrees.some(({ id }) => id === degree)) throw new Refusal(keyed('no_such'));
  const seed = Math.floor(Math.random() * 2 ** 31);
  climbs.set(store, { startTime, degree, seed, floor: 1, reliveTimes: 0, blocks: furnish(1, seed), blessings: [] });
  setInfo(store, findBuilding(store, KEY)!, KEY, { degree });
  return towerOf(store);
}

/** Whoever has taken the last block of a floor finds himself on the next one. */
export function towerOf(store: Store): CmdTower {
  const startTime = periodOf(store);
  const climb = climbs.get(store);
  if (climb?.startTime !== startTime) return { startTime, reliveTimes: 0, degree: 0, floor: 0, tlCmdTowerBlock: [] };
  const isDone = climb.blocks.at(-1)!.status === TAKEN;
  if (isDone && onFloor(climb.floor + 1).length) climb.blocks = furnish(++climb.floor, climb.seed);
  const { degree, floor, reliveTimes } = climb;
  return { startTime, reliveTimes, degree, floor, tlCmdTowerBlock: climb.blocks };
}

export const isOf = ({ towerType }: CmdTowerBlock, bigType: number | undefined): boolean =>
  types.get(towerType)!.bigType === bigType;

export function blockOf(store: Store, id: number): CmdTowerBlock {
  const block = climbOf(store).blocks.find(({ blockRefId }) => blockRefId === id);
  if (!block) throw new Refusal(keyed('no_such'));
  return block;
}

/** One that the player can take from where he stands. */
export function nextBlock(store: Store, id: number): CmdTowerBlock {
  const { blocks: own } = climbOf(store);
  const block = blockOf(store, id);
  const place = own.findLast(({ status }) => status === TAKEN)?.blockRefId;
  const rows = onFloor(climbOf(store).floor);
  const next = place
    ? rows.find((row) => row.id === place)!.next
    : rows.flatMap((r) => (r.section === rows[0]!.section ? r.id : []));
  if (own.some(({ status }) => status === LOST) || !next.includes(id)) throw new Refusal(keyed('closed'));
  return block;
}

export function mark(store: Store, block: CmdTowerBlock, status: number): CmdTowerBlock {
  const climb = climbOf(store);
  const marked = { ...block, status };
  climb.blocks = climb.blocks.map((each) => (each.blockRefId === block.blockRefId ? marked : each));
  if (status === TAKEN && isOf(block, BLESSING)) climb.blessings.push(types.get(block.towerType)!);
  return marked;
}

export function relive(store: Store, id: number): { cmdTowerBlock: CmdTowerBlock; reliveTimes: number } {
  const climb = climbOf(store);
  const block = blockOf(store, id);
  if (block.status !== LOST) throw new Refusal(keyed('no_such'));
  if (climb.reliveTimes >= RELIVES) throw new Refusal(keyed('limit_today'));
  climb.reliveTimes++;
  return { cmdTowerBlock: mark(store, block, UNTOUCHED), reliveTimes: climb.reliveTimes };
}

// ---- What is there ----

export function blessingsOf(store: Store): Map<number, number> {
  const sums = new Map<number, number>();
  for (const { attribute, value } of climbOf(store).blessings.flatMap(({ buff = [] }) => buff)) addTo(sums, attribute, value);
  return sums;
}

export const helpersOf = (store: Store): Helper[] => [{ helps: blessingsOf(store) }];

/** Those who wait on a block. */
export function monstersOn(store: Store, { blockRefId, soldierType, towerType }: CmdTowerBlock): Force {
  const { section } = blocks.find(({ id }) => id === blockRefId)!;
  const { power } = degrees.find(({ id }) => id === climbOf(store).degree)!;
  const monster = monsters.find(({ id }) => id === soldierType);
  if (!monster) throw new Refusal(keyed('no_such'));
  const worth = power * GROWTH ** (section - 1) * STRENGTH[types.get(towerType)!.npcType]!;
  const level = Math.round(8 + section / 2 + 5 * climbOf(store).degree);
  const player = foe(named('worldType', monster.worldType), level, pictureOf(monster));
  return forceWorth(player, worth, { band: bandOf(monster.worldType) });
}

/** The same each time that somebody asks. */
export function rewardOf(store: Store, { blockRefId, towerType }: CmdTowerBlock): GoodsList {
  const { degree, seed } = climbOf(store);
  const { loot, merit } = degrees.find(({ id }) => id === degree)!;
  const { bigType, npcType } = types.get(towerType)!;
  if (bigType === MONSTER) return [{ refId: MERIT, number: merit * WORTH[npcType]! }];
  if (bigType !== CHEST) return [];
  return pick(loot, randomFrom(seed + blockRefId)).map(({ number, refId }) => ({ refId, number: number * npcType }));
}
