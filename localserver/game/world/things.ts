import type { Extensions } from '../../../src/script/controller/worldCommon/WorldItem';
import type { Sent } from '../../../src/script/net/messages';
import type { WorldBigType, WorldType } from '../../../src/script/ref/rows/world';
import { now } from '../../protocol';
import { rowsOf } from '../../tables';
import type { Cell } from './land';

/** Something on the map. */
export interface Thing extends Cell {
  readonly id: bigint;
  readonly worldType: number;
  readonly level: number;
  readonly name?: string;
  /** What is told of things of its kind, if anything is. */
  readonly extension?: { [N in keyof Extensions]: readonly [name: N, fields: Sent<Extensions[N]>] }[keyof Extensions];
  /** Who holds the capital or one of its towns: their extensions don't tell. */
  readonly leagueId?: bigint;
  /** When it goes by itself, in seconds. */
  readonly until?: number;
  /** It came for a player or a league, and nothing takes its place. */
  readonly isGuest?: boolean;
}

/** A thing for which a place is still to be found. */
export type Homeless = Omit<Thing, 'id' | 'x' | 'y'> & { readonly id?: bigint };

const bigTypes = new Map(rowsOf<WorldBigType>('worldBigType').map((row) => [row.id, row]));
const types = new Map(rowsOf<WorldType>('worldType').map((row) => [row.id, row]));

export const CITY = 101;
export const MONSTER = 201;
/** Rarer ones. */
export const OTHER_MONSTERS = [206, 207, 208] as const;
/** Too strong for most. */
export const BEHEMOTH = 204;
/** Of travellers, who pay whoever escorts them. */
export const CAMP = 901;
/** All for which a league gathers; but for the first kind they come with festivals. Their steps have the same levels. */
export const BEASTS: readonly number[] = [BEHEMOTH, 1401, 1801, 1901, 2401];
export const FIELDS = { gold: 301, food: 401, oil: 501 };
export const STRONGHOLD_TYPE = 601;
export const LEAGUE_FORT = 701;
export const BOSS = 551;

/** Cells along each side. */
export const sizeOf = ({ worldType }: Pick<Thing, 'worldType'>): number => types.get(worldType)!.range;

/** What holds for all things of a kind, such as cities or fields. */
export const kindOf = (worldType: number): WorldBigType | undefined => bigTypes.get(types.get(worldType)?.bigType ?? 0);

/** Picture of things of a kind, for places where players have their heads. */
export function pictureOf({ worldType }: Pick<Thing, 'worldType'>): string {
  const { icon, icon2 } = types.get(worldType)!;
  return icon2 || icon;
}

/** What is told of the player whose city it is. */
export const playerOf = (thing: Thing | undefined): Sent<Extensions['CmdWorldPlayerExtend']> | undefined =>
  thing?.extension?.[0] === 'CmdWorldPlayerExtend' ? thing.extension[1] : undefined;

/** Whether it is a monster that one army can beat. */
export const isMonster = ({ worldType }: Pick<Thing, 'worldType'>): boolean => kindOf(worldType)?.key === 'jungle';

export const isField = ({ worldType }: Pick<Thing, 'worldType'>): boolean => kindOf(worldType)?.key === 'resfield';

/** The only player who sees it, if it isn't there for all. */
export const onlyFor = ({ extension }: Thing): bigint | undefined =>
  extension?.[0] === 'CmdWorldJungleNpcExtend' ? extension[1].playerId : undefined;

/** Whether nobody can attack it. */
export const isShielded = (thing: Thing): boolean => (playerOf(thing)?.barrierEndTime ?? 0) > now();

/** Whether an army gathers at a field. */
export const isTaken = ({ extension }: Thing): boolean => extension?.[0] === 'CmdWorldResFieldExtend' && !!extension[1].playerId;
