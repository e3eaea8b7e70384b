import { GameCacheMgr } from '../../framework/cache/GameCacheMgr';
import { FW } from '../../framework/FW';
import { PanelFullTab2 } from '../../script/controller/common/PanelFullTab2';
import { RedDotType } from '../../script/controller/redDot/RedDotType';
import { Game } from '../../script/Game';
import type { Component } from '../../uikit';
import { TabSocialTimeTask } from '../age/TabSocialTimeTask';
import { TabArmyRankTask } from './TabArmyRankTask';
import { TabMainTask } from './TabMainTask';

/** Tabs that open at a level of the player, and what opens them. */
const LIMITS: Readonly<Record<string, string>> = { TabArmyRankTask: 'taskCaptain', TabMainTask: 'task_branch' };

/** All that the player is asked to do. */
export class PanelTask extends PanelFullTab2 {
  static override readonly __cname: string = 'PanelTask';

  override defaultTitle = FW.G_W('任务');
  override isAutoDefaultTab = false;
  override _tlBtnList = [
    { _class: TabSocialTimeTask, btnPage: FW.G_W('篇章任务'), badge: RedDotType.RDTaskTimeChange as const },
    { _class: TabMainTask, btnPage: FW.G_W('支线任务'), badge: RedDotType.RDTask as const },
    { _class: TabArmyRankTask, btnPage: FW.G_W('军衔任务'), badge: RedDotType.RDTaskCaptain as const },
  ].filter(({ _class }) => _class !== TabSocialTimeTask || hasChapter() || isBetween());

  override init(tabName = ''): void {
    super.init();
    for (const { badge } of this._tlBtnList) Game.CtrlMgr.CtrlRedDot.eventProxy.addListener(badge, this, this.updateRD);
    this.updateRD();
    this.lead(tabName);
  }

  /** It may be opened for another tab. */
  override becomeTop(opened: boolean, tabName?: string): void {
    if (!opened && tabName) this.lead(tabName);
  }

  /** Some ways lead to the chapter before there is one: the player reads when it begins, and finds what brings him there. */
  private lead(tabName: string): void {
    const way =
      tabName === TabSocialTimeTask.__cname && !this.getTabData(tabName) && Game.ModelMgr.ModelTask.getWayToChapter(true);
    if (way) Game.showTip(way);
    this.swithToTab(tabName);
  }

  override canSwitchTo(tabName: string): boolean {
    const limit = LIMITS[tabName];
    return !limit || Game.ModelMgr.ModelFunctionLimit.isFunctionLimitByKey(limit, true);
  }

  override async closePanel(): Promise<void> {
    Game.ModelMgr.ModelTask.lastTabName = this.getRunningGameTab()?.className ?? '';
    await super.closePanel();
  }

  override playOpenMusic(): void {
    Game.CtrlMgr.CtrlMusic.playSound('dianjirenwu');
  }

  /** For the tutorial: the way to a task of the chapter. */
  getGuideCom(): Component | undefined {
    this.swithToTab(TabSocialTimeTask.__cname);
    const tab = this.getRunningGameTab();
    return tab instanceof TabSocialTimeTask ? tab.getGuideCom() : undefined;
  }

  private updateRD(): void {
    for (const [i, { badge }] of this._tlBtnList.entries()) {
      const count = countOf(badge);
      this.setTabRedDot(i, count > 0, count);
    }
  }
}

const hasChapter = (): boolean => !!GameCacheMgr.instance.getValues('CmdTaskTimeChange')?.length;
/** The player has done one, and has to rise for the next. */
const isBetween = (): boolean => {
  const next = Game.ModelMgr.ModelTask.getNextChapter();
  return !!next && next !== Game.RefMgr.RefTimeChapter.getTlRef()[0]?.data;
};
const countOf = (badge: RedDotType): number => Game.ModelMgr.ModelRedDot.getRD(badge).getNumber();

/** Where something waits for the player, else where he was last. */
export function tabToOpen(): string {
  if (countOf(RedDotType.RDTaskTimeChange)) return TabSocialTimeTask.__cname;
  if (countOf(RedDotType.RDTask)) return TabMainTask.__cname;
  if (countOf(RedDotType.RDTaskCaptain)) return TabArmyRankTask.__cname;
  const { lastTabName } = Game.ModelMgr.ModelTask;
  return hasChapter() || (lastTabName && lastTabName !== TabSocialTimeTask.__cname) ? lastTabName : TabMainTask.__cname;
}
