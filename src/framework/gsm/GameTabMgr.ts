/*
 * Keeps the tabs of one view and lets at most one of them be the running one. A switch is checked,
 * queued, checked again, and then exits the old tab, starts the new one if needed and enters it.
 * Only after that do the button row and the tab's callback follow. A tab whose start or entry
 * throws is ended and replaced by a fresh instance under the same name, and then none is running.
 * Owners also call in here to enter, exit and release the tabs along with themselves.
 */
import { guarded, reportFault } from '../../engine';
import type { Component } from '../../uikit';
import { BaseImpl } from '../base/BaseImpl';
import { settled } from '../base/result';
import type { GameActivtyWithTabMgr } from './GameActivtyWithTabMgr';
import type { GameTab } from './GameTab';
import { endActivity } from './life';
import type { TabParam } from './TabParam';

/** Child of a view that holds the buttons of its tabs. */
export const TAB_BAR = '通用_弹窗_分页';

/** The tabs of one row of buttons. All are made at once, but each is started when it is first shown. */
export class GameTabMgr extends BaseImpl {
  static override readonly __cname: string = 'GameTabMgr';

  readonly com: Component | undefined;
  readonly gameTabMap = new Map<string, GameTab>();
  readonly defaultTabName: string | undefined;
  /**
   * Undefined before the first switch and after a tab failed to show.
   */
  runningGameTab: GameTab | undefined;
  private readonly bar: Component | undefined;

  constructor(
    readonly context: GameActivtyWithTabMgr,
    tabParams: readonly TabParam[],
  ) {
    super();
    this.com = context.com;
    this.assert(this.com, ' context.com null');
    this.bar = this.com?.tm(TAB_BAR) as Component | undefined;
    this.defaultTabName = tabParams[0]?.tabName;
    // A row that has this child gets no button wiring here, but its controllers are still set.
    const hasButtons = this.bar && !this.bar.tm('分页列表');
    tabParams.forEach((tabParam, index) => {
      // Set before `wireButton`, which finds the button by it: index 0 belongs to `pbtn_0`.
      tabParam.index = index;
      if (hasButtons) this.wireButton(tabParam);
      // Names are the keys of the map, so a second tab of the same name would take the place of
      // the first.
      this.assert(!this.gameTabMap.has(tabParam.tabName), `无法重复添加同名tab:${tabParam.tabName}`);
      this.make(tabParam);
    });
    this.bar?.tmc('分页数')?.select(String(tabParams.length));
  }

  override destroy(): void {
    // Guarded one by one, so that a throwing tab does not keep the others from being destroyed.
    for (const tab of this.gameTabMap.values()) guarded(tab.destroy, tab);
    super.destroy();
  }

  /** Queued: what runs on the queue itself, such as the `init` of a panel, must not wait for it. */
  async switchTo(tabName: string, enterParam?: unknown): Promise<GameTab | undefined> {
    const fault = tabName ? this.whyNot(tabName) : 'tabName null';
    if (fault) this.error(`switchToGameTab ${fault}`);
    // `canSwitchTo` is asked when the switch is requested, not again when its turn in the queue
    // comes.
    if (fault || !this.canSwitchTo(tabName, enterParam)) return undefined;
    return this.context.taskQueue.queue(this, () => this.change(tabName, enterParam));
  }

  async switchToDefault(): Promise<GameTab | undefined> {
    return this.defaultTabName === undefined ? undefined : this.switchTo(this.defaultTabName);
  }

  canSwitchTo(_tabName: string, _enterParam?: unknown): boolean {
    return true;
  }

  getGameTab(tabName: string): GameTab | undefined {
    return this.gameTabMap.get(tabName);
  }

  getAllTab(): ReadonlyMap<string, GameTab> {
    return this.gameTabMap;
  }

  getRunningGameTab(): GameTab | undefined {
    return this.runningGameTab;
  }

  /** Enters the running tab again, when its owner is entered. */
  async enterRunningTab(enterParam: unknown, firstTime: boolean): Promise<void> {
    const tab = this.runningGameTab;
    // A failure here also replaces the tab and leaves none running.
    if (tab && !tab.isEnter) await this.carryOut(tab, () => tab.enterWrap(enterParam, firstTime));
  }

