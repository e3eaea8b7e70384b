import { stage, statistics } from '../engine';
import { BaseImpl } from '../framework/base/BaseImpl';
import { EngineUtil } from '../framework/EngineUtil';
import { FW } from '../framework/FW';
import { SdkEventType } from '../framework/sdk/SdkBase';
import { AsyncUtil } from '../framework/utils/AsyncUtil';
import { RETRY_PAUSE } from '../framework/utils/retryPause';
import { resetOnerror } from './ErrorReport';
import { Game } from './Game';
import { GameCollect } from './GameCollect';
import { preload } from './singletons';
import { timed } from '../framework/utils/timed';
import { AppKeyboardUtil } from './utils/AppKeyboardUtil';
import { UpdateUtil } from './utils/UpdateUtil';

/** Brings the client from its first picture to the login scene. What it needs of the network it asks for until it has it. */
export class StartUp extends BaseImpl {
  static override readonly __cname: string = 'StartUp';

  start(): Promise<void> {
    timed('game_preload', preload);
    this.listen();
    Game.instance.addBottomTouch();
    return this.initGameBaseInfo();
  }

  private listen(): void {
    const { instance } = Game;
    stage.on('focus', instance, () => instance.onAppShow());
    stage.on('blur', instance, instance.onAppHide);
    if (EngineUtil.onPC && !EngineUtil.onQQOrWxGame) AppKeyboardUtil.instance.init();
    stage.on('resume', this, () => this.log('onAppShow_resume'));
    stage.on('pause', this, () => this.log('onAppHide_pause'));
  }

  private async initGameBaseInfo(): Promise<void> {
    const { SdkConfig } = FW;
    const { AppSdk } = Game;
    FW.setLoadTimeStart('game_initGameBaseInfo');
    FW.showStageLogText('before initLocalVersionData');
    await timed('game_initLocalVersionData', () => SdkConfig.initLocalVersionData());
    FW.showStageLogText('after initLocalVersionData');
    GameCollect.collectStart();
    FW.showStageLogText('after collectStart');
    SdkConfig.initBasePath();
    if ((SdkConfig.isTestQuDao() && EngineUtil.onPC) || SdkConfig.isShowFps()) statistics.show();

    GameCollect.collect('check_version');
    const update = await timed('game_checkForMiniGameUpdate', () => AppSdk.checkForMiniGameUpdate());
    if (update) {
      // The platform replaces the client and starts it again
      this.warn(update);
      FW.showStageLogText(update);
      return;
    }

    await this.initSdk();
    await this.loadConfiguration();
    FW.showStageLogText('startGame');
    await this.startGame();
    FW.setLoadTimeEnd('game_initGameBaseInfo');
  }

  private async initSdk(): Promise<void> {
    const { AppSdk } = Game;
    FW.showStageLogText('before initPlatform');
    GameCollect.collect('init_platform');
    await timed('game_initPlatform', () => AppSdk.initPlatform());
    FW.showStageLogText('before getVersionUpdateInfo');
    await timed('game_getVersionUpdateInfo', () => FW.SdkConfig.getVersionUpdateInfo());

    FW.showStageLogText('before sdk.init');
    GameCollect.collect('game_init');
    await timed('sdk_init', () => AsyncUtil.runUntil(() => AppSdk.sdk.init(), 0, RETRY_PAUSE));
    GameCollect.collect('game_init_result', 'ok');
    FW.showStageLogText('after sdk.init');

    AppSdk.dataPlacement(SdkEventType.open_game);
    AppSdk.dataPlacement(SdkEventType.open_engine);
    AppSdk.sendAdjustEvent('Open');
    for (const event of ['open_game', 'check_network', 'check_update', 'start_load_res'] as const)
      AppSdk.submitData(SdkEventType[event]);
    FW.showStageLogText('before checkLiuhai');
    GameCollect.collect('chek_bang');
    await timed('game_checkLiuhai', () => AppSdk.checkLiuhai());
  }

  /** What the operator has set for the channel, and the published names of the files. */
  private async loadConfiguration(): Promise<void> {
    const { SdkConfig } = FW;
    const given = Game.AppSdk.sdk.getGameChannelId();
    if (given) SdkConfig.setChannelName(given);
    const channel = SdkConfig.getChannelName();
    FW.showStageLogText(`before loadGameInfo channel: ${channel || 'null'}`);
    GameCollect.collect('load_gameInfo');
    await timed('game_loadGameInfo', () => SdkConfig.loadGameInfo(channel));
    SdkConfig.afterLoadGameInfo();
    Game.AppSdk.submitData(SdkEventType.check_forced_update);

    FW.showStageLogText('before initVersionFileList');
    GameCollect.collect('init_versionFileList');
    await timed('game_initVersionFileList', () => UpdateUtil.instance.initVersionFileList());
    UpdateUtil.instance.resetLoadFileFunc();
  }

  /** A build that a store reviews stays at its first picture. */
  private async startGame(): Promise<void> {
    resetOnerror();
    if (!Game.AppSdk.isSwitchCheckGame()) await Game.CtrlMgr.CtrlLogin.loadSceneLogin();
  }
}
