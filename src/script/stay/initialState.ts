/*
 * Requests the role's state from the server and spreads the answer over the models. Once these are
 * filled, takeUp registers two listeners for the game and sends the first reports. The caller gets
 * the outcome in either case and has to look for rsp or errMsg itself.
 */
import { guarded } from '../../engine';
import { NetSocket } from '../../framework/net/NetSocket';
import type { CmdPlayerEnterRspMsg } from '../../netProto/messages';
import { EventCenterEventType } from '../controller/EventCenter';
import { Game } from '../Game';
import { GameCollect } from '../GameCollect';
import type { GameUtil } from '../GameUtil';
import type { Outcome } from '../net/messages';

export type InitialState = Outcome<'CmdPlayerEnterReqMsg'>;

/** The caches have taken up their rows before anything else of the answer is looked at. */
export async function askInitialState(game: GameUtil): Promise<InitialState> {
  const state = await Game.AppNetwork.sendOrTell('CmdPlayerEnterReqMsg', {}, '进入失败');
  // Without an answer no model is touched and no listener is added.
  if (state.rsp) guarded(takeUp, null, state.rsp, game);
  else game.warn(state.errMsg);
  return state;
}

function takeUp(answer: CmdPlayerEnterRspMsg, game: GameUtil): void {
  const { ModelCrossService: crossServer } = Game.ModelMgr;
  const { ModelActivity, ModelLocalGameCache, ModelPlayer, ModelServer, ModelTime } = Game.ModelMgr;
  ModelTime.setServerTimeByPlayerEnter(answer.serverTime);
  ModelTime.startDate = answer.startDate;
  ModelActivity.cmdGameActivity = answer.cmdGameActivity;
  ModelActivity.isOpenNewServerFight = answer.taskPrepareOpen;
  ModelLocalGameCache.take(answer.tlCmdPlayerClientFunction);
  ModelPlayer.firstLeagueHelpState = answer.getLeagueFirstTips;
  ModelPlayer.saveDragon = answer.saveDragon;
  ModelPlayer.changeFlagTimes = answer.changeFlagTimes;
  crossServer.battleCrossServerId = answer.battleCrossServerId;
  crossServer.worldServerId = answer.worldServerId;

  // An id that is already selected stays; an empty one is filled from the player in the caches,
  // which is why their rows must be there first.
  ModelServer.selectPlayerId ||= ModelPlayer.getCmdPlayer()?.id;
  NetSocket.msgEventProxy.addListener('CmdLeagueHelpBroMsg', game, game.showLeagueHelpTips);
  // The listener serves a change of day during the stay, the direct call at the end the entry
  // itself.
  Game.addListener(EventCenterEventType.theNextDay, game, game.sdkAdjust_2ndDayLogin);
  GameCollect.onInitLevel();
  Game.AppSdk.sendAdjustEvent('Open_D');
  void game.sdkAdjust_2ndDayLogin();
}
