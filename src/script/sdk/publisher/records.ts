/*
 * Builds the two records that the publisher gets, one for a payment and one for an event of the
 * role, out of the game's models. Both read the current player at the moment of the call and
 * answer undefined if there is none. Nothing is kept between calls, and both take the guild's data
 * from the same helper.
 */
import type { PayOrder } from '../../../framework/sdk/records';
import type { SubmittedData } from '../../../framework/sdk/SdkBase';
import { Game } from '../../Game';
import type { Payment, RoleData } from './PublisherSdk';

/**
 * An event that stands in no row here ends roleDataOf with undefined. A type of 0 would do the
 * same, because it is tested for truth.
 */
const TYPES: ReadonlyMap<SubmittedData, RoleData['type']> = new Map([
  ['EnterGame', 1],
  ['CreateRole', 2],
  ['RoleUplevel', 4],
]);

interface Guild {
  readonly guildId?: string;
  readonly guildName?: string;
  readonly guildLevel?: string;
}

function guildOf(): Guild {
  const league = Game.ModelMgr.ModelLeague.getCmdPlayerLeagueInfo();
  // Spreading the empty record adds no guild fields at all.
  if (!league?.leagueId) return {};
  const { leagueId, leagueName, leagueLevel } = league;
  // Level 0 still goes out as '0'; just null and undefined are left out.
  return { guildId: String(leagueId), guildName: leagueName, guildLevel: leagueLevel == null ? undefined : String(leagueLevel) };
}

/** Nothing while nobody is in the game. */
export function paymentOf({ serverid, serverName, queryId, price, name, linkId }: PayOrder): Payment | undefined {
  const player = Game.ModelMgr.ModelPlayer.getCmdPlayer();
  return (
    player && {
      guildLevel: guildOf().guildLevel,
      serverId: serverid,
      serverName,
      roleId: String(player.id),
      roleName: player.name,
      roleLevel: String(player.level),
      outOrderid: queryId,
      pext: queryId,
      money: String(price),
      productName: name,
      productId: linkId,
    }
  );
}

/** Nothing for what the publisher doesn't want to hear of. */
export function roleDataOf(event: SubmittedData, gameAccountId: string): RoleData | undefined {
  const type = TYPES.get(event);
  const player = Game.ModelMgr.ModelPlayer.getCmdPlayer();
  if (!type || !player) return undefined;
  const serverId = Game.AppSdk.getEnterServerId();
  // extend1 is the device's time in whole seconds: 1999 ms gives '1'.
  return {
    ...guildOf(),
    fighting: Number(player.fightPower),
    balance: String(player.diamond),
    type,
    gameAccountId,
    serverId: String(serverId),
    serverName: Game.ModelMgr.ModelServer.getServerInfoById(serverId)?.name,
    roleId: String(player.id),
    roleName: player.name,
    level: String(player.level),
    vipLevel: String(player.vipLevel),
    region: '0',
    extend1: String(Math.floor(Date.now() / 1000)),
    extend2: '',
  };
}
