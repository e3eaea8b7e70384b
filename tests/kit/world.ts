import { BIRTH_ZONE } from '../../localserver/game/world/land';
import { worldOf } from '../../localserver/game/world/World';
import { ProtoCoder } from '../../src/framework/net/ProtoCoder';
import type { CmdWorldPoint } from '../../src/netProto/messages';
import { Game } from '../../src/script/Game';
import type { Player } from './game';
import { enterGame, settled } from './game';
import { until } from '.';

/** Where the player's city stands. */
export const CITY = { x: 100, y: 180 } as const;

/** Gives the role a city on the map, which is all that stands there. */
export function foundCity({ player, server }: Player): void {
  const { id } = player.role!;
  const point = worldPoint(101, CITY.x, CITY.y, { id, range: 2 }, ['CmdWorldPlayerExtend', { cmdBasePlayer: { id } }]);
  server.answers.CmdWorldInfoReqMsg = () => ({ tlCmdWorldPoint: [point] });
  server.answers.CmdWorldExitReqMsg = () => ({});
  player.put('CmdPlayer', { level: 5, worldZoneId: 3003, ...CITY });
}

/** The same as `enterGame`, with the player on the map before his city. */
export async function enterWorld(name?: string): Promise<Player> {
  const client = await enterGame(name);
  foundCity(client);
  await settled();
  await Game.CtrlMgr.CtrlUI.goToWorld();
  await until(() => Game.onWorld && !Game.CtrlMgr.CtrlLoading.isShowLoading());
  return client;
}

/** The same as `enterGame`, with a player of that level whose city stands on the server's own map. */
export async function enterSettled(level = 30): Promise<Player> {
  const client = await enterGame();
  const { player, server } = client;
  player.change(() => {
    worldOf(server).settle(player.role!, BIRTH_ZONE);
    player.store.put('CmdPlayer', { level });
  });
  await settled();
  return client;
}

/** Columns of the sample world. */
const COLUMNS = 320;

/** Something on the map as a server tells of it, with what it adds for things of its kind. */
export function worldPoint(
  worldType: number,
  minX: number,
  minY: number,
  more: Partial<CmdWorldPoint> = {},
  extension?: Extension,
): CmdWorldPoint {
  const gridId = minY * COLUMNS + minX;
  const cmdGameExtend = extension && { clazzName: extension[0], message: ProtoCoder.encodeDataByName(...extension) };
  const rest = { level: 1, name: '', range: 1, fromServerId: 0, cmdGameExtend: cmdGameExtend ?? null };
  return { gridId, id: BigInt(gridId), minX, minY, worldType, ...rest, ...more };
}

type Extension = [clazzName: string, message: object];
