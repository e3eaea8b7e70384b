import type { CmdWicketResult, CmdWicketType } from '../../../src/netProto/messages';
import type { Wicket } from '../../../src/script/ref/rows/activities';
import type { FunctionLimit } from '../../../src/script/ref/rows/player';
import { now } from '../../protocol';
import { rowsOf, settingsIn } from '../../tables';
import { DAY, dayOf, HOUR, midnight, mondayOf } from '../calendar';
import type { GameServer } from '../GameServer';
import { keyed, Refusal } from '../requests';
import type { Store } from '../Store';
import { randomFrom } from '../world/random';
import { phaseOf } from '../world/rounds';
import type { Phase, Round } from '../world/rounds';
import { isKing } from './offices';

export type VotedKind = 'capital' | 'treasure';

/** A day of the week, from 1, Monday, to 7, and an hour of it. Day 0 stands for every day. */
interface Slot {
  readonly week: number;
  readonly hour: number;
}

// `status`: first players vote, then the king may choose, and each time all see what has come of it
const [PLAYERS, PLAYERS_DONE, KING, KING_DONE] = [1, 2, 3, 4];
/** For the treasure of a day and the great siege of a week. Each vote is over before the first hour that it offers. */
const ROUNDS: Readonly<Record<VotedKind, Round>> = {
  treasure: [
    [PLAYERS, 6 * HOUR],
    [PLAYERS_DONE, HOUR],
    [KING, 4 * HOUR],
    [KING_DONE, 13 * HOUR],
  ],
  capital: [
    [PLAYERS, 48 * HOUR],
    [PLAYERS_DONE, 2 * HOUR],
    [KING, 16 * HOUR],
    [KING_DONE, 102 * HOUR],
  ],
};

/** Made-up players who vote for a time, at least and at most. */
const VOTERS = { least: 30, most: 190 };

const wickets = new Map(rowsOf<Wicket>('wicket').map((row) => [row.key as VotedKind, row]));
const { openLevel } = settingsIn<{ openLevel: number }>('wicketConfig');
const usual: Readonly<Record<VotedKind, Slot>> = {
  capital: usualSiege(),
  treasure: { week: 0, hour: settingsIn<{ throwTime: readonly number[] }>('treasureConfig').throwTime[0]! },
};

function usualSiege(): Slot {
  const { condition } = rowsOf<FunctionLimit>('functionLimit').find(({ key }) => key === 'capital')!;
  const { openWeekly = 0, subType } = condition.find(({ type }) => type === 'serverStartDate')!;
  return { week: openWeekly, hour: subType };
}

const slots = new Map(
  [...wickets].map(([kind, { hour }]) => [
    kind,
    Object.entries(hour).flatMap(([week, hours]) => hours.map((each): Slot => ({ week: Number(week), hour: each }))),
  ]),
);
const isSame = (a: Slot | undefined, b: Slot): boolean => a?.week === b.week && a.hour === b.hour;

// ---- Phases ----

/** When the day or week began whose battle players vote for. */
function begunAt(kind: VotedKind): number {
  const today = dayOf(now());
  return midnight(kind === 'treasure' ? today : mondayOf(today));
}

const phaseNow = (kind: VotedKind): Phase => phaseOf({ round: ROUNDS[kind], shift: -begunAt(kind) });
const isOfPlayers = ({ status }: Phase): boolean => status === PLAYERS || status === PLAYERS_DONE;

// ---- Votes ----

interface Vote extends Slot {
  readonly since: number;
  readonly at: number;
}

/** A king has one as a player, too. */
const votesOf = (store: Store): Record<string, Vote> => store.note('votes', () => ({}));
const nameOf = (kind: VotedKind, asKing: boolean): string => (asKing ? `${kind} of the king` : kind);

function voteOf(store: Store, kind: VotedKind, asKing = false): Vote | undefined {
  const vote = votesOf(store)[nameOf(kind, asKing)];
  return vote?.since === begunAt(kind) ? vote : undefined;
}

