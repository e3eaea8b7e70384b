import type { CmdLeagueInfo } from '../../../src/netProto/messages';
import type { Sent } from '../../../src/script/net/messages';
import type { GameServer } from '../GameServer';
import { keyed, Refusal } from '../requests';
import type { Session } from '../Session';
import type { Store } from '../Store';
import { takeFirstGift } from './firstLeague';
import { leaguesOf } from './LeagueBook';
import { leagueInfo } from './leagueInfo';
import { leagueOf } from './leagues';
import type { League } from './leagues';

/** Refuses whoever can't join. */
export function checkJoining(game: GameServer, store: Store, league: League): void {
  if (leagueOf(store)) throw new Refusal(keyed('has_league'));
  if (store.get('CmdPlayer')!.level < league.levelLimit) throw new Refusal(keyed('need_level', league.levelLimit));
  if (!leaguesOf(game).hasRoom(league)) throw new Refusal(keyed('league_full'));
}

interface Joined extends ReturnType<typeof takeFirstGift> {
  readonly cmdLeagueInfo: Sent<CmdLeagueInfo>;
}

/** Takes a player in, and answers what he sees of his league then. */
export function join(session: Session, league: League): Joined {
  const { game, role, store } = session;
  checkJoining(game, store, league);
  const gifts = takeFirstGift(session);
  leaguesOf(game).enter(role!.id, league);
  return { cmdLeagueInfo: leagueInfo(game, league), ...gifts };
}
