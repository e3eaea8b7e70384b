import type { CmdWorldPosition } from '../../../../src/netProto/messages';
import { rowsOf } from '../../../tables';
import { pay } from '../../goods';
import { leagueOf } from '../../people/leagues';
import { registerOf } from '../../people/register';
import { keyed, Refusal } from '../../requests';
import type { Handlers } from '../../requests';
import { fortsIn } from '../../war/realm';
import { WIDTH, zones } from '../../world/land';
import type { Cell } from '../../world/land';
import { worldOf } from '../../world/World';

const tokens = rowsOf<{ id: number; key: string }>('itemDaoJu');
/** `majorCityType` around the capital. */
const STRONGEST = 4;

/** Cells in a row of the world. */
const COLUMNS = 8 * WIDTH;

const cellOf = ({ x, y }: Cell): CmdWorldPosition => ({ x, y });

/** The map of the whole world. */
export const answers: Handlers = {
  /** Whoever has a league sees its cities and forts. Enemies only look on, without a role here. */
  CmdWorldRadarReqMsg(_, { game, role }) {
    const world = worldOf(game);
    const realm = { tlCmdWorldMajorCityLeague: world.strongholds.list(), tlCmdWorldBattleFort: fortsIn(game.id) };
    const league = role && leagueOf(role.store);
    if (!league) return realm;
    const leader = registerOf(game).membersOf(league)[0]?.player.id;
    const cities = world.citiesOf(league);
    const first = cities.find(({ id }) => id === leader);
    return {
      ...realm,
      leaderCmdWorldPosition: first && cellOf(first),
      memberTlCmdWorldPosition: cities.filter((city) => city !== first).map(cellOf),
      tlZoneCmdWorldPosition: world.forts
        .of(league)
        .map(({ gridId }) => ({ x: gridId % COLUMNS, y: Math.floor(gridId / COLUMNS) })),
    };
  },

  /** Guards come back at once for a token, a better one where they are strongest. */
  CmdMajorCityRefreshReqMsg({ worldZoneId }, { game, store }) {
    const key = zones.get(worldZoneId)?.majorCityType === STRONGEST ? 'item_gaojishuaxinling' : 'item_putongshuaxinling';
    const { strongholds } = worldOf(game);
    const price = [{ refId: tokens.find((item) => item.key === key)!.id, number: 1 }];
    if (!strongholds.isRecovering(worldZoneId)) throw new Refusal(keyed('no_such'));
    pay(store, price);
    strongholds.refresh(worldZoneId);
    return {};
  },
};
