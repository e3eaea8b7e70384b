import type { CmdTrail, CmdTrailRecord, CmdTrailType } from '../../../src/netProto/messages';
import type { TrailTier } from '../../../src/script/ref/rows/contests';
import type { GoodsList } from '../../../src/script/ref/rows/goods';
import type { Role } from '../../accounts';
import { rowsOf, settingsIn } from '../../tables';
import { daily, lasting } from '../daily';
import { rivalsOn } from './rivals';
import { keepNamed } from '../fights/reports';
import type { GameServer } from '../GameServer';
import { bestFirst } from './ranks';
import type { Ranked } from './ranks';
import { keyed, Refusal } from '../requests';
import { basePlayerOf } from '../people/speakers';
import type { Store } from '../Store';
import { countOutcome } from '../tasks/progress';

export interface Tier extends TrailTier {
  readonly level: number;
  /** Soldiers by kind. */
  readonly enemy: GoodsList;
}

/** What a role has done there on all days; that of today begins anew. */
interface Progress {
  leftBuyTimes: number;
  /** Highest steps by the type of the trial. */
  readonly passed: Map<number, number>;
}

const TYPES = [1, 2, 3, 4];
const tiers = new Map(TYPES.map((type) => [type, rowsOf<Tier>(`trailTier${type}`)]));
const all = new Map([...tiers.values()].flat().map((tier) => [tier.id, tier]));

const config = settingsIn<{
  attackTimes: number;
  buyConsume: readonly number[];
  typeToSoldier: readonly number[];
  typeToHero: readonly number[];
}>('trailConfig');
export const { attackTimes: FREE_TIMES } = config;
/** Type of soldiers and profession of heroes by that of the trial; 0 for all. */
export const { typeToHero: heroesIn, typeToSoldier: soldiersIn } = config;

/** Battles of a step that can still be watched. */
const RECORDS = 5;

const records = new WeakMap<GameServer, Map<number, readonly CmdTrailRecord[]>>();
keepNamed((game) => [...(records.get(game)?.values() ?? [])].flat().map(({ battleId }) => battleId));
const today = daily(() => ({ attackTimes: 0, todayBuyTimes: 0 }));

const progressOf = lasting((): Progress => ({ leftBuyTimes: 0, passed: new Map() }));

export function tierOf(id: number): Tier {
  const tier = all.get(id);
  if (!tier) throw new Refusal(keyed('no_such'));
  return tier;
}

// ---- Attempts ----

export function timesOf(store: Store): Omit<CmdTrail, 'tlCmdTrailType'> {
  return { ...today(store), leftBuyTimes: progressOf(store).leftBuyTimes };
}

/** Those that are free go first. */
export function takeAttempt(store: Store): void {
  const used = today(store);
  const progress = progressOf(store);
  if (used.attackTimes >= FREE_TIMES) {
    if (!progress.leftBuyTimes) throw new Refusal(keyed('limit_today'));
    progress.leftBuyTimes--;
  }
  used.attackTimes++;
}

/** Diamonds for one more. The last price stays. */
export const priceOf = (store: Store): number => config.buyConsume[today(store).todayBuyTimes] ?? config.buyConsume.at(-1)!;

export function addAttempt(store: Store): void {
  today(store).todayBuyTimes++;
  progressOf(store).leftBuyTimes++;
}

// ---- Steps ----

export const passedBy = (store: Store): CmdTrailType[] => {
  const { passed } = progressOf(store);
  return TYPES.map((type) => ({ type, tierRefId: passed.get(type) ?? 0 }));
};

/** The one that a player has before him, if the trial is open to him. */
export function nextTier(store: Store, type: number): Tier {
  const { passed } = progressOf(store);
  const [first] = tiers.get(type) ?? [];
  const before = all.get(first?.preTier ?? -1);
  if (before && !passed.has(type) && (passed.get(before.type) ?? 0) < before.id) throw new Refusal(keyed('closed'));
  const next = tiers.get(type)?.find(({ id }) => id > (passed.get(type) ?? 0));
  if (!next) throw new Refusal(keyed('max_level'));
  return next;
}

/** Others can watch the battle. */
export function pass(game: GameServer, role: Role, { id, type }: Tier, battleId?: string): void {
  progressOf(role.store).passed.set(type, id);
  countOutcome(role.store, 'trail_win');
  if (!battleId) return;
  const known = records.get(game) ?? new Map<number, readonly CmdTrailRecord[]>();
  records.set(game, known);
  const record = { playerId: role.id, playerName: role.store.get('CmdPlayer')!.name, battleId };
  known.set(id, [record, ...(known.get(id) ?? [])].slice(0, RECORDS));
}

export const recordsOf = (game: GameServer, tierId: number): readonly CmdTrailRecord[] => records.get(game)?.get(tierId) ?? [];

// ---- Ranks ----

/** Made-up players are as far as their levels let them. */
const reachedBy = (level: number, type: number): number => {
  const steps = tiers.get(type)!;
  return steps[Math.min(steps.length, Math.floor(level * 0.7) - 2 * type) - 1]?.id ?? 0;
};

/** Everybody who has won a trial of a type, with his highest step. */
export function ranksOf(game: GameServer, type: number): Ranked[] {
  if (!tiers.has(type)) throw new Refusal(keyed('no_such'));
  const played = game.roles.map((role) => ({ player: basePlayerOf(role), score: progressOf(role.store).passed.get(type) ?? 0 }));
  const madeUp = rivalsOn(game).map((player) => ({ player, score: reachedBy(player.level, type) }));
  return bestFirst([...played, ...madeUp].filter(({ score }) => score));
}
