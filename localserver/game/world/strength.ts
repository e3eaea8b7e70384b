import { CmdSoldierStatus } from '../../../src/netProto/CmdInterface';
import type { CmdMarch } from '../../../src/netProto/messages';
import { levelsFor, levelWithin, monsterPowerAt, playerPowerAt as powersOf } from '../../../src/script/ref/monsterLevels';
import type { Powers } from '../../../src/script/ref/monsterLevels';
import type { GoodsList } from '../../../src/script/ref/rows/goods';
import type { Soldier } from '../../../src/script/ref/rows/army';
import type { JungleNpc } from '../../../src/script/ref/rows/world';
import { rowsOf, settingsIn } from '../../tables';
import { settingOf } from '../settings';
import type { Store } from '../Store';
import { GOLD } from '../goods';
import { zoneAt } from './land';
import { strongholdOf } from './spoils';
import { BEASTS, BEHEMOTH, BOSS, CAMP, CITY, FIELDS, isField, isMonster, LEAGUE_FORT, MONSTER, STRONGHOLD_TYPE } from './things';
import type { Thing } from './things';

export const FOOD = 13;
export const OIL = 14;

const monsters = new Map(rowsOf<JungleNpc>('jungleNpc').map((row) => [`${row.type} ${row.level}`, row]));
const behemoths = rowsOf<{ id: number; level: readonly [number, number] }>('primitiveMonster');
const camps = rowsOf<{ id: number; level: number }>('refugeeLevel');
const campPrey = new Map(
  rowsOf<{ level: number; teamLeaderReward: GoodsList; teamMateReward: GoodsList }>('refugeeFormation').map((row) => [
    row.level,
    row,
  ]),
);
/** What each kind of beast leaves behind, by its level. */
const beastPrey = new Map(
  [
    [BEHEMOTH, 'primitiveMonsterFormation'],
    [1401, 'mythBenevolentFormation'],
    [1801, 'olbitheriumFormation'],
    [1901, 'olbitheriumFormation'],
    [2401, 'halloweenGhostFormation'],
  ].map(([type, table]) => {
    const rows = rowsOf<Omit<JungleNpc, 'type'>>(table as string);
    return [type as number, new Map(rows.map((row) => [row.level, row]))];
  }),
);
const {
  attackNpcAddLevel: above,
  attackNpcSubLevel: below,
  playerPowers,
} = settingsIn<{
  attackNpcAddLevel: number;
  attackNpcSubLevel: number;
  playerPowers: Powers;
}>('jungleConfig');
const reach = {
  below,
  above,
  highest: Math.max(...Array.from(monsters.values(), ({ level }) => level)),
};

const known = (level: number): number => Math.min(level, reach.highest);

/** What players have at a level. */
export const playerPowerAt = (level: number): number => powersOf(playerPowers, known(level));

/** And monsters. */
export const powerAt = (level: number): number => monsterPowerAt(playerPowers, known(level));

/** Who marches, by the ids that soldiers have in their city. */
export const soldiersOf = ({ tlCmdMarchFormation }: CmdMarch): number[] =>
  (tlCmdMarchFormation ?? []).flatMap(({ tlCmdMarchFormationSite }) =>
    tlCmdMarchFormationSite.flatMap((site) => site.tlSoldierId),
  );

/** Armies of a player. While he looks at the map, those of others lie among his rows, too. */
export function armiesOf(store: Store): CmdMarch[] {
  const { id } = store.get('CmdPlayer')!;
  return store.rows('CmdMarch').filter(({ playerId }) => playerId === id);
}

/** Those who are in their city and well. */
export const idleOf = (store: Store): number[] =>
  store.rows('CmdSoldier').flatMap(({ id, status }) => (status === CmdSoldierStatus.remaining ? [id] : []));

/** A city costs twice the stamina of a wolf and fights back twice as hard: it has what so many of them carry. */
const WOLVES = 3;

/** The step of behemoths to which a level belongs. */
export const stepOf = (level: number): number => behemoths.find((step) => step.level[1] >= level)!.id;

