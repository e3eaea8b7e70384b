import { Game } from '../../script/Game';
import type { GradeTask } from '../../script/ref/rows/tasks';
import { weekday } from '../../script/utils/serverCalendar';
import { TabDailyRace } from './TabDailyRace';

/** The race for the best commander. Each day of the week has its theme. */
export class TabCommander extends TabDailyRace {
  static override readonly __cname: string = 'TabCommander';
  override _explainKey = 'zuiqiangzhihuiguan';

  getPoolUrl() {
    return 'ui://commander/组件_活动_最强指挥官' as const;
  }

  protected async ask() {
    const answer = await Game.AppNetwork.send('CmdTaskCommanderInfoReqMsg', {}, this);
    return answer && { own: answer.cmdTaskPlayerCommander, tasks: answer.tlCmdTaskCommander, place: answer.myIndex };
  }

  protected async take(refId: number) {
    const answer = await Game.AppNetwork.send('CmdTaskCommanderTakeRewardReqMsg', { refId }, this);
    return answer && { ...answer, own: answer.cmdTaskPlayerCommander, task: answer.cmdTaskCommander };
  }

  protected taskOf(refId: number) {
    return Game.RefMgr.RefTaskCommander.getData(refId);
  }

  protected themeOf(task?: GradeTask) {
    const day = task ? Game.RefMgr.RefTaskCommander.getData(task.id)!.weekly : weekday();
    return Game.RefMgr.RefTaskCommanderType.getData(day);
  }

  protected get rewardLevels() {
    return Game.RefMgr.RefTaskCommanderReward.getTlRef().map(({ data }) => data.level);
  }

  protected rewardAt(level: number, grade: number) {
    return Game.RefMgr.RefTaskCommanderReward.getData({ level, grade });
  }

  protected get places() {
    return Game.RefMgr.RefTaskCommanderRank.getTlRef().map(({ data }) => data);
  }

  protected async showRanks(): Promise<void> {
    await (await Game.CtrlMgr.getCtrlActivity())?.showCommanderRankPanel();
  }

  protected showPrizes(): Promise<void> {
    return this.showRanks();
  }
}
