import { clock } from '../../engine';
import { BaseImpl } from '../../framework/base/BaseImpl';
import { boot } from '../../framework/boot';
import { FW } from '../../framework/FW';
import { SdkEventType } from '../../framework/sdk/SdkBase';
import { AsyncUtil } from '../../framework/utils/AsyncUtil';
import { AntiAddictionUtil } from '../AntiAddictionUtil';
import { Game } from '../Game';
import { GameCollect } from '../GameCollect';
import type { GameUtil } from '../GameUtil';
import { abandonStay } from './ending';
import { watchDeparture } from './leaving';

/** Section of the tutorial with which a new role begins. */
const OPENING = 100;
/** Players below this level have other things to read than the operator's notice. */
const NOTICE_LEVEL = 4;
const RECHARGE_TRIES = 3;
/** Milliseconds until the platform is told of the role. */
const SUBMIT_DELAY = 1500;

/** Brings a role whose state is there into the city. */
export async function enterMainCity(game: GameUtil): Promise<void> {
  // A connection lost on the way brings him out, and perhaps in again, before this ends
  const isLeft = watchDeparture();
  try {
    await arrive(game, isLeft);
  } catch (error) {
    if (!isLeft()) await abandonStay(game);
    throw error;
  }
  void followAccount(game, isLeft);
}

/** While the login scene or a former change lasts, `changeAccount` only forgets the account. This does the rest. */
async function followAccount(game: GameUtil, isLeft: () => boolean): Promise<void> {
  await FW.Task.waitUntil(() => isLeft() || !Game.onLogin);
  if (!isLeft() && Game.ModelMgr.ModelServer.userOpenId === '-1') await game.changeAccount(!Game.AppSdk.getAccountInfo());
}

async function arrive(game: GameUtil, isLeft: () => boolean): Promise<void> {
  await game.onEnterGame();
  if (isLeft()) return;
  GameCollect.collect('start_main_scene');
  await Game.CtrlMgr.CtrlMainCity.loadSceneMainCity();
  if (isLeft()) return;
  await game.afterEnterScene();
  await Game.CtrlMgr.CtrlMainCity.awaitLoadMapImage();
  if (isLeft()) return;
  GameCollect.collect('enter_main_scene');
  if (Game.ModelMgr.ModelGuide.getIsFinish(OPENING)) Game.AppSdk.submitData(SdkEventType.enter_mainScene);
  Game.playMusicBg();
}

export async function afterEnterScene(game: GameUtil): Promise<void> {
  const isLeft = watchDeparture();
  await game.onEnterInApp();
  if (isLeft()) return;
  game.loadRecharge(RECHARGE_TRIES);
  game.loadResAfterEnterScene();
  const showsNotice = game.isNeedShowNotice && (Game.ModelMgr.ModelPlayer.getCmdPlayer()?.level ?? 0) >= NOTICE_LEVEL;
  game.isNeedShowNotice = false;
  if (showsNotice) await Game.CtrlMgr.CtrlTip.showPanelNotice(false, undefined, true);
  void Game.ModelMgr.ModelScrollNotice.requerstScrollNotice();
  if (!showsNotice) await showOpening();
  if (isLeft()) return;
  // The notice leads to the tutorial by itself
  if (!showsNotice) void game.autoStartGuide();

  Game.AppSdk.submitData('EnterGame');
  clock.once(SUBMIT_DELAY, game, game.dispatchSubmit);
  game.delayProbe.netDelayCheckLogic();
  Game.instance.startNoSleep();
  AntiAddictionUtil.instance.startUserOnlineUpadate();
  game.isAfterEnterScene = true;
  if (BaseImpl.showLog) BaseImpl.showLog = isLogWanted();
}

async function showOpening(): Promise<void> {
  void Game.ModelMgr.ModelNotice.requestNotice();
  if (Game.ModelMgr.ModelGuide.getIsFinish(OPENING)) return;
  const { PackageMgr } = FW;
  const { CtrlGuide } = Game.CtrlMgr;
  const needs = [PackageMgr.addUIPackage('guideAni'), CtrlGuide.loadGuideStartSound(), CtrlGuide.loadGuideStartAniBg()];
  await AsyncUtil.runTlPromise(needs, false);
  await CtrlGuide.showPanelGuideAni();
}

const isLogWanted = (): boolean =>
  boot._showViewLog_ === 1 || boot._stageLogText_ === 1 || FW.SdkConfig.isTestQuDao() || FW.SdkConfig.isShowFps();
