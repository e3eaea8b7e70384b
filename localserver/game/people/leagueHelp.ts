import type { CmdLeagueHelpInfo } from '../../../src/netProto/messages';
import { GoodsType, typeOf } from '../../../src/script/ref/goodsTypes';
import type { GoodsList } from '../../../src/script/ref/rows/goods';
import type { TechLevel } from '../../../src/script/ref/rows/technology';
import type { Role } from '../../accounts';
import { rowsOf, settingsIn } from '../../tables';
import { daily } from '../daily';
import type { GameServer } from '../GameServer';
import { grant } from '../goods';
import { keyed, Refusal } from '../requests';
import { followOutcome } from '../tasks/tasks';
import { contribute } from './leagueContributions';
import { remindMembers } from './leagueReminders';
import { isOpen, wishesFor, wishesIn, wishesOf } from './leagueWishes';
import type { Wish } from './leagueWishes';
import type { Person } from './persons';
import { registerOf } from './register';

/** What a help earns, and the most that all of a day do. */
const EARNED = 10;
const { leagueHelpDailyMaxContribution: MOST } = settingsIn<{ leagueHelpDailyMaxContribution: number }>('leagueConfig');

/** Helps that made-up members ask for. */
const MODEST = 5;

const initial = new Map(rowsOf<{ id: number; initLevel: number }>('tech').map(({ id, initLevel }) => [id, initLevel]));
const levels = rowsOf<TechLevel>('techLevel');
const stepTo = (tech: number, level: number): TechLevel | undefined =>
  levels.find((each) => each.id === tech && each.level === level);

const levelOf = ({ store }: Role, tech: number): number => store.get('CmdTech', String(tech))?.level ?? initial.get(tech) ?? 0;

const latest = (game: GameServer, role: Role, tech: number): Wish | undefined =>
  wishesOf(game).find((wish) => wish.player === role.id && wish.tech === tech && wish.level === levelOf(role, tech));

/** Whether a player has asked for help with the next level of a technology, and how many have given something. */
export function helpWith(game: GameServer, role: Role, tech: number): { askHelp: boolean; helpCondition: number } {
  const wish = latest(game, role, tech);
  return { askHelp: !!wish, helpCondition: wish?.helpers.size ?? 0 };
}

/** Asks for what the next level takes, once. */
export function wishFor(game: GameServer, role: Role, tech: number): void {
  const league = role.store.get('CmdPlayerLeagueInfo')?.leagueId;
  const level = levelOf(role, tech);
  if (!league) throw new Refusal(keyed('no_league'));
  if (!itemOf(tech, level)) throw new Refusal(keyed('no_such'));
  if (latest(game, role, tech)) throw new Refusal(keyed('too_often'));
  add(game, { league, player: role.id, tech, level, most: stepTo(tech, level)?.helpNumLimit ?? MODEST });
}

/** Somebody whom nobody plays asks for something. */
export function wishAsResident(game: GameServer, { league, player }: Person): void {
  const isWaiting = wishesOf(game).some((wish) => wish.player === player.id && isOpen(wish));
  if (league && !isWaiting) add(game, { league: league.leagueId, player: player.id, tech: 0, level: 0, most: MODEST });
}

function add(game: GameServer, wish: Omit<Wish, 'helpers' | 'isOver'>): void {
  const all = wishesOf(game);
  // Of made-up members only those are kept that are open
  const kept = all.filter((each) => each.tech || isOpen(each));
  all.splice(0, all.length, ...kept, { ...wish, helpers: new Set(), isOver: false });
  remindMembers(game);
}

/** Takes back all that a player asks for. What he has got stays his. */
export function endWishes(game: GameServer, playerId: bigint): void {
  const all = wishesOf(game);
  // Nobody has given anything: he may ask again
  const kept = all.filter(({ helpers, player }) => player !== playerId || helpers.size);
  for (const wish of kept) if (wish.player === playerId) wish.isOver = true;
  all.splice(0, all.length, ...kept);
  remindMembers(game);
}

/** What allies give for the next level. */
const itemOf = (tech: number, level: number): number | undefined =>
  stepTo(tech, level + 1)?.consume.find(({ refId }) => typeOf(refId) !== GoodsType.property)?.refId;

const earnedToday = daily(() => ({ amount: 0 }));

/** By helping, as far as somebody plays him. */
export const earnedByHelping = ({ store }: Role): number => earnedToday(store).amount;

/** Somebody helps all who wait for it in his league, or the first of them. Answers how many those were. */
export function helpOthers(game: GameServer, helper: Person, count = Infinity): number {
  const league = helper.league?.leagueId;
  const waiting = league ? wishesFor(game, helper.player.id, league).slice(0, count) : [];
  if (!waiting.length) return 0;
  for (const wish of waiting) help(game, helper, wish);
  const role = game.roles.find(({ id }) => id === helper.player.id);
  const room = role ? Math.max(0, MOST - earnedByHelping(role)) : Infinity;
  const earned = Math.min(room, waiting.length * EARNED);
  if (role) {
    earnedToday(role.store).amount += earned;
    followOutcome(role.store, 'league_help', waiting.length);
  }
  contribute(game, helper.player.id, earned);
  remindMembers(game);
  return waiting.length;
}

function help(game: GameServer, { player }: Person, wish: Wish): void {
  wish.helpers.add(player.id);
  const asker = game.roles.find(({ id }) => id === wish.player);
  const item = itemOf(wish.tech, wish.level);
  if (!asker || !item) return;
  const given: GoodsList = [{ refId: item, number: 1 }];
  game.change(asker, () => grant(asker.store, given));
  const news = { helpPlayer: player, HelpTechRefId: wish.tech, condition: wish.helpers.size, addCondition: 1 };
  game.sessionOf(asker)?.push('CmdLeagueHelpBroMsg', news);
}

/** All of a league that are open. */
export function helpList(game: GameServer, league: bigint): CmdLeagueHelpInfo[] {
  const register = registerOf(game);
  return wishesIn(game, league).map(({ helpers, most, player }) => ({
    cmdBasePlayer: register.find(player)!.player,
    helpCondition: helpers.size,
    condition: most,
  }));
}
