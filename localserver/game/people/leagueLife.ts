import type { Role } from '../../accounts';
import type { GameServer } from '../GameServer';
import { donate } from '../leagueGoods/donate';
import { linesOf } from './chat';
import { contribute, earnedBy } from './leagueContributions';
import { helpOthers, wishAsResident } from './leagueHelp';
import { crown } from './leadership';
import { leaguesOf } from './LeagueBook';
import { LEADER } from './leagues';
import type { League } from './leagues';
import { chat, reply, tellMembers } from './leagueTalk';
import { gather } from './moveInvitations';
import type { Person } from './persons';
import { registerOf } from './register';
import { replyTo, THINKING } from './replies';
import { Resident } from './Resident';

/** Beats between two things of a kind that made-up members do where somebody plays. */
const DONATES = 3;
const JOINS = 4;
const TALKS = 7;
const ASKS = 8;
const GATHERS = 10;
const RISES = 12;
const LEAVES = 90;

/** What one of them gives. */
const GIFT = 20;
/** Places that they leave to players, and applications that wait at most. */
const FREE = 5;
const WAITING = 6;
/** What a member must have done for ranks 2 to 4, and the share of all members who can have the last one. */
const DEEDS = [0, 0, 50, 250, 1000];
const OFFICERS = 0.2;

/** Milliseconds until the first ally helps, and until a made-up leader has read an application. */
const FIRST_HELP = 5000;
const READING = 10_000;

const isAwake = ({ lastSeen }: Person): boolean => !lastSeen;
const isMadeUp = (person: Person): person is Resident => person instanceof Resident;
const turnOf = <T>(all: readonly T[], turn: number): T | undefined => all[turn % all.length];

/** Members come, help, give, talk, rise and go in the leagues of those who play. `beat` counts from 1. */
export function liveInLeagues(game: GameServer, beat: number): void {
  const leagues = leaguesOf(game);
  for (const league of leagues.all) {
    const members = leagues.membersOf(league);
    if (members.every(isMadeUp)) continue;
    if (members[0]!.league!.leagueLevel < LEADER) crown(game, league, members[0]!);
    const awake = members.filter(isMadeUp).filter(isAwake);
    const member = turnOf(awake, beat);
    if (member) actAs(game, league, member, beat);
    if (beat % RISES === 0) promote(game, league, members);
    if (beat % GATHERS === 0) gather(game, league, members.filter(isMadeUp));
    if (beat % JOINS === 1) bringSomebody(game, league, beat);
    if (beat % LEAVES === 0) loseSomebody(game, league, members);
  }
}

function actAs(game: GameServer, league: League, member: Resident, beat: number): void {
  // One of those who wait, so that it takes a while until all have helped
  helpOthers(game, member, 1);
  if (beat % DONATES === 0) {
    contribute(game, member.player.id, GIFT);
    donate(game, league, member);
  }
  if (beat % ASKS === 0) wishAsResident(game, member);
  if (beat % TALKS === 0) chat(game, league, member, beat / TALKS);
}

/** A made-up leader sees who does most for the league. Players decide that themselves in theirs. */
function promote(game: GameServer, league: League, members: readonly Person[]): void {
  const [leader] = members;
  if (!leader || !isMadeUp(leader)) return;
  const officers = members.filter(({ league: own }) => own!.leagueLevel === LEADER - 1).length;
  const highest = officers < members.length * OFFICERS ? LEADER - 1 : LEADER - 2;
  const deserving = members
    .map((member) => ({ member, rank: member.league!.leagueLevel + 1, done: earnedBy(game, member) }))
    .filter(({ done, rank }) => rank <= highest && done.total >= DEEDS[rank]!)
    .sort((a, b) => b.done.daily - a.done.daily)[0];
  if (!deserving) return;
  const { member, rank } = deserving;
  leaguesOf(game).setRank(member.player.id, rank);
  tellMembers(game, league, 'chat_league_rank', member.player.name, rank);
}

/** Somebody without a league likes this one. Where members are asked first, he waits for their answer. */
function bringSomebody(game: GameServer, league: League, beat: number): void {
  const leagues = leaguesOf(game);
  const { residents } = registerOf(game);
  if (leagues.membersOf(league).length >= leagues.mostMembers(league) - FREE) return;
  const applicants = leagues.applicationsTo(league);
  const isLooking = (resident: Resident): boolean =>
    !resident.league &&
    resident.player.level >= league.levelLimit &&
    !applicants.some(({ player }) => player === resident.player.id);
  // Another one each time, wherever he lives
  const from = (Number(league.id) * 97 + beat * 31) % residents.length;
  const newcomer = [...residents.slice(from), ...residents.slice(0, from)].find((each) => isLooking(each) && isAwake(each));
  if (!newcomer) return;
  if (league.recruitType || isMadeUp(leagues.membersOf(league)[0]!)) leagues.enter(newcomer.player.id, league);
  else if (applicants.length < WAITING) leagues.apply(newcomer.player.id, league);
}

/** Whoever has been away for longest, and isn't missed, looks for something else. */
function loseSomebody(game: GameServer, league: League, members: readonly Person[]): void {
  const absent = members.filter(({ lastSeen, league: own }) => lastSeen && own!.leagueLevel <= 2).filter(isMadeUp);
  const [leaver] = absent.sort((a, b) => a.lastSeen - b.lastSeen);
  if (!leaver) return;
  leaguesOf(game).leave(leaver.player.id);
  tellMembers(game, league, 'chat_league_leave', leaver.player.name);
}

/** A player has asked for help: an ally who is there doesn't let him wait. */
export async function helpSoon(game: GameServer, { id }: Role): Promise<void> {
  await game.pause(FIRST_HELP);
  const leagueId = registerOf(game).find(id)?.league?.leagueId;
  const allies = leagueId ? registerOf(game).membersOf(leagueId) : [];
  const ally = allies.filter(isMadeUp).find(isAwake);
  if (ally) helpOthers(game, ally);
}

/** Somebody who is there writes back to a player in the chat of their league. */
export async function answerMember(game: GameServer, { id }: Role, words: string): Promise<void> {
  await game.pause(THINKING);
  const leagueId = registerOf(game).find(id)?.league?.leagueId;
  if (!leagueId) return;
  const said = linesOf(game, String(leagueId)).map(({ cmdChatItem }) => cmdChatItem);
  const awake = registerOf(game).membersOf(leagueId).filter(isMadeUp).filter(isAwake);
  const member = turnOf(awake, said.length);
  if (member) reply(game, { id: leagueId }, member, replyTo(words, member, said));
}

/** Made-up leaders take in every player who still wants to join. */
export async function readSoon(game: GameServer, player: bigint, league: League): Promise<void> {
  await game.pause(READING);
  const leagues = leaguesOf(game);
  const leader = leagues.membersOf(league)[0];
  const isWanted = leagues.hasApplied(player, league) && leagues.hasRoom(league);
  if (leader && isMadeUp(leader) && isWanted) leagues.accept(player, league);
}
