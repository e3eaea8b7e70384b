import { GameCacheMgr } from '../../framework/cache/GameCacheMgr';
import type { CmdPlayerWait } from '../../netProto/messages';
import { Game } from '../Game';

/** By hand: nobody is asked to reconnect. */
export async function closeSockets(): Promise<void> {
  await Game.AppNetwork.closeSocketManual();
  await Game.AppNetwork1.closeSocketManual();
}

/**
 * After an entry that has failed. A connection left open would bring the player in by itself once it breaks, and rows left in
 * the caches would mix with those of the next role.
 */
export async function abandonEntry(): Promise<void> {
  await closeSockets();
  GameCacheMgr.instance.clearAll();
}

/** Keeps the place in the queue that a full server may have given, which ends the login. */
export function keepPlace(place: CmdPlayerWait | null | undefined, serverId: number | undefined): string | undefined {
  if (!place || place.waitIndex <= 0) return undefined;
  const { ModelServer } = Game.ModelMgr;
  ModelServer.cmdPlayerWait = place;
  ModelServer.waitServerId = serverId;
  return 'server_queue';
}
