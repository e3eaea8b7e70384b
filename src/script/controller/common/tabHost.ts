import type { GameActivtyWithTabMgr } from '../../../framework/gsm/GameActivtyWithTabMgr';
import type { GameTab } from '../../../framework/gsm/GameTab';
import { TabParam } from '../../../framework/gsm/TabParam';
import type { TabClass } from '../../../framework/gsm/TabParam';
import type { Component, ViewAddress } from '../../../uikit';
import { inFrames } from '../../base/panelView';
import { Game } from '../../Game';
import type { ViewListTabItem } from '../../view/ViewListTabItem';

/** A tab of a panel or page. The class that it opens is given it, with whatever else it carries. */
export interface TabEntry {
  /** Left out where the host itself shows what its tabs are about. */
  _class?: TabClass;
  /** By which code knows the tab; the name of its class by default. */
  className?: string;
  /** Words on its button. */
  btnPage: string;
  /** With what its host was opened, and its place, from 0. The host sets them. */
  param?: unknown;
  index?: number;
}

// oxlint-disable-next-line typescript/no-explicit-any -- what a mixin must take
type HostBase = (abstract new (...args: any[]) => GameActivtyWithTabMgr) & { readonly __cname: string };

/** Adds a row of tabs to a base of panels or of pages. */
export function withTabs<B extends HostBase>(Base: B) {
  abstract class TabHost extends Base {
    // Subclasses set these as fields of their own

    /** In the order of their buttons; the first one is shown at first. */
    _tlBtnList: TabEntry[] = [];
    /** Tabs open pages. Else the host shows what each is about, in `swithTab`. */
    _isTabCreateClass = true;
    _isCreateListItem = true;
    /** Buttons of another look than the designed one. */
    _tabListDefaultItem: ViewAddress | undefined;

    /** With what it was opened. */
    protected _param: unknown;
    private _viewListTabItem: ViewListTabItem | undefined;
    private _isChosen = false;

    override async initWrap(param?: unknown): Promise<void> {
      this._param = param;
      await super.initWrap(param);
    }

    override async releaseWrap(param?: unknown): Promise<void> {
      await super.releaseWrap(param);
      this._viewListTabItem = undefined;
    }

    // ---- For subclasses ----

    /** Runs before a tab is shown that the player or code has chosen. */
    swithTab(_className: string): void {}

    canSwitchTo(_className: string, _enterParam?: unknown, _managerName?: string): boolean {
      return true;
    }

    /** To be called once, in `init`. */
    initTab(): void {
      const entries = this._tlBtnList;
      entries.forEach((entry, index) => {
        entry.className ??= entry._class!.__cname;
        entry.param = this._param;
        entry.index = index;
      });
      this._viewListTabItem = inFrames(this.com, '分页列表') as ViewListTabItem | undefined;
      if (this._isTabCreateClass) this.addTabMgr(entries.map((entry) => new TabParam(entry._class!, entry.className, entry)));
      if (!this._isCreateListItem) return;
      const words = entries.map(({ btnPage }) => btnPage);
      this.tabs?.showTabs(words, this, this.tapTab, this._tabListDefaultItem);
    }

    // ---- Switching ----

    /** A tab that isn't there gives way to the first one. */
    swithToTab(className: string): void {
      if (!this.tabs) return;
      if (!this.getTabData(className)) this.swithToDefaultTab();
      else if (this.canSwitchTo(className)) this.chooseTab(className);
      else this.chooseAnother(className);
    }

    private chooseTab(className: string): void {
      this._isChosen = true;
      this.swithTab(className);
      void this.swithTo(className);
    }

    /** A host that has just opened shows some tab, also when the wanted one is refused. */
    private chooseAnother(refused: string): void {
      if (this._isChosen) return;
      const names = this._tlBtnList.map(({ className }) => className!);
      const open = names.find((name) => name !== refused && this.canSwitchTo(name));
      if (open) this.chooseTab(open);
    }

    swithToDefaultTab(): void {
      const [first] = this._tlBtnList;
      if (first) this.swithToTab(first.className!);
    }

    /** The same without `swithTab`. */
    override async swithTo(className: string): Promise<GameTab | undefined> {
      const { tabs } = this;
      if (!tabs) return undefined;
      const entry = this.getTabData(className);
      if (!entry) {
        this.error(`要切的分页不存在：${className}`);
        this.swithToDefaultTab();
        return undefined;
      }
      if (!this.canSwitchTo(className)) return undefined;
      this._isChosen = true;
      tabs.choose(entry.index!);
      if (this._isTabCreateClass) return super.swithTo(className);
      Game.CtrlMgr.CtrlMusic.playSound('yeqianqiehuan');
      return undefined;
    }

    private tapTab(index: number): void {
      this.swithToTab(this._tlBtnList[index]!.className!);
    }

    // ---- Tabs and their buttons, counted from 0 ----

    getTabData(className: string): this['_tlBtnList'][number] | undefined {
      return this._tlBtnList.find((entry) => entry.className === className);
    }

    getTabDataIndex(className: string): number {
      return this.getTabData(className)?.index ?? -1;
    }

    getComTab(index: number): Component | undefined {
      return this.tabs?.getComTab(index);
    }

    override setTabRedDot(index: number, shown: boolean, count?: number): void {
      this.tabs?.setTabRedDot(index, shown, count);
    }

    loadTabIcon(index: number, url: string): void {
      this.tabs?.loadTabIcon(index, url);
    }

    private get tabs(): ViewListTabItem | undefined {
      if (!this._viewListTabItem) this.error('_viewListTabItem null 不能使用该方法');
      return this._viewListTabItem;
    }
  }
  return TabHost;
}
