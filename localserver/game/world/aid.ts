import type { CmdBaseAidRecord, CmdMarchPlayerInfo } from '../../../src/netProto/messages';
import type { Sent } from '../../../src/script/net/messages';
import type { Role } from '../../accounts';
import { armyRow, garrisonAt } from './garrisons';
import { isFriendly } from './homes';
import { CITY } from './things';
import type { World } from './World';

/** Friends whose armies stand in a player's city. */
export function helpersOf(world: World, role: Role): Sent<CmdMarchPlayerInfo>[] {
  const home = world.homeOf(role);
  return (home ? garrisonAt(world, home) : []).map(({ cmdBasePlayer, marchId, tlCmdWorldDefendInfoSoldier = [] }) => ({
    cmdBasePlayer,
    marchId,
    tlCmdMarchSoldierInfo: tlCmdWorldDefendInfoSoldier.map(({ number, soldierRefId }) => ({ refId: soldierRefId, num: number })),
  }));
}

/** Who has come to help, and when. */
export function visitsOf(world: World, role: Role): Sent<CmdBaseAidRecord>[] {
  const home = world.homeOf(role);
  return world.guards.helpers.flatMap(({ city, march }) => {
    const row = home && city === role.id ? armyRow(world, home, march) : undefined;
    if (!row) return [];
    const soldierNum = (row.tlCmdWorldDefendInfoSoldier ?? []).reduce((sum, { number = 0 }) => sum + number, 0);
    return [{ cmdBasePlayer: row.cmdBasePlayer, soldierNum, arriveTime: march.startTime }];
  });
}

/** That friends who aren't played send to one city. */
const MOST = 2;

/** The nearest friend who isn't there yet sends an army, if there is one. */
export function askForHelp(world: World, role: Role, isThere = false): void {
  const home = world.homeOf(role);
  if (!home || helpersOf(world, role).length >= MOST) return;
  const coming = new Set([...world.marches.all().values()].map(({ playerId }) => playerId));
  const friend = world.nearest(
    home,
    (thing) => thing.worldType === CITY && thing !== home && isFriendly(thing, role) && !coming.has(thing.id),
  );
  if (!friend || world.roleOf(friend.id)) return;
  world.guards.help(friend, home, isThere);
  // Though nobody may look at the map
  void world.run();
}
