import { CmdLeaguePresentType } from '../../../src/netProto/CmdInterface';
import type { CmdLeaguePresent } from '../../../src/netProto/messages';
import type { GoodsList } from '../../../src/script/ref/rows/goods';
import { sumOf } from '../../../src/script/ref/sumOf';
import { now } from '../../protocol';
import { rowsOf, settingsIn } from '../../tables';
import { dayOf, HOUR, midnight } from '../calendar';
import { daily, lasting } from '../daily';
import type { GameServer } from '../GameServer';
import { leagueOf } from '../people/leagues';
import { registerOf } from '../people/register';
import { Resident } from '../people/Resident';
import type { Store } from '../Store';

const { CmdLeaguePresentType_normal: COMMON, CmdLeaguePresentType_rare: RARE } = CmdLeaguePresentType;

interface PresentKind {
  readonly id: number;
  readonly goods: GoodsList;
  /** For the collection of whoever takes it. */
  readonly exp: number;
  readonly keys: number;
}
const kinds = new Map(rowsOf<PresentKind>('leaguePresent').map((row) => [row.id, row]));
const steps = rowsOf<{ level: number; exp: number; key: number; goods: GoodsList }>('leagueCollectionPresent');
const {
  dailyLeaguePresentLimit: limit,
  normalPresentResetHour: resetHour,
  rarePresentAliveTime: alive,
  dailyHunterPresentLimit,
} = settingsIn<{
  dailyLeaguePresentLimit: number;
  normalPresentResetHour: number;
  rarePresentAliveTime: number;
  dailyHunterPresentLimit: number;
}>('leagueConfig');

/** Rows of the table. */
export const CARE = [1, 2, 3] as const;
export const LEARNED = 11;
export const BUILT = 12;
export const CALLED = 13;
export const BOUGHT = 14;
export const HUNTED = 15;

const isRare = (kind: number): boolean => kind >= LEARNED;

/** What the allies of a new member have given before he looks. */
const FIRST = { common: 20, rare: 3 };
/** Seconds between two of these. */
const APART = 600;

/** What waits for a member, and what he has taken. */
interface Shelf {
  /** Of the league that has given all this. */
  league: bigint;
  presents: readonly CmdLeaguePresent[];
  lastId: number;
  isWelcomed: boolean;
  /** Common ones of a day. */
  day: number;
  given: number;
  level: number;
  exp: number;
  keys: number;
}

const shelves = lasting((): Shelf => ({
  league: 0n,
  presents: [],
  lastId: 0,
  isWelcomed: false,
  day: 0,
  given: 0,
  level: 1,
  exp: 0,
  keys: 0,
}));

const today = (): number => dayOf(now(), resetHour);

/** Presents that a member has had today because his league hunts. */
const hunted = daily(() => ({ given: 0 }));

/** How many of these a league can bring each member in a day, if he has had all of them. */
export const huntersLimit = (store: Store): number | undefined =>
  hunted(store).given < dailyHunterPresentLimit ? undefined : dailyHunterPresentLimit;

const isThere = ({ CmdLeaguePresentType: type, createTime }: CmdLeaguePresent): boolean =>
  type === RARE ? createTime + alive > now() : dayOf(createTime, resetHour) === today();

/** As it is now. Presents of a former league are lost. */
function shelfOf(store: Store): Shelf {
  const shelf = shelves(store);
  if (shelf.league !== leagueOf(store)) Object.assign(shelf, { league: leagueOf(store), presents: [] });
  if (shelf.day !== today()) Object.assign(shelf, { day: today(), given: 0 });
  shelf.presents = shelf.presents.filter(isThere);
  return shelf;
}

/** `about` is a name, or the row of a table as JSON. */
export function give(store: Store, resourceId: number, about: string, createTime = now()): void {
  const shelf = shelfOf(store);
  const type = isRare(resourceId) ? RARE : COMMON;
  if (type === COMMON && ++shelf.given > limit) return;
  if (resourceId === HUNTED && huntersLimit(store)) return;
  const count = resourceId === HUNTED ? [++hunted(store).given, dailyHunterPresentLimit].map(String) : [];
  const present = { id: ++shelf.lastId, CmdLeaguePresentType: type, resourceId, tlParams: [about, ...count], createTime };
  shelf.presents = [...shelf.presents, present];
}

/** Members have been busy before a player looks for the first time. */
export function welcomeGifts(game: GameServer, store: Store): void {
  const shelf = shelfOf(store);
  const friends = registerOf(game)
    .membersOf(shelf.league)
    .filter((person) => person instanceof Resident);
  if (shelf.isWelcomed || !friends.length) return;
  shelf.isWelcomed = true;
  const nameOf = (i: number): string => friends[i % friends.length]!.player.name;
  // They go all at once
  const begun = midnight(today()) + resetHour * HOUR;
  for (let i = 0; i < FIRST.common; i++)
    give(store, CARE[i % CARE.length]!, nameOf(i), Math.max(begun, now() - (FIRST.common - i) * APART));
  for (let i = 0; i < FIRST.rare; i++)
    give(store, [BOUGHT, HUNTED, BUILT][i % 3]!, nameOf(i + 5), now() - (FIRST.rare - i) * APART);
}

export const presentsFor = (store: Store, type: number): CmdLeaguePresent[] =>
  shelfOf(store).presents.filter((present) => present.CmdLeaguePresentType === type);

export const commonToday = (store: Store): number => Math.min(limit, shelfOf(store).given);

const stepAt = (level: number): (typeof steps)[number] => steps[Math.min(level, steps.length) - 1]!;

/** Chests of his collection for which a player has the keys. */
export const chestsOf = (store: Store): number => {
  const { keys, level } = shelfOf(store);
  return Math.floor(keys / stepAt(level).key);
};

export const collectionOf = (store: Store) => {
  const { exp, keys, level } = shelfOf(store);
  return { collectionLevel: level, collectionKey: String(keys), collectionExp: String(exp) };
};

/** Takes presents off the shelf, and answers what is in them. */
export function unwrap(store: Store, taken: readonly CmdLeaguePresent[]): GoodsList {
  const shelf = shelfOf(store);
  shelf.presents = shelf.presents.filter((present) => !taken.includes(present));
  for (const { resourceId } of taken) {
    const { exp, keys } = kinds.get(resourceId)!;
    shelf.exp += exp;
    shelf.keys += keys;
  }
  while (shelf.level < steps.length && shelf.exp >= stepAt(shelf.level).exp) shelf.exp -= stepAt(shelf.level++).exp;
  return sumOf(taken.flatMap(({ resourceId }) => kinds.get(resourceId)!.goods));
}

export function openChest(store: Store): GoodsList {
  const shelf = shelfOf(store);
  const { goods, key } = stepAt(shelf.level);
  shelf.keys -= key;
  return goods;
}
