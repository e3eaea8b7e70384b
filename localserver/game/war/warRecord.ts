import type { CmdBattleWrap } from '../../../src/netProto/messages';
import type { GoodsList } from '../../../src/script/ref/rows/goods';
import type { Role } from '../../accounts';
import { now } from '../../protocol';
import { rowsOf } from '../../tables';
import { placeOf } from '../contests/ranks';
import type { Ranked } from '../contests/ranks';
import { ladderOf } from '../contests/rivals';
import { damageDone } from '../fights/reports';
import type { GameServer } from '../GameServer';
import { registerOf } from '../people/register';
import { keyed, Refusal } from '../requests';
import type { Store } from '../Store';
import { randomFrom } from '../world/random';
import { phaseNow, REWARD, warStart, winner } from './serverWar';

interface Rewards {
  readonly winReward: GoodsList;
  readonly loseReward: GoodsList;
}
const scores = rowsOf<Rewards & { score: number }>('battleCrossServerScoreReward');
const places = rowsOf<Rewards & { rank: [number, number] }>('battleCrossServerRankReward');

/** Points for each of the supplies, and for a fight. */
const SUPPLY = 10;
const WON = 100;
const LOST = 20;
/** What soldiers have of life for each point of power. */
const LIFE = 10;
/** Seconds in which made-up players beat most of those whom they beat in a war. */
const LONG = 540;

/** What a player has done in one war between servers. */
interface WarRecord {
  readonly startTime: number;
  score: number;
  /** Power of the soldiers that he has beaten. */
  kills: number;
  readonly taken: number[];
  isPaid: boolean;
}

export function warRecord(store: Store): WarRecord {
  const startTime = warStart();
  const note = store.note('server war', (): { last?: WarRecord } => ({}));
  if (note.last?.startTime === startTime) return note.last;
  return (note.last = { startTime, score: 0, kills: 0, taken: [], isPaid: false });
}

export const noteSupplies = (store: Store, number: number): unknown => (warRecord(store).score += number * SUPPLY);

export function noteWarFight(store: Store, report: CmdBattleWrap, isWon: boolean): void {
  const record = warRecord(store);
  record.score += isWon ? WON : LOST;
  record.kills += Math.round(damageDone(report) / LIFE);
}

// ---- Rewards ----

const hasWon = ({ serverId }: Role): boolean => winner() === serverId;
const shareOf = (role: Role, { loseReward, winReward }: Rewards): GoodsList => (hasWon(role) ? winReward : loseReward);

/** What a score has brought, or all of it without one. */
export function claimScores(role: Role, wanted?: number): GoodsList {
  const { score, taken } = warRecord(role.store);
  const open = scores.filter((row) => row.score <= score && !taken.includes(row.score) && (!wanted || row.score === wanted));
  if (phaseNow() !== REWARD || !open.length) throw new Refusal(keyed('no_such'));
  taken.push(...open.map((row) => row.score));
  return open.flatMap((row) => shareOf(role, row));
}

export const scoreRewards = (role: Role) => {
  const { score, taken } = warRecord(role.store);
  return { battleStartTime: warStart(), win: hasWon(role), score, tlRewardId: taken };
};

// ---- Who has beaten most ----

export function killers(game: GameServer): Ranked[] {
  const share = Math.min(1, Math.max(0, (now() - warStart()) / LONG));
  const killsOf = ({ id }: { readonly id: bigint }): number =>
    Math.floor((registerOf(game).find(id)?.power ?? 0) * randomFrom(warStart() + Number(id))() * share);
  return ladderOf(game, killsOf, (store) => warRecord(store).kills || undefined);
}

/** What the place of a player among those of his server is worth, once. */
export function placeInWar(game: GameServer, role: Role): { readonly place: number; readonly goods: GoodsList } | undefined {
  const record = warRecord(role.store);
  if (!record.kills || record.isPaid) return undefined;
  record.isPaid = true;
  const place = placeOf(killers(game), role.id);
  const row = places.find(({ rank: [first, last] }) => first <= place && place <= last);
  return row && { place, goods: shareOf(role, row) };
}
