import { clock } from '../../engine';
import { settled } from '../../framework/base/result';
import { GameCacheMgr } from '../../framework/cache/GameCacheMgr';
import type { CmdPlayerWait } from '../../netProto/messages';
import { AntiAddictionUtil } from '../AntiAddictionUtil';
import { Game } from '../Game';
import type { GameUtil } from '../GameUtil';

/** By hand: nobody is asked to reconnect. */
export async function closeSockets(): Promise<void> {
  await Game.AppNetwork.closeSocketManual();
  await Game.AppNetwork1.closeSocketManual();
}

/** Ends what a stay has begun. The hooks still find the role's state. */
export const lastSteps = (game: GameUtil): (() => unknown)[] => [
  () => clock.clear(game, game.dispatchSubmit),
  () => AntiAddictionUtil.instance.stoptUserOnlineUpadate(),
  () => game.callOffGuide(),
  () => game.onExitInApp(),
  () => game.onExitGame(),
  () => GameCacheMgr.instance.clearAll(),
];

/**
 * After an entry that has failed. A connection left open would bring the player in by itself once it breaks, and rows left in
 * the caches would mix with those of the next role.
 */
export async function abandonEntry(): Promise<void> {
  await closeSockets();
  Game.ModelMgr.ModelCrossService.clearData();
  GameCacheMgr.instance.clearAll();
}

/** The same once the role's state was there: part of the game may have begun. */
export async function abandonStay(game: GameUtil): Promise<void> {
  for (const step of [closeSockets, ...lastSteps(game)]) await settled(step);
}

/** Keeps the place in the queue that a full server may have given, which ends the login. */
export function keepPlace(place: CmdPlayerWait | null | undefined, serverId: number | undefined): string | undefined {
  if (!place || place.waitIndex <= 0) return undefined;
  const { ModelServer } = Game.ModelMgr;
  ModelServer.cmdPlayerWait = place;
  ModelServer.waitServerId = serverId;
  return 'server_queue';
}
