import { clock, guarded, stopTweens, tween } from '../../engine';
import { Graph } from '../../uikit';
import { EventProxy } from '../event/EventProxy';
import { FW } from '../FW';
import type { TaskQueue } from '../task/TaskQueue';
import { AwaitingPanels } from './AwaitingPanels';
import type { ActivityClass, Given, Param } from './classes';
import { GameActivityMgr } from './GameActivityMgr';
import type { GamePanel } from './GamePanel';
import { endActivity, startActivity } from './life';
import { forget, only } from '../base/only';

export enum GamePanelMgrEventType {
  startOpenPanel,
  finishOpenPanel,
  startSwitchTab,
  finishSwitchTab,
  eventAdjustPanelByFull,
  panelChangeState,
}

export interface GamePanelMgrEvents {
  /** An opening begins and ends, also one of which nothing comes: the loading veil lies between the two. */
  [GamePanelMgrEventType.startOpenPanel]: [className: string];
  [GamePanelMgrEventType.finishOpenPanel]: [className: string];
  [GamePanelMgrEventType.startSwitchTab]: [key: string];
  [GamePanelMgrEventType.finishSwitchTab]: [key: string];
  /** Full-screen panels have hidden what lies beneath them, or show it again. */
  [GamePanelMgrEventType.eventAdjustPanelByFull]: [];
  /** A panel has come, gone or changed its place. */
  [GamePanelMgrEventType.panelChangeState]: [];
}

export type PanelClass<T extends GamePanel = GamePanel> = ActivityClass<T, [taskQueue: TaskQueue, gamePanelMgr: GamePanelMgr]>;

/** How dark it is beneath a window, and the milliseconds in which it gets so. */
export const DIMMED = 0.7;
const DIMMING = 180;

/** Sorting orders of pinned panels. */
const TOP = 1000;
const BOTTOM = 1;

/**
 * Keeps the open panels as a stack. All changes of it are queued, so openings and closings never overlap; what runs on the
 * queue itself, such as the `init` of a panel, may start one but must not wait for it.
 */
export class GamePanelMgr extends GameActivityMgr {
  static override readonly __cname: string = 'GamePanelMgr';

  static get instance(): GamePanelMgr {
    return only(GamePanelMgr);
  }

  readonly eventProxy = new EventProxy<GamePanelMgrEvents>();
  /** The last one is on top. */
  private panels: GamePanel[] = [];
  private readonly awaiting = new AwaitingPanels(this);
  /** Dims what lies beneath the highest panel that wants it, and keeps touches from it. */
  private readonly background = new Graph();

  constructor() {
    super(GameActivityMgr.sortingOrderPanel);
    const { background, gcomponent } = this;
    background.name = '背景';
    background.displayObject!.label = '背景';
    background.draw({ fillColor: '#000000', fillAlpha: DIMMED });
    background.opaque = true;
    background.visible = false;
    gcomponent.addChild(background);
    const fill = (): void => background.setSize(gcomponent.width, gcomponent.height);
    fill();
    gcomponent.on('resize', background, fill);
  }

  override destroy(): void {
    forget(this);
    clock.clearAll(this);
    this.eventProxy.destroy();
    super.destroy();
  }

  /**
   * Opens a panel, or brings the open one of its class to the top, whose `becomeTop` then gets the parameter. Nothing comes
   * of a panel that fails to start.
   */
  addGamePanel<T extends GamePanel>(panelClass: PanelClass<T>, ...[param]: Given<T>): Promise<T | undefined> {
    return this.taskQueue.queue(this, () => this.open(panelClass, param));
  }

  async removeGamePanel(panel: GamePanel, closingAll = false): Promise<void> {
    if (!panel.destroyed) await this.taskQueue.queue(this, () => this.close(panel, closingAll));
  }

  async removeGamePanelByName(className: string): Promise<void> {
    const panel = this.getGamePanelByClassName(className);
    if (panel) await this.removeGamePanel(panel);
  }

  removeGamePanelByClass(panelClass: PanelClass): Promise<void> {
    return this.removeGamePanelByName(panelClass.__cname);
  }

  // ---- Lookups ----

  /** The panel on top. */
  getRunningGamePanel(): GamePanel | undefined {
    return this.panels.at(-1);
  }

  /** From the bottom to the top. */
  getAllRunningGamePanel(): readonly GamePanel[] {
    return this.panels;
  }

  /** The panel on top, if it is of that class. */
  getRunningGamePanelByClassName(className: string): GamePanel | undefined {
    const top = this.getRunningGamePanel();
    return top?.className === className ? top : undefined;
  }

