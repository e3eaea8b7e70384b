import { clock } from '../../../engine';
import { only } from '../../../framework/base/only';
import { FW } from '../../../framework/FW';
import { GamePanelMgrEventType } from '../../../framework/gsm/GamePanelMgr';
import { GameSceneMgrEventType } from '../../../framework/gsm/GameSceneMgr';
import type { AppGameUI } from '../../base/AppGameUI';
import { Game } from '../../Game';
import { CtrlImpl } from '../CtrlImpl';
import { DesktopHint } from './DesktopHint';
import { HudSets } from './HudSets';
import type { PanelMainWorldChange } from './PanelMainWorldChange';
import { UIMainRight } from './right/UIMainRight';
import { SceneSwitch } from './SceneSwitch';
import { synAvatar } from './synAvatar';

/** What it opens. Each file of a theme exports its functions by this name, and makes their types known here. */
const openers = import.meta.glob<object>(['./openers/*.ts', '!./openers/*.test.ts'], { eager: true, import: 'openers' });

/** What lies over city and world. */
export class CtrlUI extends CtrlImpl {
  static override readonly __cname: string = 'CtrlUI';

  static get instance(): CtrlUI {
    return only(CtrlUI);
  }

  /** From when on a video earns diamonds again, in seconds of the device's clock. */
  nextFreeDiamonds = 0;

  readonly synAvatar = synAvatar;

  private readonly sets = new HudSets();
  private readonly scenes = new SceneSwitch();
  private readonly desktopHint = new DesktopHint();

  constructor() {
    super(openers);
    FW.GameSceneMgr.eventProxy.addListener(GameSceneMgrEventType.eventLoadScene, this, this.adjustUIVisible);
    FW.GamePanelMgr.eventProxy.addListener(GamePanelMgrEventType.eventAdjustPanelByFull, this, this.adjustUIVisible);
  }

  override destroy(): void {
    FW.GameSceneMgr.eventProxy.removeCallerListener(this);
    FW.GamePanelMgr.eventProxy.removeCallerListener(this);
    clock.clearAll(this);
    super.destroy();
  }

  onExitGame(): Promise<void> {
    return this.sets.clear();
  }

  onReconnectEnd(success: boolean): void {
    if (success) FW.GameUIMgr.getGameUI(UIMainRight)?.onReconnectEnd();
  }

  /** Full screens and battles cover the whole HUD. At the end of the frame, once however often asked. */
  adjustUIVisible(): void {
    clock.defer(this, this.adjustUIVisible_);
  }

  private adjustUIVisible_(): void {
    if (FW.GameUIMgr.destroyed) return;
    FW.GameUIMgr.setMgrVisible(!Game.CtrlMgr.CtrlScene.onBattle && !FW.GamePanelMgr.existFullPanel());
  }

  // ---- Which parts there are ----

  get tlMainCityUI(): readonly AppGameUI[] {
    return this.sets.city;
  }

  get tlWorldUI(): readonly AppGameUI[] {
    return this.sets.world;
  }

  setMainCityUI(): Promise<void> {
    return this.sets.showCity();
  }

  /** With all parts hidden while the tutorial wants it so. */
  setWorldUI(): Promise<void> {
    return this.sets.showWorld();
  }

  /** What the player has while he is told how all began. */
  setStartGuideUI(): Promise<void> {
    return this.sets.showStart();
  }

  /** What he has while he learns to build. */
  setGuideBuildUI(): Promise<void> {
    return this.sets.showLesson();
  }

  setEmptyUI(): void {
    FW.GameUIMgr.setVisibleAll(false);
  }

  /** Frees the screen for a battle; `resetUI` brings back what the city had. */
  setBattleUI(): void {
    this.sets.giveWay();
  }

  async resetUI(): Promise<void> {
    await this.sets.comeBack();
  }

  get isShowWorldUI(): boolean {
    return this.sets.isWorldVisible;
  }

  setWorldUIVisible(visible: boolean): Promise<void> {
    return this.sets.setWorldVisible(visible);
  }

  /** The player wants to see the map alone: each part steps aside, as its view has it. */
  hideWorldUI(): void {
    this.sets.stepAside(true);
  }

  showWorldUI(): void {
    this.sets.stepAside(false);
  }

  // ---- From one scene to another ----

  /** Clouds that wait beside the screen, or those that are there already. */
  showPanelMainWorldChange(): Promise<PanelMainWorldChange | undefined> {
    return this.scenes.showClouds();
  }

  /** Covers the screen with clouds, unless others do so already. */
  showChangeLoadingAni(): Promise<void> {
    return this.scenes.cover();
  }

  /** Tells when nothing covers the screen any more. */
  closeChangeLoadingAni(callback?: () => unknown): void {
    this.scenes.uncover(callback);
  }

  /** One trip at a time, behind clouds. */
  changeScene(...trip: Parameters<SceneSwitch['travel']>): Promise<void> {
    return this.scenes.travel(...trip);
  }

  // ---- On hosts that can put the game on the desktop ----

  showAddDeskTipsInAndroidWxGame(): void {
    this.desktopHint.show();
  }

  hideAddDeskTipsInAndroidWxGame(): void {
    this.desktopHint.hide();
  }
}
