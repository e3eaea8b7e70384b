import type { LeagueRight } from '../../../../src/script/ref/rows/league';
import { rowsOf } from '../../../tables';
import { keyed, Refusal } from '../../requests';
import type { Handlers } from '../../requests';
import type { Store } from '../../Store';
import { worldOf } from '../../world/World';

const ranks = new Map(rowsOf<LeagueRight>('leagueRight').map(({ key, needLevel }) => [key, needLevel]));

/** The league of a player whose rank gives him a right there. */
function leagueWithRight(store: Store, right: string): bigint {
  const { leagueId = 0n, leagueLevel = 0 } = store.get('CmdPlayerLeagueInfo') ?? {};
  if (!leagueId || !ranks.get(right)!.includes(leagueLevel)) throw new Refusal(keyed('no_right'));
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
};
