import type { CmdBasePlayer, CmdMarch } from '../../../src/netProto/messages';
import { GROWN, hasCome } from '../../../src/script/ref/leagueBeast';
import type { GoodsList } from '../../../src/script/ref/rows/goods';
import type { LeagueRobot } from '../../../src/script/ref/rows/league';
import type { Role } from '../../accounts';
import { now } from '../../protocol';
import { rowsOf, settingsIn } from '../../tables';
import { DAY, dayOf, HOUR, midnight } from '../calendar';
import { daily, lasting } from '../daily';
import { foe } from '../fights/foes';
import type { GameServer } from '../GameServer';
import { leagueOf } from '../people/leagues';
import { keyed, named, Refusal } from '../requests';
import type { Player } from '../Session';
import type { Store } from '../Store';
import { LEAGUE_FORT } from '../world/things';
import type { Thing } from '../world/things';
import { holdingsOf } from './holdings';
import type { Beast, Holdings } from './holdings';

const beasts = new Map(rowsOf<LeagueRobot>('leagueRobot').map((row) => [row.level, row]));
const { leagueRobotOpenTime: stay } = settingsIn<{ leagueRobotOpenTime: number }>('leagueConfig');

/** What a gift adds. */
const MEAL = 100;
/** Share of its life that whoever beats it takes. */
const BLOW = 0.1;
/** Seconds until a member can attack it again. */
const REST = HOUR;

const rests = lasting(() => ({ until: 0 }));
/** Since when somebody has been in his league, if a day hasn't passed since then. */
const joined = lasting(() => ({ league: 0n, time: 0 }));
export const fedToday = daily(() => ({ isDone: false }));

const isOpen = ({ hurt, until }: Beast): boolean => until > now() && hurt < 1;

/** Somebody has come into a league. */
export const noteJoining = (store: Store): void => void Object.assign(joined(store), { league: leagueOf(store), time: now() });

export function beastInfo({ beast }: Holdings, store: Store) {
  const { exp, hurt, level, until } = beast;
  const { league, time } = joined(store);
  const isThere = isOpen(beast);
  return {
    curLevel: level,
    exp,
    life: String(Math.round(beasts.get(level)!.life * (isThere ? 1 - hurt : 1))),
    endTime: until,
    isOpening: isThere,
    isTodayFree: !fedToday(store).isDone,
    isOver24Hour: league !== leagueOf(store) || time + DAY <= now(),
    nextAttackTime: rests(store).until,
  };
}

/** It grows with each gift. */
export function feedBeast(holdings: Holdings): void {
  const { beast } = holdings;
  const next = beasts.get(beast.level + 1);
  const exp = beast.exp + MEAL;
  if (next && exp >= next.maxProgress) holdings.beast = { ...beast, level: beast.level + 1, exp: exp - next.maxProgress };
  else holdings.beast = { ...beast, exp: Math.min(exp, (next ?? beasts.get(beast.level)!).maxProgress) };
}

/** It comes once a day. */
export function callBeast(holdings: Holdings): void {
  const { beast } = holdings;
  if (beast.level < GROWN) throw new Refusal(keyed('need_level', GROWN));
  if (isOpen(beast)) throw new Refusal(keyed('busy'));
  if (hasCome(beast.until, midnight(dayOf(now())))) throw new Refusal(keyed('limit_today'));
  holdings.beast = { ...beast, until: now() + stay, hurt: 0 };
}

// ---- Fights ----

/** As a member meets it whose armies are of this level. */
export function beastIn(game: GameServer, store: Store, level: number): CmdBasePlayer {
  const { beast } = holdingsOf(game, leagueOf(store));
  const { icon } = beasts.get(beast.level)!;
  return foe(named('leagueRobot', beast.level, { keyName: 'level' }), level, icon);
}

/** Refuses an army that the beast doesn't wait for. It lives in a fort of its league. */
export function checkHunt({ game, store }: Player, { extension }: Thing, armies: readonly CmdMarch[]): void {
  const league = extension?.[0] === 'CmdWorldLeagueZoneExtend' ? extension[1].leagueId : 0n;
  const isAwake = league && league === leagueOf(store) && isOpen(holdingsOf(game, league).beast);
  if (!isAwake) throw new Refusal(keyed('closed'));
  if (rests(store).until > now() || armies.some(({ toType }) => toType === LEAGUE_FORT)) throw new Refusal(keyed('busy'));
}

/** A member has fought it, and gets what its level promises. */
export function hunt(game: GameServer, { store }: Role, isWon: boolean): GoodsList {
  const holdings = holdingsOf(game, leagueOf(store));
  const { beast } = holdings;
  // Others may have beaten it meanwhile
  if (!isOpen(beast)) return [];
  rests(store).until = now() + REST;
  holdings.beast = { ...beast, hurt: Math.min(1, beast.hurt + (isWon ? BLOW : BLOW / 2)) };
  return beasts.get(beast.level)!.bonus;
}
