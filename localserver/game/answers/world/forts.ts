import { fortGifts, payForFort } from '../../leagueGoods/giving';
import { BUILT } from '../../leagueGoods/presents';
import { giveToAll, showToOthers } from '../../leagueGoods/sharing';
import { leaguesOf } from '../../people/LeagueBook';
import { mayRank } from '../../people/leagueReminders';
import { leagueOf } from '../../people/leagues';
import { keyed, Refusal } from '../../requests';
import { settingsIn } from '../../../tables';
import type { Handlers } from '../../requests';
import type { Store } from '../../Store';
import { worldOf } from '../../world/World';

/** What a gift adds to a fort. */
const { leagueZoneContributeAddProgress: progress } = settingsIn<{ leagueZoneContributeAddProgress: number }>('leagueConfig');

/** The league of a player whose rank gives him a right there. */
function leagueWithRight(store: Store, right: string): bigint {
  const { leagueId = 0n, leagueLevel = 0 } = store.get('CmdPlayerLeagueInfo') ?? {};
  if (!leagueId || !mayRank(leagueLevel, right)) throw new Refusal(keyed('no_right'));
  return leagueId;
}

/** Forts of leagues on the map. */
export const answers: Handlers = {
  CmdLeagueZoneBuildReqMsg({ id, x, y }, { game, store }) {
    const league = leagueWithRight(store, 'zoneBuild');
    const { forts } = worldOf(game);
    forts.build(league, id, { x, y });
    return { tlCmdLeagueZone: forts.infosOf(league) };
  },

  CmdLeagueZoneDestroyReqMsg({ leagueZoneIndex }, { game, store }) {
    worldOf(game).forts.takeDown(leagueWithRight(store, 'zoneRecycle'), leagueZoneIndex);
    return { isSuccess: true };
  },

  CmdLeagueZoneContributeInfoReqMsg(_, { game, store }) {
    const { id } = leaguesOf(game).of(store);
    return { ...fortGifts(store), cmdLeagueZone: worldOf(game).forts.growing(id) };
  },

  CmdLeagueZoneContributeReqMsg({ isDiamondContribute, leagueZoneIndex }, session) {
    const { game, store } = session;
    const league = leagueWithRight(store, 'zoneContribute');
    const { forts } = worldOf(game);
    forts.checkGrowing(league, leagueZoneIndex);
    payForFort(session, isDiamondContribute);
    if (forts.grow(league, leagueZoneIndex, progress)) giveToAll(game, league, BUILT, store.get('CmdPlayer')!.name);
    showToOthers(session.game, leagueOf(session.store), session.store);
    const cmdLeagueZone = forts.infosOf(league).find(({ refId }) => refId === leagueZoneIndex)!;
    return { ...fortGifts(store), cmdLeagueZone };
  },

  /** Strongholds that members hold. */
  CmdLeagueMajorCityReqMsg: (_, { game, store }) => ({
    tlCmdLeagueMajorCity: worldOf(game).strongholds.heldBy(leaguesOf(game).of(store).id),
  }),
};
