import type { StepResult } from '../../framework/base/result';
import { GameCacheMgr } from '../../framework/cache/GameCacheMgr';
import { FW } from '../../framework/FW';
import { AppGameCacheMgr } from '../AppGameCacheMgr';
import { veiled } from '../controller/loading/veiled';
import { LoginUtil } from '../controller/login/LoginUtil';
import { Game } from '../Game';
import type { GameUtil } from '../GameUtil';
import type { Outcome, RequestName } from '../net/messages';
import { keepPlace } from './ending';
import { wordsFor } from './refusals';

/** A step's failure, or nothing. */
type Failure = string | undefined;

const CANNOT_SEND = 'fail, isCanSendSocket false';
/** How often the way to the home server is looked at, and the milliseconds between. */
const HOME_TESTS = 10;
const HOME_PAUSE = 666;

/** Logs the role in on the new connection and brings the caches up to date, while the player stays where he is. */
export async function reconnectServer(game: GameUtil): Promise<StepResult> {
  game.log('reconnectServerEasy start');
  const renew = async (): Promise<Failure> => checkSocket() ?? (await logInAgain(game)) ?? (await renewState(game));
  const failure = await veiled('net_reconnectServerEasy', renew);
  if (failure) game.warn(failure);
  game.log('reconnectServerEasy end');
  return failure;
}

const checkSocket = (): Failure => (Game.AppNetwork.isCanSendSocket() ? undefined : CANNOT_SEND);

async function logInAgain(game: GameUtil): Promise<Failure> {
  await game.onReconnectStart();
  const outcome = await LoginUtil.instance.playerLogin(undefined, { isReconnect: true });
  const { rsp } = outcome;
  if (!rsp) return failureOf(outcome);
  const place = keepPlace(rsp.cmdPlayerWait, Game.ModelMgr.ModelServer.selectServerId);
  if (place) return place;
  const failure = LoginUtil.instance.getLoginFailure(rsp.status);
  if (failure) Game.AppNetwork.giveUp(wordsFor(rsp.status));
  else game.log('reconnectServerEasy 角色登录成功');
  return failure;
}

/** A server that has answered won't say anything else the next time. */
function failureOf({ errMsg, isRefused }: Outcome<RequestName>): Failure {
  if (isRefused) Game.AppNetwork.giveUp(Game.ModelMgr.ModelMultiLanguage.getLanguageContent(errMsg));
  return errMsg;
}

/** Rows that the server doesn't send again are gone there; they leave the caches once everything has come. */
async function renewState(game: GameUtil): Promise<Failure> {
  const caches = GameCacheMgr.instance;
  caches.updateLastCacheKeyAll();
  const state = await game.playerEnter();
  if (!state.rsp) return failureOf(state);
  const outdated = await AppGameCacheMgr.instance.updateSubCache();
  // What was asked for in vain says nothing about the server's rows
  const failure = checkSocket();
  if (!failure) caches.fixCacheByLastCacheKeyAll(outdated);
  return failure;
}

/** Takes part in the war between servers again, if the role has. */
export async function reconnectCrossServer(game: GameUtil): Promise<StepResult> {
  game.log('reconnectCrossServer start');
  const failure = await joinAgain(game);
  if (failure) game.warn(failure);
  game.log('reconnectCrossServer end');
  return failure;
}

async function joinAgain(game: GameUtil): Promise<Failure> {
  const { ModelCrossService: crossServer } = Game.ModelMgr;
  if (!Game.AppNetwork1.isCanSendSocket()) return CANNOT_SEND;
  if (!crossServer.checkIsOpen()) return '没有跨服战了';
  crossServer.checkWorldIsCrossService();
  if (crossServer.loginModeLst === undefined) return undefined;
  crossServer.loginModeLst = undefined;
  if (!crossServer.checkNeedReconnect()) {
    game.log('现在不用重连');
    return undefined;
  }
  if (!(await isHomeConnected(game))) return '本服socket还没有连接';
  if (!crossServer.checkIsOpen()) return '没有跨服战了';
  if (await crossServer.checkConnectCrossServerAndLogin()) return undefined;
  // The login has closed the connection for good, so nobody else tells of the end
  void game.onReconnectEnd1(false);
  return 'checkConnectCrossServer fail';
}

/** The home server has to let the role go over; its connection may be on its way too. */
async function isHomeConnected(game: GameUtil): Promise<boolean> {
  const { netSocket } = Game.AppNetwork;
  if (netSocket.isCanSendAndNotReconnecting()) return true;
  game.log('本服socket没有连接');
  for (let test = 1; ; test++) {
    const isConnected = netSocket.isCanSendAndNotReconnecting();
    game.log(`本服socket连接状态: ${isConnected}`);
    if (isConnected || test === HOME_TESTS) return isConnected;
    await FW.Task.unscaledDelay(HOME_PAUSE);
  }
}
