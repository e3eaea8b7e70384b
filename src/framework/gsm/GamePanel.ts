import { stage } from '../../engine';
import { Component } from '../../uikit';
import { FW } from '../FW';
import type { TaskQueue } from '../task/TaskQueue';
import { GameActivtyWithTabMgr } from './GameActivtyWithTabMgr';
import { GamePanelMgrEventType } from './GamePanelMgr';
import type { GamePanelMgr } from './GamePanelMgr';
import type { GameTab } from './GameTab';

/** A window. Subclasses set the switches below as fields of their own, in their constructor or in `init`. */
export abstract class GamePanel extends GameActivtyWithTabMgr {
  static override readonly __cname: string = 'GamePanel';

  /** Opening the class again brings the open panel to the top. */
  isUnique = true;
  /** What lies beneath is dimmed. */
  hasBackground = true;
  /** A floating panel closes when the player taps beside its view. */
  isAddBackTouch = true;
  /** Panels that wait for a free screen don't wait for this one. */
  isIgnorePanel = false;
  /** The panel below isn't told that it is on top again when this one closes. */
  isIgnoreCloseToBecomeTopOther = false;
  isFloat = false;
  /** Covers the whole screen, so that panels beneath are hidden. */
  isFull = false;
  /** While it still comes in, what lies beneath can be seen. */
  isComing = false;
  /** Above all other panels. */
  isSetTop = false;
  /** Scene over which it is open. */
  sceneName: string | undefined;
  /** Set before the start: the panel takes care of its view itself. */
  notLoadCom = false;
  closeCallbackCaller: object | undefined;

  private setBottom = false;
  private _closeCallback: ((param: unknown) => unknown) | undefined;
  private _closeCallbackParam: unknown;

  constructor(
    taskQueue: TaskQueue,
    readonly gamePanelMgr: GamePanelMgr,
  ) {
    super(taskQueue);
  }

  /** Below all other panels. */
  get isSetButtom(): boolean {
    return this.setBottom;
  }
  set isSetButtom(bottom: boolean) {
    if (this.isSetTop) this.warn('panel的置顶属性已经为true置底属性设置无效');
    else this.setBottom = bottom;
  }

  override async initWrap(param?: unknown): Promise<void> {
    if (!this.notLoadCom) {
      const url = this.getComUrl();
      if (url) this.com = await this.createViewCom(url);
      else this.warn('comUrl null');
      if (this.com) this.placeView(this.com);
    }
    this.sceneName = FW.GameSceneMgr.getRunningGameScene()?.className;
    await super.initWrap(param);
  }

  /** Runs before `init`: a full panel's view is as large as the screen, any other stands in its middle. */
  protected placeView(view: Component): void {
    if (this.isFull) view.toFull();
    view.toCenterParent(this.container);
  }

  override async releaseWrap(param?: unknown): Promise<void> {
    await super.releaseWrap(param);
    this.removeThisViewCom();
  }

  override destroy(): void {
    this._closeCallback = undefined;
    this._closeCallbackParam = undefined;
    this.closeCallbackCaller = undefined;
    super.destroy();
  }

  /** Queued: what runs on the queue itself, such as `init`, must not wait for it. */
  async closePanel(): Promise<void> {
    this.destroying = true;
    await this.gamePanelMgr.removeGamePanel(this);
  }

  /** Runs after the panel has closed, on `closeCallbackCaller` if that is set. */
  setCloseCallback(callback: () => unknown): void;
  setCloseCallback<P>(callback: (param: P) => unknown, param: P): void;
  setCloseCallback(callback: (param: never) => unknown, param?: unknown): void {
    this._closeCallback = callback as (param: unknown) => unknown;
    this._closeCallbackParam = param;
  }

  get closeCallback(): ((param: unknown) => unknown) | undefined {
    return this._closeCallback;
  }

  get closeCallbackParam(): unknown {
    return this._closeCallbackParam;
  }

  /** Makes it a floating panel: unless `isAddBackTouch` forbids it, a tap beside the view closes it. */
  enableFloat(): void {
    if (this.isFloat) return;
    this.isFloat = true;
    stage.fingers.ignoreSecondTap();
    if (!this.isAddBackTouch) return;
    const beside = new Component().toFull();
    beside.opaque = true;
    this.container.addChildAt(beside, 0);
    beside.setClick(this, this.closePanel);
  }

  /**
   * Runs right after it has opened, with its parameter, and whenever it is on top again: with the new parameter if it was
   * opened anew, without one if a panel above has closed.
   */
  becomeTop(_opened: boolean, _param?: unknown): void {}
  /** Runs when another panel has come above it. */
  resignTop(): void {}

  becomeTopWrap(opened: boolean, param?: unknown): void {
    this.becomeTop(opened, param);
    this.getRunningGameTab()?.becomeTop(opened, param);
  }

  resignTopWrap(): void {
    this.getRunningGameTab()?.resignTop();
    this.resignTop();
  }

  /** For panels that refuse some tabs. */
  canSwitchTo(_tabName: string, _enterParam?: unknown, _managerName?: string): boolean {
    return true;
  }

  override async swithTo(tabName: string, enterParam?: unknown, managerName = 'default'): Promise<GameTab | undefined> {
    if (!this.canSwitchTo(tabName, enterParam, managerName)) return undefined;
    const tab = await super.swithTo(tabName, enterParam, managerName);
    const { eventProxy } = this.gamePanelMgr;
    const key = `${this.className}${managerName === 'default' ? '' : managerName}${tabName}`;
    eventProxy.dispatchEvent(GamePanelMgrEventType.startSwitchTab, key);
    eventProxy.dispatchEvent(GamePanelMgrEventType.finishSwitchTab, key);
    if (!enterParam || (enterParam as { needOpenSound?: boolean }).needOpenSound) this.playSwithSound();
    return tab;
  }

  override async chainSwitchTo(chain: readonly { tabName: string; enterParam?: unknown }[]): Promise<void> {
    const { eventProxy } = this.gamePanelMgr;
    const key = `${this.className}chainSwitchTo`;
    eventProxy.dispatchEvent(GamePanelMgrEventType.startSwitchTab, key);
    try {
      await super.chainSwitchTo(chain);
    } finally {
      // The loading veil waits for it
      eventProxy.dispatchEvent(GamePanelMgrEventType.finishSwitchTab, key);
    }
  }

  playSwithSound(): void {}

  removeThisViewCom(): void {
    if (this.getComUrl()) this.destroyViewCom();
  }
}
