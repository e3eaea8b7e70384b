/*
 * Fits the shared reward tab to this festival with a table, a view and two requests: one asks for
 * the state, the other takes the reward of the given day. The base class decides when they are
 * sent.
 */
import { TabActivityTypeReward } from '../script/controller/ActivityCommon/TabActivityTypeReward';
import { Game } from '../script/Game';

export class TabTeachersDayWelfare extends TabActivityTypeReward {
  static override readonly __cname: string = 'TabTeachersDayWelfare';

  protected readonly table = 'teachersDaySign';

  getPoolUrl() {
    return 'ui://activityTeacherDay/组件_教师节_福利' as const;
  }

  protected ask() {
    return Game.AppNetwork.sendQuiet('CmdActivityTeachersDaySignInfoReqMsg', { activityId: this.activityId }, this);
  }

  protected take(day: number) {
    return Game.AppNetwork.send('CmdActivityTeachersDayRewardDailyReqMsg', { activityId: this.activityId, day });
  }
}
