import type { Component } from '../../uikit';
import { stopListening } from '../event/listening';
import { GameActivity } from './GameActivity';
import type { GameTab } from './GameTab';
import { GameTabMgr, TAB_BAR } from './GameTabMgr';
import type { TabParam } from './TabParam';

const DEFAULT = 'default';

/** An activity with rows of tabs, each under a name. Tabs are such activities too, so they nest. */
export abstract class GameActivtyWithTabMgr extends GameActivity {
  static override readonly __cname: string = 'GameActivtyWithTabMgr';

  readonly tabMgrMap = new Map<string, GameTabMgr>();

  override destroy(): void {
    for (const manager of this.tabMgrMap.values()) manager.destroy();
    super.destroy();
  }

  addTabMgr(tabParams: readonly TabParam[], managerName = DEFAULT): void {
    this.assert(!this.tabMgrMap.has(managerName), '无法重复添加tabMgr');
    this.tabMgrMap.set(managerName, new GameTabMgr(this, tabParams));
  }

  async removeTabMgr(): Promise<void> {
    for (const [name, manager] of this.tabMgrMap) {
      await manager.removeTab();
      manager.destroy();
      this.tabMgrMap.delete(name);
    }
  }

  getTabMgr(managerName = DEFAULT): GameTabMgr | undefined {
    return this.tabMgrMap.get(managerName);
  }

  async _switchTo(tabName: string, enterParam?: unknown, managerName = DEFAULT): Promise<GameTab | undefined> {
    return this.getTabMgr(managerName)?.switchTo(tabName, enterParam);
  }

  /**
   * Shows a tab, and in it the first tab of each row that has none running. Switches are queued: what runs on the queue
   * itself, such as `init`, may start one but must not wait for it.
   */
  async swithTo(tabName: string, enterParam?: unknown, managerName = DEFAULT): Promise<GameTab | undefined> {
    const tab = await this._switchTo(tabName, enterParam, managerName);
    if (!tab) this.error('GameActivtyWithTabMgr swithTo gameTab null');
    let inner = tab;
    while (inner) {
      const manager: GameTabMgr | undefined = inner.getTabMgr();
      inner = manager?.getRunningGameTab() ? undefined : await manager?.switchToDefault();
    }
    return tab;
  }

  getRunningGameTab(managerName = DEFAULT): GameTab | undefined {
    return this.getTabMgr(managerName)?.getRunningGameTab();
  }

  /** Shows a tab, then one in that tab, and so on, until one doesn't come. */
  async chainSwitchTo(chain: readonly { tabName: string; enterParam?: unknown }[]): Promise<void> {
    let view: GameActivtyWithTabMgr | undefined = this;
    for (const { tabName, enterParam } of chain) {
      view = await view._switchTo(tabName, enterParam);
      if (!view) return;
    }
  }

  /** Enters the running tabs. */
  async enterWrap(enterParam: unknown, firstTime: boolean): Promise<void> {
    for (const manager of this.tabMgrMap.values()) await manager.enterRunningTab(enterParam, firstTime);
  }

  /** Exits the running tabs. */
  async exitWrap(_param?: unknown): Promise<void> {
    for (const manager of this.tabMgrMap.values()) await manager.exitRunningTab();
  }

  override async releaseWrap(param?: unknown): Promise<void> {
    this.destroying = true;
    stopListening(this);
    for (const manager of this.tabMgrMap.values()) await manager.releaseWrap();
    await super.releaseWrap(param);
  }

  /** For views that show badges on their tabs. */
  updateRedDot(): void {}

  /** Shows or hides the badge of a tab, counted from 1. */
  setTabRedDot(tabNumber: number, shown: boolean, count = 0): void {
    const button = this.com?.tm(TAB_BAR, `pbtn_${tabNumber - 1}`) as Component | undefined;
    button?.tmc('红点')?.select(shown ? '是' : '否');
    const words = shown && button?.tm('组件_红点', 'title');
    if (words) words.text = count ? String(count) : '';
  }
}
