import type { CmdWicketResult, CmdWicketType } from '../../../src/netProto/messages';
import type { Wicket } from '../../../src/script/ref/rows/activities';
import type { FunctionLimit } from '../../../src/script/ref/rows/player';
import { now } from '../../protocol';
import { rowsOf, settingsIn } from '../../tables';
import { DAY, dayOf, HOUR, hourOf, midnight, mondayOf } from '../calendar';
import { lasting } from '../daily';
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

// `status`: players vote and the king chooses by turns, and each time all see for a while what has come of it
const [PLAYERS, PLAYERS_DONE, KING, KING_DONE] = [1, 2, 3, 4];
const ROUND: Round = [
  [PLAYERS, 900],
  [PLAYERS_DONE, 600],
  [KING, 900],
  [KING_DONE, 1200],
];
const isOver = ({ status }: Phase): boolean => status === PLAYERS_DONE || status === KING_DONE;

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

const phaseNow = (): Phase => phaseOf({ round: ROUND, shift: 0 });
/** The time in which votes were cast that count now. */
const votingPhase = (): Phase => {
  const phase = phaseNow();
  return isOver(phase) ? phaseOf({ round: ROUND, shift: 0 }, phase.since - 1) : phase;
};

interface Vote extends Slot {
  /** When that vote has begun. */
  readonly since: number;
}
const votes = lasting(() => new Map<VotedKind, Vote>());
const voteOf = (store: Store, kind: VotedKind): Vote | undefined => {
  const vote = votes(store).get(kind);
  return vote?.since === votingPhase().since ? vote : undefined;
};

/** What has come of the votes of a server, and of which one last. */
const decisions = new WeakMap<GameServer, Map<VotedKind, Vote>>();

function decisionOf(game: GameServer, kind: VotedKind): Slot {
  const known = decisions.get(game) ?? new Map<VotedKind, Vote>();
  decisions.set(game, known);
  const { since } = votingPhase();
  if (isOver(phaseNow()) && known.get(kind)?.since !== since) known.set(kind, { since, ...outcomeOf(game, kind) });
  return known.get(kind) ?? usual[kind];
}

/** A king who hasn't chosen leaves it at the usual time. */
function outcomeOf(game: GameServer, kind: VotedKind): Slot {
  if (votingPhase().status === KING) {
    const king = game.roles.find(({ store }) => isKing(store));
    return (king && voteOf(king.store, kind)) ?? usual[kind];
  }
  return countVotes(game, kind).reduce((best, each) => (each.number > best.number ? each : best));
}

/** Made-up players cast theirs little by little. */
function countVotes(game: GameServer, kind: VotedKind): (Slot & { number: number })[] {
  const { since, time } = votingPhase();
  const share = Math.min(1, (now() - since) / (time - since));
  const random = randomFrom(since + wickets.get(kind)!.id);
  return slots.get(kind)!.map((slot) => {
    const others = Math.floor(share * (VOTERS.least + random() * (VOTERS.most - VOTERS.least)));
    return { ...slot, number: others + game.roles.filter(({ store }) => isSame(voteOf(store, kind), slot)).length };
  });
}

/** When such a battle begins the next time, in seconds. */
function nextAt({ hour, week }: Slot): number {
  const today = dayOf(now());
  const start = midnight(week ? mondayOf(today) + week - 1 : today) + hour * HOUR;
  return start > now() ? start : start + (week ? 7 : 1) * DAY;
}

/** When the players of a server want such battles to begin. */
export const votedTime = (game: GameServer, kind: VotedKind): Slot => decisionOf(game, kind);

/** Whether they begin now. */
export function isVotedHour(game: GameServer, kind: VotedKind): boolean {
  const { hour, week } = votedTime(game, kind);
  const today = dayOf(now());
  return hourOf(now()) === hour && (!week || today === mondayOf(today) + week - 1);
}

/** What the pages of such battles tell of the vote. */
export function voteInfo(game: GameServer, kind: VotedKind) {
  const { status } = votingPhase();
  return { vote: !isOver(phaseNow()), voteType: status === PLAYERS, waitVote: false, ...votedTime(game, kind) };
}

/** Whether one waits for this player. */
export function mayStillVote(store: Store, kind: VotedKind): boolean {
  const { status } = phaseNow();
  if (voteOf(store, kind)) return false;
  return status === KING ? isKing(store) : status === PLAYERS && store.get('CmdPlayer')!.level >= openLevel;
}

function kindOf(type: number): VotedKind {
  const found = [...wickets].find(([, { id }]) => id === type);
  if (!found) throw new Refusal(keyed('no_such'));
  return found[0];
}

/** All that the window with the times shows. */
export function tellVote(game: GameServer, store: Store, type: number) {
  const kind = kindOf(type);
  const phase = phaseNow();
  const decided = decisionOf(game, kind);
  const own = voteOf(store, kind);
  const isOfPlayers = votingPhase().status === PLAYERS;
  const counted = isOfPlayers ? countVotes(game, kind) : slots.get(kind)!.map((slot) => ({ ...slot, number: 0 }));
  const chosen = isOver(phase) ? decided : undefined;
  return {
    cmdWicketType: own && { type, week: own.week, hour: own.hour },
    tlCmdWicketResult: counted.map((row): CmdWicketResult => ({ ...row, select: isSame(chosen, row) })),
    status: phase.status,
    endTime: phase.time,
    openTime: nextAt(decided),
  };
}

/** Each player has one vote. The king may choose anew for as long as he has time. */
export function castVote(game: GameServer, store: Store, wanted: CmdWicketType, asKing: boolean) {
  const kind = kindOf(wanted.type);
  const { since, status } = phaseNow();
  const slot = slots.get(kind)!.find((each) => isSame(wanted, each));
  if (!slot) throw new Refusal(keyed('no_such'));
  if (status !== (asKing ? KING : PLAYERS)) throw new Refusal(keyed('closed'));
  if (asKing && !isKing(store)) throw new Refusal(keyed('no_office'));
  if (!asKing && store.get('CmdPlayer')!.level < openLevel) throw new Refusal(keyed('need_level', openLevel));
  if (!asKing && voteOf(store, kind)) throw new Refusal(keyed('has_voted'));
  votes(store).set(kind, { since, ...slot });
  return tellVote(game, store, wanted.type);
}
