import type { CmdWorldBattleFort, CmdWorldMajorCityLeague } from '../../../src/netProto/messages';
import { zones } from '../world/land';
import { BATTLE, BLUE, enemyOf, fortsOf, holderOf, isAtWar, phaseNow, RED } from './serverWar';

/** `leagueColor` of each side, which both see alike. */
const COLORS = new Map<number, number>([
  [RED, 5],
  [BLUE, 8],
]);

const forts = [...zones.values()].filter(({ battleFortType }) => battleFortType);

/** The enemy stands left of each fort of a server: from there he fights for it. */
const isBridgehead = (server: number, zone: number): boolean =>
  forts.some(({ battleFortType, id }) => id - 1 === zone && fortsOf(server).includes(battleFortType!));

/** Whether the radar tells of a fort in place of what else stands in a zone. */
export const showsFort = (server: number, zone: number): boolean => isAtWar(server) && !!zones.get(zone)?.battleFortType;

/** To whom a zone of a world belongs during a war: to the server of whoever holds its stronghold, if he isn't at home there. */
export function landOf(server: number, zone: number, holder = server): Partial<CmdWorldMajorCityLeague> {
  if (!isAtWar(server)) return {};
  const serverId = isBridgehead(server, zone) ? enemyOf(server) : holder;
  return { serverId, color: COLORS.get(serverId) ?? 0, battle: phaseNow() === BATTLE && serverId !== server };
}

/** Forts of a world. Those of the enemy are in his, and nobody holds them here. */
export const fortsIn = (server: number): CmdWorldBattleFort[] =>
  isAtWar(server)
    ? forts.map(({ battleFortType: type = 0 }) => ({ type, serverId: fortsOf(server).includes(type) ? holderOf(type) : 0 }))
    : [];