  async exitRunningTab(): Promise<void> {
    const tab = this.runningGameTab;
    if (tab?.isEnter) await settled(() => tab.exitWrap());
  }

  async releaseWrap(): Promise<void> {
    for (const tab of this.gameTabMap.values()) await releaseTab(tab);
  }

  /** Releases and destroys all tabs; no switch begins any more. */
  async removeTab(): Promise<void> {
    // Set before the first wait, so that switches already in the queue are refused by `whyNot`
    // when they run.
    this.destroying = true;
    for (const [name, tab] of this.gameTabMap) {
      await releaseTab(tab);
      this.gameTabMap.delete(name);
      guarded(tab.destroy, tab);
    }
  }

  private async change(tabName: string, enterParam: unknown): Promise<GameTab | undefined> {
    // The tabs or their owner may have gone while this waited in the queue.
    const fault = this.whyNot(tabName);
    if (fault) {
      this.error(`switchToGameTab ${fault}`);
      return undefined;
    }
    const tab = this.gameTabMap.get(tabName)!;
    // Neither `enter` nor the callback runs again for the tab that is already running.
    if (tab === this.runningGameTab) return tab;
    // Needs the old `runningGameTab`, so it must come before the assignment below.
    await this.exitRunningTab();
    this.runningGameTab = tab;
    const { tabParam } = tab;
    const shown = await this.carryOut(tab, async () => {
      const firstTime = !tab.isInit;
      if (firstTime) await tab.initWrap(tabParam.param);
      // The tab already counts as running while `initWrap` is awaited, so `enterRunningTab` may
      // have entered it by now.
      if (!tab.isEnter) await tab.enterWrap(enterParam, firstTime);
    });
    if (!shown) return undefined;
    const chosen = this.bar?.tmc('选中');
    // Reached only after a successful show; a failed one leaves the row on its former page.
    if (chosen) chosen.selectedIndex = tabParam.index;
    // A callback that throws does not undo the switch, as the tab is already shown.
    if (tabParam.fcallback) guarded(tabParam.fcallback, tabParam, tab);
    return tab;
  }

  /** A tab that fails to show itself gives way to a new one, so that the player can try again. */
  private async carryOut(tab: GameTab, step: () => Promise<void>): Promise<boolean> {
    const { tabParam } = tab;
    try {
      await step();
      return true;
    } catch (error) {
      reportFault(error);
      await endActivity(tab);
      this.runningGameTab = undefined;
      // The new instance has `isInit` false, so the next switch runs its `init` with the same
      // parameter again.
      this.make(tabParam);
      return false;
    }
  }

  private make(tabParam: TabParam): void {
    const { context } = this;
    const tab = new tabParam.class(context.taskQueue, context, tabParam);
    this.gameTabMap.set(tabParam.tabName, tab);
    this.com?.addChild(tab.container);
  }

  private wireButton({ index, tabName, title }: TabParam): void {
    // The button is looked up only if there is a title, so an untitled tab's button gets no click
    // from here.
    const button = title && (this.bar!.tm(`pbtn_${index}`) as Component | undefined);
    if (!button) return;
    button.setClick(this, this.clickButton, [tabName]);
    const words = button.tm('title');
    if (words) words.text = title;
  }

  private clickButton(tabName: string): void {
    // Goes through the owner's `swithTo` rather than `switchTo` here, so a click takes the same
    // way as a switch asked of the view.
    void this.context.swithTo(tabName);
  }

  private whyNot(tabName: string): string | undefined {
    const tab = this.gameTabMap.get(tabName);
    // Once removal has begun, a tab still in the map is reported as missing too.
    if (!tab || this.destroying) return `gameTab null: ${tabName}`;
    if (tab.destroyed) return `gameTab destroyed true: ${tabName}`;
    return this.context.destroyed ? `gameTab.parent destroyed true: ${tabName}` : undefined;
  }
}

/**
 * Exits before it releases, and does only what the tab has been through: one that was never shown
 * gets neither. `settled` keeps a throwing hook from stopping the release of the next tabs.
 */
async function releaseTab(tab: GameTab): Promise<void> {
  tab.destroying = true;
  if (tab.isEnter) await settled(() => tab.exitWrap());
  if (tab.isInit) await settled(() => tab.releaseWrap());
}