/** Made-up players cast theirs little by little. */
function countVotes(game: GameServer, kind: VotedKind): (Slot & { number: number })[] {
  const since = begunAt(kind);
  const share = Math.min(1, (now() - since) / ROUNDS[kind][0]![1]);
  const random = randomFrom(since + wickets.get(kind)!.id);
  return slots.get(kind)!.map((slot) => {
    const others = Math.floor(share * (VOTERS.least + random() * (VOTERS.most - VOTERS.least)));
    return { ...slot, number: others + game.roles.filter(({ store }) => isSame(voteOf(store, kind), slot)).length };
  });
}

/** The last king's word counts. One who says nothing leaves it to the players. */
function outcomeOf(game: GameServer, kind: VotedKind): Slot {
  const chosen = game.roles.flatMap(({ store }) => voteOf(store, kind, true) ?? []).toSorted((a, b) => b.at - a.at)[0];
  return chosen ?? countVotes(game, kind).reduce((best, each) => (each.number > best.number ? each : best));
}

// ---- What was settled ----

/** The time of today's or this week's battle. While the vote runs, nothing but the usual one is known. */
function settled(game: GameServer, kind: VotedKind): Slot {
  const { hour, week } = phaseNow(kind).status === KING_DONE ? outcomeOf(game, kind) : usual[kind];
  return { hour, week };
}

/** When it begins, in seconds. */
export function battleAt(game: GameServer, kind: VotedKind): number {
  const { hour, week } = settled(game, kind);
  return begunAt(kind) + (week ? week - 1 : 0) * DAY + hour * HOUR;
}

/** What the pages of such battles tell of the vote. */
export function voteInfo(game: GameServer, kind: VotedKind) {
  const phase = phaseNow(kind);
  return { vote: phase.status !== KING_DONE, voteType: isOfPlayers(phase), waitVote: false, ...settled(game, kind) };
}

/** Whether one waits for this player. */
export function mayStillVote(store: Store, kind: VotedKind): boolean {
  const { status } = phaseNow(kind);
  if (status === KING) return isKing(store) && !voteOf(store, kind, true);
  return status === PLAYERS && !voteOf(store, kind) && store.get('CmdPlayer')!.level >= openLevel;
}

function kindOf(type: number): VotedKind {
  const found = [...wickets].find(([, { id }]) => id === type);
  if (!found) throw new Refusal(keyed('no_such'));
  return found[0];
}

/** All that the window with the times shows. */
export function tellVote(game: GameServer, store: Store, type: number) {
  const kind = kindOf(type);
  const phase = phaseNow(kind);
  const { status, time: endTime } = phase;
  const own = voteOf(store, kind, !isOfPlayers(phase));
  const counted = isOfPlayers(phase) ? countVotes(game, kind) : slots.get(kind)!.map((slot) => ({ ...slot, number: 0 }));
  const chosen = status === PLAYERS_DONE || status === KING_DONE ? outcomeOf(game, kind) : undefined;
  return {
    cmdWicketType: own && { type, week: own.week, hour: own.hour },
    tlCmdWicketResult: counted.map((row): CmdWicketResult => ({ ...row, select: isSame(chosen, row) })),
    status,
    endTime,
    openTime: begunAt(kind),
  };
}

/** Each player has one vote. The king may choose anew for as long as he has time. */
export function castVote(game: GameServer, store: Store, wanted: CmdWicketType, asKing: boolean) {
  const kind = kindOf(wanted.type);
  const slot = slots.get(kind)!.find((each) => isSame(wanted, each));
  if (!slot) throw new Refusal(keyed('no_such'));
  if (phaseNow(kind).status !== (asKing ? KING : PLAYERS)) throw new Refusal(keyed('closed'));
  if (asKing && !isKing(store)) throw new Refusal(keyed('no_office'));
  if (!asKing && store.get('CmdPlayer')!.level < openLevel) throw new Refusal(keyed('need_level', openLevel));
  if (!asKing && voteOf(store, kind)) throw new Refusal(keyed('has_voted'));
  votesOf(store)[nameOf(kind, asKing)] = { ...slot, since: begunAt(kind), at: now() };
  return tellVote(game, store, wanted.type);
}
