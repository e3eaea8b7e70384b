import { clock, tween } from '../../../engine';
import { FW } from '../../../framework/FW';
import { GamePanelMgrEventType } from '../../../framework/gsm/GamePanelMgr';
import { GameSceneMgrEventType } from '../../../framework/gsm/GameSceneMgr';
import type { UIClass } from '../../../framework/gsm/GameUIMgr';
import type { AppGameUI } from '../../base/AppGameUI';
import { Game } from '../../Game';
import { watchDeparture } from '../../stay/leaving';
import { CtrlImpl } from '../CtrlImpl';
import { veiled } from '../loading/veiled';
import { SCENE_TYPE } from './hud';
import type { HudParam } from './hud';
import { UIMainBottomMainCity } from './UIMainBottomMainCity';
import { UIMainBottomWorld } from './UIMainBottomWorld';
import { UIMainChat } from './UIMainChat';
import { UIMainMainCityLeft } from './UIMainMainCityLeft';
import { UIMainRight } from './UIMainRight';
import { UIMainTask } from './UIMainTask';
import { UIMainUp } from './UIMainUp';
import { UIMainWarning } from './UIMainWarning';
import { UIMainWorldDistance } from './UIMainWorldDistance';
import { UIMainWorldLeft } from './UIMainWorldLeft';

/** Milliseconds in which the columns at the edges fade, and after which a drag isn't a tap any more. */
const FADE = 160;
const DRAG = 120;

type PartClass = UIClass<AppGameUI & { init(param: HudParam): void }>;

const CITY_PARTS: readonly PartClass[] = [
  UIMainChat,
  UIMainUp,
  UIMainTask,
  UIMainRight,
  UIMainBottomMainCity,
  UIMainMainCityLeft,
  UIMainWarning,
];

const WORLD_PARTS: readonly PartClass[] = [
  UIMainUp,
  UIMainChat,
  UIMainTask,
  UIMainRight,
  UIMainBottomWorld,
  UIMainWorldDistance,
  UIMainWorldLeft,
  UIMainWarning,
];

/** Sets that the tutorial has in the city, which is why a battle there may end with another one than the city's. */
type CitySet = 'setMainCityUI' | 'setStartGuideUI' | 'setGuideBuildUI';

/** Which parts of the HUD stand over the running scene. Parts of several sets are the same objects. */
export abstract class HudSets extends CtrlImpl {
  static override readonly __cname: string = 'HudSets';

  /** Built at the first entry, and only hidden and shown from then on. */
  tlMainCityUI: readonly AppGameUI[] = [];
  tlWorldUI: readonly AppGameUI[] = [];
  private worldVisible = true;
  private citySet: CitySet | undefined;
  private setBeforeBattle: CitySet | undefined;

  constructor() {
    super();
    FW.GameSceneMgr.eventProxy.addListener(GameSceneMgrEventType.eventLoadScene, this, this.adjustUIVisible);
    FW.GamePanelMgr.eventProxy.addListener(GamePanelMgrEventType.eventAdjustPanelByFull, this, this.adjustUIVisible);
  }

  override destroy(): void {
    FW.GameSceneMgr.eventProxy.removeCallerListener(this);
    FW.GamePanelMgr.eventProxy.removeCallerListener(this);
    clock.clearAll(this);
    super.destroy();
  }

  async onExitGame(): Promise<void> {
    this.tlMainCityUI = [];
    this.tlWorldUI = [];
    this.worldVisible = true;
    Game.ModelMgr.ModelPlayer.isHideWorldUI = false;
    await FW.GameUIMgr.removeAllGameUI();
  }

  // ---- Sets ----

  async setMainCityUI(): Promise<void> {
    // One that lacks a part is completed at the next entry
    const parts =
      this.tlMainCityUI.length === CITY_PARTS.length
        ? this.tlMainCityUI
        : await this.build('setMainCityUI', CITY_PARTS, SCENE_TYPE.CITY);
    if (!parts) return;
    this.tlMainCityUI = parts;
    this.show(parts, SCENE_TYPE.CITY);
    this.citySet = 'setMainCityUI';
  }

  /** With all parts hidden while the tutorial wants it so. */
  async setWorldUI(): Promise<void> {
    const parts =
      this.tlWorldUI.length === WORLD_PARTS.length
        ? this.tlWorldUI
        : await this.build('setWorldUI', WORLD_PARTS, SCENE_TYPE.WORLD);
    if (!parts) return;
    this.tlWorldUI = parts;
    this.show(parts, SCENE_TYPE.WORLD, this.worldVisible);
  }

