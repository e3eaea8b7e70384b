/*
 * Collects the positions for the map of the world, and lets strongholds take a step when a zone is
 * refreshed.
 */
import type { CmdWorldPosition } from '../../../src/netProto/messages';
import { leagueInfo } from '../leagues';
import { keyed, Refusal } from '../requests';
import type { Handlers } from '../requests';
import { WIDTH, zones } from '../world/land';
import type { Cell } from '../world/land';
import { fortsOf } from '../world/leagueLand';
import { worldOf } from '../world/World';

/** Cells in a row of the world. */
const COLUMNS = 8 * WIDTH;

/**
 * Copies the two coordinates alone, so that nothing else of a city goes into the answer.
 */
const cellOf = ({ x, y }: Cell): CmdWorldPosition => ({ x, y });

/** The map of the whole world. */
export const answers: Handlers = {
  /** Whoever has a league sees its cities and forts. */
  CmdWorldRadarReqMsg(_, { game, store }) {
    const world = worldOf(game);
    const tlCmdWorldMajorCityLeague = world.strongholds.list();
    const league = store.get('CmdPlayerLeagueInfo')?.leagueId;
    if (!league) return { tlCmdWorldMajorCityLeague };
    const leader = leagueInfo(game).leaderPlayer?.id;
    const cities = world.citiesOf(league);
    // The leader's city has a field of its own and is left out of the members. If it isn't found,
    // this is undefined and the filter keeps every city.
    const first = cities.find(({ id }) => id === leader);
    // Forts are known by a gridId that counts cells row by row: 2 * COLUMNS + 5 becomes x 5, y 2.
    return {
      tlCmdWorldMajorCityLeague,
      leaderCmdWorldPosition: first && cellOf(first),
      memberTlCmdWorldPosition: cities.filter((city) => city !== first).map(cellOf),
      tlZoneCmdWorldPosition: fortsOf(league).map(({ gridId }) => ({ x: gridId % COLUMNS, y: Math.floor(gridId / COLUMNS) })),
    };
  },

  /** Everybody hears anyway of what changes. */
  CmdMajorCityRefreshReqMsg({ worldZoneId }, { game }) {
    if (!zones.has(worldZoneId)) throw new Refusal(keyed('no_such'));
    worldOf(game).strongholds.step();
    return {};
  },
};
