import { GameCacheMgr } from '../../framework/cache/GameCacheMgr';
import { FW } from '../../framework/FW';
import { NetSocket } from '../../framework/net/NetSocket';
import type { CmdPlayerEnterRspMsg } from '../../netProto/messages';
import { EventCenterEventType } from '../controller/EventCenter';
import { Game } from '../Game';
import { GameCollect } from '../GameCollect';
import type { GameUtil } from '../GameUtil';
import type { SendFailure } from '../net/messages';

export interface InitialState {
  readonly rsp: CmdPlayerEnterRspMsg | undefined;
  readonly errMsg: string | undefined;
}

/** The caches have taken up their rows before anything else of the answer is looked at. */
export async function askInitialState(game: GameUtil): Promise<InitialState> {
  let told: SendFailure;
  const rsp = await Game.AppNetwork.send(
    'CmdPlayerEnterReqMsg',
    {},
    game,
    (answer) => takeUp(answer, game),
    (failure) => {
      told = failure;
    },
  );
  if (rsp) return { rsp, errMsg: undefined };
  const errMsg = (typeof told === 'string' ? told : told?.content) || FW.G_W('进入失败');
  game.warn(errMsg);
  return { rsp: undefined, errMsg };
}

function takeUp(answer: CmdPlayerEnterRspMsg, game: GameUtil): void {
  const { ModelCrossService: crossServer } = Game.ModelMgr;
  const { ModelActivity, ModelPlayer, ModelServer, ModelTime } = Game.ModelMgr;
  ModelTime.setServerTimeByPlayerEnter(answer.serverTime);
  ModelTime.startDate = answer.startDate;
  ModelActivity.cmdGameActivity = answer.cmdGameActivity;
  ModelActivity.isOpenNewServerFight = answer.taskPrepareOpen;
  const settings = GameCacheMgr.instance.getLocalCache('LocalStorage');
  for (const { key, value } of answer.tlCmdPlayerClientFunction) settings.update(key, value);
  ModelPlayer.firstLeagueHelpState = answer.getLeagueFirstTips;
  ModelPlayer.saveDragon = answer.saveDragon;
  ModelPlayer.changeFlagTimes = answer.changeFlagTimes;
  crossServer.battleCrossServerId = answer.battleCrossServerId;
  crossServer.worldServerId = answer.worldServerId;

  ModelServer.selectPlayerId ||= ModelPlayer.getCmdPlayer()?.id;
  NetSocket.msgEventProxy.addListener('CmdLeagueHelpBroMsg', game, game.showLeagueHelpTips);
  Game.addListener(EventCenterEventType.theNextDay, game, game.sdkAdjust_2ndDayLogin);
  GameCollect.onInitLevel();
  Game.AppSdk.sendAdjustEvent('Open_D');
  void game.sdkAdjust_2ndDayLogin();
}