/** Whether there are monsters of a level, or beasts of a step. */
export const isRank = (worldType: number, rank: number): boolean =>
  BEASTS.includes(worldType) ? behemoths.some(({ id }) => id === rank) : rank >= 1 && rank <= reach.highest;

/** The kind of camp for a level, or the strongest one. */
export const campOf = (level: number): (typeof camps)[number] => camps.find((camp) => camp.level >= level) ?? camps.at(-1)!;

/** The lowest and the highest level of a step. */
export const levelsOf = (step: number): readonly [low: number, high: number] => behemoths.find(({ id }) => id === step)!.level;

/** The level that a thing has for a player. */
export function levelFor(store: Store, { level, worldType, x, y }: Thing): number {
  const own = store.get('CmdPlayer')!.level;
  if (isMonster({ worldType }) || isField({ worldType })) return levelWithin(levelsFor(own, reach), level);
  if (worldType === BOSS || worldType === LEAGUE_FORT) return own;
  if (worldType === STRONGHOLD_TYPE) return strongholdOf(zoneAt(x, y))?.attackLevel ?? level;
  if (!BEASTS.includes(worldType)) return level;
  const [lowest, highest] = levelsOf(stepOf(level));
  return Math.min(highest, Math.max(lowest, own));
}

/** What whoever beats something of a kind and level takes home. Travellers pay more to those who have called the others. */
export function preyOf(worldType: number, level: number, hasJoined = false): GoodsList {
  if (worldType === CAMP) return campPrey.get(level)![hasJoined ? 'teamMateReward' : 'teamLeaderReward'];
  const last = known(level);
  const monster = isMonster({ worldType }) ? worldType : MONSTER;
  const { dropGoods } = (beastPrey.get(worldType)?.get(last) ?? monsters.get(`${monster} ${last}`))!;
  if (worldType !== CITY) return dropGoods;
  return dropGoods.map(({ number, refId }) => ({ refId, number: number * WOLVES }));
}

/** That of whoever is at home there, for a player. Beasts want a rally. */
export function enemyPower(store: Store, thing: Thing): number {
  const level = levelFor(store, thing);
  if (thing.worldType === CITY) return playerPowerAt(level);
  const times = [BOSS, LEAGUE_FORT].includes(thing.worldType) ? 1.5 : BEASTS.includes(thing.worldType) ? 3 : 1;
  return powerAt(level) * times;
}

/** What a field is to a player: it rises with him, as monsters do. */
export const fieldFor = (store: Store, field: Thing): Thing => ({ ...field, level: levelFor(store, field) });

/** Goods of fields, in the order in which soldiers carry and gather them. */
export const HARVESTS: readonly number[] = [GOLD, FOOD, OIL];

/** All that can be gathered there: gold for eight monsters of the same level, or less of what is rarer. */
export function harvestOf({ level, worldType }: Thing): { readonly refId: number; readonly number: number } {
  const gold = 8 * preyOf(MONSTER, level).find(({ refId }) => refId === GOLD)!.number;
  if (worldType === FIELDS.food) return { refId: FOOD, number: gold / 2 };
  return worldType === FIELDS.oil ? { refId: OIL, number: gold / 5 } : { refId: GOLD, number: gold };
}

/** Seconds for which an army empties a field, if it can carry all that there is. */
export const GATHERING = settingOf('resfieldCollectMaxTime');

const MINUTE = 60;

/** Gold for each point of power: so the best army of a player empties a field of his level. */
const LOAD = 10;
const powers = new Map(
  rowsOf<Pick<Soldier, 'fightPower' | 'level'>>('soldier').map(({ fightPower, level }) => [level, fightPower]),
);

/** That a soldier of a level carries: gold, food and oil. */
export function carries(level: number): readonly [gold: number, food: number, oil: number] {
  const gold = LOAD * powers.get(level)!;
  return [gold, gold / 2, gold / 5];
}

/** That an army gathers at a field: gold in a minute, food and oil in a second. */
export function paceAt(field: Thing): readonly [gold: number, food: number, oil: number] {
  const each = harvestOf(field).number / GATHERING;
  return [each * MINUTE, each, each];
}