  getRunningGamePanelByClass<T extends GamePanel>(panelClass: PanelClass<T>): T | undefined {
    return this.getRunningGamePanelByClassName(panelClass.__cname) as T | undefined;
  }

  isRunningGamePanelByClass(panelClass: PanelClass): boolean {
    return !!this.getRunningGamePanelByClass(panelClass);
  }

  /** The lowest open panel of that class. */
  getGamePanelByClassName(className: string): GamePanel | undefined {
    return this.panels.find((panel) => panel.className === className);
  }

  getGamePanelByClass<T extends GamePanel>(panelClass: PanelClass<T>): T | undefined {
    return this.getGamePanelByClassName(panelClass.__cname) as T | undefined;
  }

  /** Whether the screen is free: no view is changing, and no panel is open but one that may be ignored. */
  isNoPanel(ignoreQueue = false): boolean {
    return (this.getRunningGamePanel()?.isIgnorePanel ?? true) && (ignoreQueue || !this.isWorking());
  }

  /** The same without exception. */
  isNoPanelNew(ignoreQueue = false): boolean {
    return !this.panels.length && (ignoreQueue || !this.isWorking());
  }

  isWorking(): boolean {
    return this.taskQueue.getIsRunning();
  }

  /** Whether the scene and the HUD are covered. */
  existFullPanel(): boolean {
    return this.panels.some((panel) => panel.isFull && !panel.isComing && panel.isVisible());
  }

  // ---- Panels that wait until no panel is open ----

  /** The highest weight opens first. */
  addGamePanelAwaitList<T extends GamePanel>(
    panelClass: PanelClass<T>,
    ...[param, weight = 0]: Given<T, [weight?: number]>
  ): void {
    this.awaiting.add(panelClass, param, weight);
  }

  isHaveAwaitList(): boolean {
    return this.awaiting.running;
  }

  /** Whether one of the class waits, is put aside or is opening just now, with such a parameter. */
  isAwaited<T extends GamePanel>(panelClass: PanelClass<T>, isSuch: (param: Param<T>) => boolean = () => true): boolean {
    return this.awaiting.has(panelClass.__cname, isSuch);
  }

  /** Whether there was one. */
  removeGamePanelAwaitListByClassName(className: string): boolean {
    return this.awaiting.remove(className);
  }

  /** Lets those that `removeAllGamePanelToTemp` has put aside wait again. */
  recoverAwaitListPanel(): void {
    this.awaiting.recover();
  }

  // ---- Closing many ----

  async removeAllGamePanel(): Promise<void> {
    this.awaiting.clear();
    this.awaiting.clearParked();
    await this.removeAllGamePanel_();
  }

  /** Puts those that wait aside instead of forgetting them. */
  async removeAllGamePanelToTemp(): Promise<void> {
    this.awaiting.park();
    await this.removeAllGamePanel_();
  }

  /** Closes all but those of the given classes. */
  async removeAllGamePanelEx(keep: readonly string[]): Promise<void> {
    this.awaiting.clear();
    await this.opened();
    const names = this.panels.map(({ className }) => className).filter((name) => !keep.includes(name));
    for (const name of names.reverse()) await this.removeGamePanelByName(name);
  }

  private async removeAllGamePanel_(): Promise<void> {
    await this.opened();
    for (let top; (top = this.getRunningGamePanel());) {
      await this.removeGamePanel(top, true);
      // One that was destroyed past the manager isn't closed, and would hold up the others for ever
      if (this.getRunningGamePanel() === top) this.panels.pop();
    }
  }

  /** Waits for panels that are still opening: they would come up after all others have closed. */
  private async opened(): Promise<void> {
    await this.taskQueue.queue(null, () => {});
  }

  // ---- Opening and closing ----

  private async open<T extends GamePanel>(panelClass: PanelClass<T>, param: unknown): Promise<T | undefined> {
    const { __cname: name } = panelClass;
    const { eventProxy } = this;
    eventProxy.dispatchEvent(GamePanelMgrEventType.startOpenPanel, name);
    const found = this.getGamePanelByClass(panelClass);
    if (found?.isUnique && found === this.getRunningGamePanel()) {
      guarded(found.becomeTopWrap, found, false, param);
      eventProxy.dispatchEvent(GamePanelMgrEventType.finishOpenPanel, name);
      return found;
    }
    let panel = found;
    if (found?.isUnique) this.raise(found, param);
    else {
      const loading = `show_panel: ${name}`;
      FW.setLoadTimeStart(loading);
      panel = await startActivity(() => new panelClass(this.taskQueue, this), param);
      if (panel) this.push(panel, param);
      FW.setLoadTimeEnd(loading);
    }
    eventProxy.dispatchEvent(GamePanelMgrEventType.finishOpenPanel, name);
    if (panel) eventProxy.dispatchEvent(GamePanelMgrEventType.panelChangeState);
    return panel;
  }

