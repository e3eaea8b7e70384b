import type { CmdLeagueInfo } from '../../../src/netProto/messages';
import type { Sent } from '../../../src/script/net/messages';
import type { GoodsList } from '../../../src/script/ref/rows/goods';
import { settingsIn } from '../../tables';
import type { GameServer } from '../GameServer';
import { reward } from '../goods';
import { keyed, Refusal } from '../requests';
import type { Session } from '../Session';
import type { Store } from '../Store';
import { leaguesOf } from './LeagueBook';
import { leagueInfo } from './leagueInfo';
import { isInvited, leagueOf } from './leagues';
import type { League } from './leagues';

const { firstLeagueTipsBonus: gift } = settingsIn<{ firstLeagueTipsBonus: GoodsList }>('leagueConfig');

/** `status` of who isn't led to a league any more. */
const DONE = 2;

/** Refuses whoever can't join. */
export function checkJoining(game: GameServer, store: Store, league: League): void {
  if (leagueOf(store)) throw new Refusal(keyed('has_league'));
  if (store.get('CmdPlayer')!.level < league.levelLimit) throw new Refusal(keyed('need_level', league.levelLimit));
  if (!leaguesOf(game).hasRoom(league)) throw new Refusal(keyed('league_full'));
}

interface Joined extends Partial<ReturnType<typeof reward>> {
  readonly cmdLeagueInfo: Sent<CmdLeagueInfo>;
}

/** Takes a player in, and answers what he sees of his league then. */
export function join(session: Session, league: League): Joined {
  const { game, role, store } = session;
  checkJoining(game, store, league);
  return welcome(session, () => {
    leaguesOf(game).enter(role!.id, league);
    return league;
  });
}

/** `enter` makes him a member of a league. The first one brings him a gift. */
export function welcome(session: Session, enter: () => League): Joined {
  const { game, store } = session;
  const isFirst = isInvited(store);
  const cmdLeagueInfo = leagueInfo(game, enter());
  if (!isFirst) return { cmdLeagueInfo };
  setImmediate(() => session.push('CmdLeagueFirstTipsBroMsg', { status: DONE }));
  return { cmdLeagueInfo, ...reward(store, gift) };
}
