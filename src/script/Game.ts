import { KeepAwake, Sprite, clock, stage } from '../engine';
import { BaseImpl } from '../framework/base/BaseImpl';
import { only } from '../framework/base/only';
import { logSink } from '../framework/base/log';
import { EngineUtil } from '../framework/EngineUtil';
import { FW } from '../framework/FW';
import type { AppGameCacheMgr } from './AppGameCacheMgr';
import type { CtrlMgr } from './controller/CtrlMgr';
import { EventCenterEventType } from './controller/EventCenter';
import type { AppEvents, EventCenter } from './controller/EventCenter';
import type { GameUtil } from './GameUtil';
import type { ModelMgr } from './model/ModelMgr';
import type { ModuleMgr } from './ModuleMgr';
import type { AppNetwork } from './net/AppNetwork';
import type { AppNetwork1 } from './net/AppNetwork1';
import type { RefMgr } from './ref/RefMgr';
import type { AppSdk } from './sdk/AppSdk';
import type { TaskQueueMgr } from './utils/TaskQueueMgr';

/** Hidden taps after which a tester may do what players may not. */
const TEST_TAPS = 5;
/** Above everything, the loading screen too. */
const TOP_ORDER = 99_999_999;
/** Milliseconds between two looks at how long nobody has touched the screen, and seconds after which it is kept awake. */
const SLEEP_CHECK = 3000;
const IDLE_SECONDS = 20;
/** Milliseconds within which two messages of one frame belong together. No frames pass while the app is hidden. */
const SAME_MOMENT = 100;
/** Milliseconds that the music waits, since scenes often change twice in a row. */
const MUSIC_DELAY = 500;

const WORLD_MUSIC = 'shijiebeijingyinyue';
const CITY_MUSIC = 'zhuchengyinyue';

type Place = 'SceneWorld' | 'SceneMainCity';
const isIn = (scene: Place): boolean => FW.GameSceneMgr.getRunningGameScene()?.className === scene;

/**
 * The application. All parts of the game reach each other through its slots, which it knows as types only; `StartUp` fills
 * them.
 */
export class Game extends BaseImpl {
  static override readonly __cname: string = 'Game';

  static get instance(): Game {
    return only(Game);
  }

  static TaskQueueMgr: TaskQueueMgr;
  static ModuleMgr: ModuleMgr;
  static EventCenter: EventCenter;
  static RefMgr: RefMgr;
  static ModelMgr: ModelMgr;
  static CtrlMgr: CtrlMgr;
  static AppSdk: AppSdk;
  static AppNetwork: AppNetwork;
  static AppNetwork1: AppNetwork1;
  static AppGameCacheMgr: AppGameCacheMgr;
  static GameUtil: GameUtil;

  /** The client has to stop: nothing is loaded or connected any more. */
  static mustExit = false;
  static isShow = true;
  /** Milliseconds of the wall clock. */
  static lastClickTime = Date.now();
  static clickTestTime = 0;

  // Frames of the last messages of the platform, which tells some of them twice
  private onShowCurrFrame = -1;
  private onHideCurrFrame = -2;
  private hideTime: number | undefined;
  private topTouchStage: Sprite | undefined;
  private noSleep: KeepAwake | undefined;
  private idleSeconds = 0;

  // ---- Words for the player ----

  static showTip(text: string): void {
    void Game.CtrlMgr.CtrlTip.showTip(text);
  }

  static showTipWait(): void {
    Game.showTip(FW.G_W('请稍等'));
  }

  static showTipWait1(): void {
    Game.showTip(FW.G_W('功能暂未开放，敬请期待'));
  }

  static showTipNotOpenNow(): void {
    Game.showTip(FW.G_W('暂未开放'));
  }

  static showTipIsLock(): void {
    Game.showTip(FW.G_W('暂未解锁'));
  }

  static showTipDoBusy(): void {
    Game.showTip(FW.G_W('操作过于频繁,请稍后再试'));
  }

  static showTipMaxLevel(): void {
    Game.showTip(FW.G_W('已经满级'));
  }

  static showTipDiamond(): void {
    Game.showTip(FW.G_W('钻石不足'));
  }

  static showTipGold(): void {
    Game.showTip(FW.G_W('金币不足'));
  }

  // ---- Where the player is ----

  static get onLogin(): boolean {
    return !!FW.GamePanelMgr.getGamePanelByClassName('SceneLogin');
  }

  static get onWorld(): boolean {
    return isIn('SceneWorld');
  }

  static get onMainCity(): boolean {
    return isIn('SceneMainCity');
  }

  // ---- Events ----

  static dispatchEvent<T extends EventCenterEventType>(type: T, ...payload: AppEvents[T]): void {
    Game.EventCenter.eventProxy.dispatchEvent(type, ...(payload as never));
  }

  static addListener<T extends EventCenterEventType, C extends object>(
    type: T,
    caller: C,
    handler: (this: C, ...payload: AppEvents[T]) => unknown,
  ): void {
    Game.EventCenter.eventProxy.addListener(type, caller, handler);
  }

  static removeCallerListener(caller: object): void {
    Game.EventCenter.eventProxy.removeCallerListener(caller);
  }

  // ---- Music ----