  /** Exchanges the places of an open panel and of the one on top. */
  private raise(panel: GamePanel, param: unknown): void {
    const { panels } = this;
    const former = panels.at(-1)!;
    panels[panels.indexOf(panel)] = former;
    panels[panels.length - 1] = panel;
    this.changeTop(former, panel, false, param);
  }

  private push(panel: GamePanel, param: unknown): void {
    const former = this.getRunningGamePanel();
    panel.container.isolated = true;
    this.gcomponent.addChild(panel.container);
    this.panels.push(panel);
    this.changeTop(former, panel, true, param);
  }

  private changeTop(former: GamePanel | undefined, panel: GamePanel, opened: boolean, param: unknown): void {
    this.updateGamePanelOrder();
    if (former) guarded(former.resignTopWrap, former);
    guarded(panel.becomeTopWrap, panel, opened, param);
    this.adjustPanelByFull();
  }

  private async close(panel: GamePanel, closingAll: boolean): Promise<void> {
    const former = this.getRunningGamePanel();
    if (panel.destroyed || !this.panels.includes(panel)) return;
    this.panels.splice(this.panels.indexOf(panel), 1);
    const { closeCallback, closeCallbackParam, closeCallbackCaller } = panel;
    this.adjustPanelByFull_();
    await endActivity(panel);
    if (closeCallback) guarded(closeCallback, closeCallbackCaller, closeCallbackParam);
    const top = this.getRunningGamePanel();
    const isNew = top && top !== former && !panel.isIgnoreCloseToBecomeTopOther;
    if (!closingAll && isNew && !top.isDestroyed() && top.isVisible()) guarded(top.becomeTopWrap, top, false);
    this.eventProxy.dispatchEvent(GamePanelMgrEventType.panelChangeState);
  }

  // ---- Order and visibility ----

  /** Gives the panels their sorting orders, and the background the place below the last one that wants it. */
  updateGamePanelOrder(): void {
    const { background, panels } = this;
    let order = 0;
    let top = TOP;
    let dims = false;
    for (const panel of panels) {
      const isPinned = panel.isSetTop || panel.isSetButtom;
      const wantsBackground = panel.hasBackground && panel.isVisible();
      dims ||= wantsBackground;
      if (isPinned) {
        panel.container.sortingOrder = panel.isSetTop ? top : BOTTOM;
        if (wantsBackground) background.sortingOrder = panel.container.sortingOrder - 1;
        // Leaves room for the background below the next one
        if (panel.isSetTop) top += 2;
        continue;
      }
      if (wantsBackground) background.sortingOrder = ++order;
      panel.container.sortingOrder = ++order;
    }
    if (dims && !background.visible) this.dim();
    background.visible = dims;
    if (panels.at(-1)?.isSetButtom) panels.unshift(panels.pop()!);
  }

  private dim(): void {
    const { background } = this;
    stopTweens(background);
    background.alpha = 0;
    tween(background, { alpha: 1 }, DIMMING);
  }

  /** Has full-screen panels hide what lies beneath, once at the end of the frame. */
  adjustPanelByFull(): void {
    clock.defer(this, this.adjustPanelByFull_);
  }

  /** Panels of other scenes than the running one stay as they are. */
  adjustPanelByFull_(): void {
    const scene = FW.GameSceneMgr.getRunningGameScene()?.className;
    let isCovered = false;
    for (let i = this.panels.length - 1; i >= 0; i--) {
      const panel = this.panels[i]!;
      if (panel.sceneName !== scene) continue;
      panel.setVisible(!isCovered);
      isCovered ||= panel.isFull && !panel.isComing;
    }
    // Only panels that can be seen have the background
    this.updateGamePanelOrder();
    this.eventProxy.dispatchEvent(GamePanelMgrEventType.eventAdjustPanelByFull);
  }

  hidSceneAllGamePanel(sceneName: string | undefined): void {
    this.setSceneVisible(sceneName, false);
  }

  showSceneAllGamePanel(sceneName: string | undefined): void {
    this.setSceneVisible(sceneName, true);
  }

  hidGamePanel(panel: GamePanel): void {
    panel.setVisible(false);
  }

  showGamePanel(panel: GamePanel): void {
    panel.setVisible(true);
  }

  private setSceneVisible(sceneName: string | undefined, visible: boolean): void {
    if (!sceneName) return;
    for (const panel of this.panels) if (panel.sceneName === sceneName) panel.setVisible(visible);
  }
}