  /** What the player has while he is told how all began. */
  setStartGuideUI(): Promise<void> {
    return this.setGuideUI('setStartGuideUI', [UIMainUp]);
  }

  /** What he has while he learns to build. */
  setGuideBuildUI(): Promise<void> {
    return this.setGuideUI('setGuideBuildUI', [UIMainUp, UIMainChat, UIMainTask, UIMainBottomMainCity]);
  }

  setEmptyUI(): void {
    FW.GameUIMgr.setVisibleAll(false);
  }

  /** Frees the screen for a battle; `resetUI` brings back what the city had. */
  setBattleUI(): void {
    this.setBeforeBattle = this.citySet;
    this.setEmptyUI();
  }

  async resetUI(): Promise<void> {
    if (this.setBeforeBattle) await this[this.setBeforeBattle]();
  }

  private async setGuideUI(key: CitySet, classes: readonly PartClass[]): Promise<void> {
    const parts = await this.build(key, classes, SCENE_TYPE.CITY);
    if (!parts) return;
    this.show(parts, SCENE_TYPE.CITY);
    this.citySet = key;
  }

  /** Nothing if the player leaves the game meanwhile. */
  private build(key: string, classes: readonly PartClass[], sceneType: SCENE_TYPE): Promise<AppGameUI[] | undefined> {
    const isLeft = watchDeparture();
    this.setEmptyUI();
    return veiled(key, async () => {
      const parts: AppGameUI[] = [];
      for (const type of classes) {
        const part = await FW.GameUIMgr.getOrAddGameUI(type, { sceneType });
        if (isLeft()) return undefined;
        if (part) parts.push(part);
      }
      return parts;
    });
  }

  private show(parts: readonly AppGameUI[], sceneType: SCENE_TYPE, visible = true): void {
    this.setEmptyUI();
    // Parts that the city has too would stay off the screen there
    if (Game.ModelMgr.ModelPlayer.isHideWorldUI) this.showWorldUI();
    for (const part of parts) {
      part.updateBySceneType(sceneType);
      part.setVisible(visible);
    }
  }

  // ---- What is seen of them ----

  get isShowWorldUI(): boolean {
    return this.worldVisible;
  }

  async setWorldUIVisible(visible: boolean): Promise<void> {
    if (visible === this.worldVisible) return;
    this.worldVisible = visible;
    if (visible) await this.setWorldUI();
    else for (const part of this.tlWorldUI) part.setVisible(false);
  }

  /** The player wants to see the map alone: each part steps aside, as its view has it. */
  hideWorldUI(): void {
    Game.ModelMgr.ModelPlayer.isHideWorldUI = true;
    this.playWorldUI('t0');
  }

  showWorldUI(): void {
    Game.ModelMgr.ModelPlayer.isHideWorldUI = false;
    this.playWorldUI('t1');
  }

  private playWorldUI(transition: 't0' | 't1'): void {
    for (const { com } of this.tlWorldUI) com?.getTransition(transition)?.play();
  }

  setMainRightUIVisible(visible: boolean): void {
    FW.GameUIMgr.getGameUI(UIMainRight)?.setUIVisible(visible);
  }

  setUIMainCityLeftVisible(visible: boolean): void {
    FW.GameUIMgr.getGameUI(UIMainMainCityLeft)?.setUIVisible(visible);
  }

  /** Leaves the city to the player while he drags something through it. */
  setSidesVisible(visible: boolean): void {
    const { GameUIMgr } = FW;
    const columns = [
      GameUIMgr.getGameUI(UIMainRight)?.com?.tm('组件_容器'),
      GameUIMgr.getGameUI(UIMainMainCityLeft)?.com?.tm('组件_容器'),
    ];
    for (const column of columns)
      if (column) tween(column, { alpha: visible ? 1 : 0 }, FADE, { delay: visible ? 0 : DRAG, replace: true });
  }

  /** Full screens and battles cover the whole HUD. At the end of the frame, once however often asked. */
  adjustUIVisible(): void {
    clock.defer(this, this.adjustUIVisible_);
  }

  private adjustUIVisible_(): void {
    if (FW.GameUIMgr.destroyed) return;
    FW.GameUIMgr.setMgrVisible(!Game.CtrlMgr.CtrlScene.onBattle && !FW.GamePanelMgr.existFullPanel());
  }
}
