import { Caption, loader, stage, statistics, storage } from '../engine';
import { BaseImpl } from '../framework/base/BaseImpl';
import { boot } from '../framework/boot';
import { EngineUtil } from '../framework/EngineUtil';
import { FW } from '../framework/FW';
import type { HostApi } from '../framework/hostApi';
import { neighbours } from '../framework/neighbours';
import { HostFileCache } from '../framework/sdk/HostFileCache';
import { miniGame } from '../framework/sdk/miniGame';
import { ownHost } from '../framework/sdk/ownHost';
import { SdkEventType } from '../framework/sdk/SdkBase';
import { Task } from '../framework/task/Task';
import { AsyncUtil } from '../framework/utils/AsyncUtil';
import { RETRY_PAUSE } from '../framework/utils/retryPause';
import { resetOnerror } from './ErrorReport';
import { Game } from './Game';
import { GameCollect } from './GameCollect';
import { AppSdkConfig } from './sdk/AppSdkConfig';
import { watchForNewRelease } from './net/newRelease';
import { preload } from './singletons';
import { timed } from '../framework/utils/timed';
import { AppKeyboardUtil } from './utils/AppKeyboardUtil';
import { UpdateUtil } from './utils/UpdateUtil';

/** Resource path of the last start. */
const BASE_PATH_ENTRY = 'fnLastBasePath';
/** Above the first loading screen. */
const TOP_LAYER = 99_999_980;
/** Milliseconds for the device to write it. */
const BEFORE_LEAVING = 300;

/** Brings the client from its first picture to the login scene. What it needs of the network it asks for until it has it. */
export class StartUp extends BaseImpl {
  static override readonly __cname: string = 'StartUp';

  start(): Promise<void> {
    timed('game_preload', preload);
    if (Game.AppSdk.isMisplaced) return this.refuse();
    this.listen();
    Game.instance.addBottomTouch();
    return this.initGameBaseInfo();
  }

  /** Whoever has put the edition here is to see it, though no view can be made yet. */
  private async refuse(): Promise<void> {
    const { sdkType = '' } = AppSdkConfig.instance;
    this.error(`The edition "${sdkType}" has no adapter for this host`);
    const text = FW.G_W('版本"{0}"不能在这里运行。\n请检查__sdkType。', sdkType);
    const caption = new Caption(text, { size: 28, outline: '#000000', align: 'center', valign: 'middle' });
    caption.position.set(stage.width / 2, stage.height / 2);
    stage.addLayer(caption, TOP_LAYER);
  }

  private listen(): void {
    const { instance } = Game;
    watchForNewRelease();
    const api = ownHost();
    if (api) return this.listenToHost(api);
    loader.whenBack = () => boot.renewLibs?.();
    stage.on('focus', instance, () => instance.onAppShow());
    stage.on('blur', instance, instance.onAppHide);
    if (EngineUtil.onPC) AppKeyboardUtil.instance.init();
    stage.on('resume', this, () => this.log('onAppShow_resume'));
    stage.on('pause', this, () => this.log('onAppHide_pause'));
  }

  private listenToHost(api: HostApi): void {
    const { instance } = Game;
    api.onMemoryWarning?.((told) => this.warn(`onMemoryWarningReceive: ${JSON.stringify(told) ?? 'null'}`));
    // The host showed the app when there was no client yet
    if ('firstOnShowRes' in boot) instance.onAppShow(boot.firstOnShowRes);
    delete boot.firstOnShowRes;
    api.onShow?.((told) => instance.onAppShow(told));
    api.onHide?.(() => instance.onAppHide());
    api.onAudioInterruptionEnd?.(() => {
      this.warn('onAudioInterruptionEnd');
      Game.CtrlMgr.CtrlMusic.playLastMusic();
    });
    api.onAudioInterruptionBegin?.(() => this.warn('onAudioInterruptionBegin'));
    api.setKeepScreenOn?.({ keepScreenOn: true });
    const cache = new HostFileCache(api);
    cache.install();
    neighbours.fileCache = cache;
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
    if (await timed('game_checkLocalRes', () => this.checkLocalRes())) return this.stop('removeCacheAll');
    if ((SdkConfig.isTestQuDao() && EngineUtil.onPC) || SdkConfig.isShowFps()) statistics.show();

    GameCollect.collect('check_version');
    const update = await timed('game_checkForMiniGameUpdate', () => AppSdk.checkForMiniGameUpdate());
    // The platform replaces the client and starts it again
    if (update) return this.stop(update);

    await this.initSdk();
    await this.loadConfiguration();
    FW.showStageLogText('startGame');
    await this.startGame();
    FW.setLoadTimeEnd('game_initGameBaseInfo');
  }

  private stop(reason: string): void {
    this.warn(reason);
    FW.showStageLogText(reason);
  }

  /**
   * Drops what a mini-game host has kept of other resources than those of this version, and closes the client, which so starts
   * without any of it. Answers whether it did.
   */
  private async checkLocalRes(): Promise<boolean> {
    const host = miniGame();
    const { basePath } = loader;
    const former = storage.get(BASE_PATH_ENTRY);
    if (!host || former === basePath) return false;
    this.warn(`lastBasePath: ${former || 'null'}, basePath: ${basePath || 'null'}`);
    if (former) await neighbours.fileCache?.removeAll();
    // If the device keeps no data, the client would close at each start
    if (!storage.set(BASE_PATH_ENTRY, basePath) || !former) return false;
    await Task.instance.delay(BEFORE_LEAVING);
    host.leave();
    return true;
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