  /** Music of the place, once the tutorial has no music of its own any more. */
  static playMusicBg(): void {
    Game.stopMusicBg();
    if (Game.ModelMgr.ModelGuide.getIsFinish(100) || Game.ModelMgr.ModelGuide.getIsFinish(150))
      clock.once(MUSIC_DELAY, Game, Game.delayPlayMusicBg);
  }

  static delayPlayMusicBg(): void {
    Game.CtrlMgr.CtrlMusic.playMusic(Game.onWorld ? WORLD_MUSIC : CITY_MUSIC);
  }

  static playMusicOnReconnectEnd(): void {
    if (Game.onWorld) Game.CtrlMgr.CtrlMusic.playMusic(WORLD_MUSIC);
    else if (Game.onMainCity) Game.CtrlMgr.CtrlMusic.playMusic(CITY_MUSIC);
  }

  static stopMusicBg(): void {
    clock.clear(Game, Game.delayPlayMusicBg);
    Game.CtrlMgr.CtrlMusic.stopMusic();
  }

  // ---- Testers ----

  static showStageLogText(text: string): void {
    FW.showStageLogText(text);
  }

  /** Lists the functions that called, the nearest first; 0 for ten of them. */
  static traceInfo(depth = 1): void {
    if (!EngineUtil.onPC) return;
    const calls = new Error().stack?.split('\n').slice(2) ?? [];
    for (const [i, call] of calls.slice(0, depth || 10).entries()) logSink.write('log', `** --- ** ${i + 1}`, call.trim());
  }

  static get isClickTestOK(): boolean {
    return Game.clickTestTime >= TEST_TAPS;
  }

  /** Counts a hidden tap. The limits that it lifts are those of the client: the server has its own. */
  static addClickTestTime(): void {
    Game.clickTestTime++;
    logSink.write('log', 'clickTestTime', Game.clickTestTime);
    if (Game.isClickTestOK) FW.SdkConfig.isUseWhiteList = true;
  }

  // ---- Touches on the whole stage ----

  addBottomTouch(): void {
    stage.off('press', this, this.onTouch).on('press', this, this.onTouch);
  }

  private onTouch(): void {
    Game.lastClickTime = Date.now();
    this.idleSeconds = 0;
    this.disableNoSleep();
    Game.dispatchEvent(EventCenterEventType.appClick);
  }

  /** Lies over the hidden app: some platforms tell nothing of its return, so the first touch counts as one. */
  private setTopTouchVisible(visible: boolean): void {
    if (visible && !this.topTouchStage) {
      const layer = new Sprite();
      layer.label = 'topTouchStage';
      layer.setSize(stage.width, stage.height);
      layer.events.on('press', this, () => this.onAppShow());
      stage.addLayer(layer, TOP_ORDER);
      this.topTouchStage = layer;
    }
    if (this.topTouchStage) this.topTouchStage.visible = visible;
  }

  // ---- Shown and hidden ----

  /** With what a mini-game host tells of the way back. */
  onAppShow(told?: unknown): void {
    const { frame } = clock;
    const hidden = Date.now() - (this.hideTime ?? 0);
    const { CtrlLoading, CtrlMusic } = Game.CtrlMgr;
    this.setTopTouchVisible(false);
    this.log(`onShow: ${frame} ${this.onShowCurrFrame} ${this.onHideCurrFrame}`);
    this.onShowCurrFrame = frame;
    if (this.onHideCurrFrame === frame && hidden < SAME_MOMENT) this.warn('onShow onHideCurrFrame == currFrame');
    else {
      CtrlLoading.showLoading('game_on_show');
      if (this.hideTime) this.log(`onShow hideTime: ${hidden}`);
      Game.AppSdk.show(told);
    }
    Game.isShow = true;
    Game.AppNetwork.onShowEnd();
    Game.AppNetwork1.onShowEnd();
    CtrlLoading.removeLoadingByKey('game_on_show', false);
    CtrlMusic.playLastMusic();
    if (EngineUtil.onQQOrWxGame) CtrlMusic.playSound('jiemianguanbi');
  }

  onAppHide(): void {
    const { frame } = clock;
    this.log(`onHide: ${frame} ${this.onShowCurrFrame} ${this.onHideCurrFrame}`);
    this.onHideCurrFrame = frame;
    if (this.onShowCurrFrame === frame) {
      this.warn('onHide onShowCurrFrame == currFrame');
      return;
    }
    Game.isShow = false;
    this.setTopTouchVisible(true);
    this.hideTime = Date.now();
    Game.AppSdk.hide();
    Game.CtrlMgr.CtrlMusic.pauseLastMusic();
  }

  // ---- Libraries ----

  /** Reads ZIP archives; the tables wait for it. */
  async loadJSZipLib(): Promise<void> {
    await Game.ModuleMgr.needLibrary('zip');
  }

  // ---- Keeping the screen awake ----

  /** Watches from now on whether anybody touches the screen: a browser would let it go dark over a long battle. */
  startNoSleep(): void {
    if (EngineUtil.onMiniGame || EngineUtil.onNative || this.noSleep) return;
    this.noSleep = new KeepAwake();
    clock.loop(SLEEP_CHECK, this, this.checkSleep);
  }

  private checkSleep(): void {
    this.idleSeconds += SLEEP_CHECK / 1000;
    if (this.idleSeconds <= IDLE_SECONDS) return;
    this.idleSeconds = 0;
    this.noSleep?.enable();
  }

  private disableNoSleep(): void {
    this.noSleep?.disable();
  }
}
