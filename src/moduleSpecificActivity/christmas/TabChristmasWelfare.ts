import { FW } from '../../framework/FW';
import type { CmdActivityChristmasWelfareInfoRspMsg } from '../../netProto/messages';
import { TabActivityBase } from '../../script/controller/ActivityCommon/TabActivityBase';
import { Game } from '../../script/Game';
import { RefActivityData } from '../../script/model/activity/RefActivityData';
import type { GoodsList } from '../../script/ref/rows/goods';
import { DAY, midnight, serverNow } from '../../script/utils/serverCalendar';

interface Day {
  readonly day: number;
  readonly rewardDaily: GoodsList;
  /** Of the chest for so many days in the game; few days have one. */
  readonly rewardBox?: GoodsList;
}

type Visits = Omit<CmdActivityChristmasWelfareInfoRspMsg, 'content'>;

const WEEK = [1, 2, 3, 4, 5, 6, 7] as const;

/** A gift that is there today only, and chests for whoever comes on many days. */
export class TabChristmasWelfare extends TabActivityBase {
  static override readonly __cname: string = 'TabChristmasWelfare';

  private days: readonly Day[] = [];
  private visits: Visits = { loginDay: 0, tlRewardDailyId: [], tlRewardBoxId: [] };

  getPoolUrl() {
    return 'ui://activityChristmas/组件_圣诞活动_圣诞活动' as const;
  }

  override async updateView(): Promise<void> {
    const { activityId } = this;
    const answer = await Game.AppNetwork.sendQuiet('CmdActivityChristmasWelfareInfoReqMsg', { activityId }, this);
    if (!answer || this.isDestroyed()) return;
    this.days = RefActivityData.parseActivityData(answer.content).getData<Day>('christmasWelfare') ?? [];
    this.visits = answer;
    this.show();
  }

  /** By the server's calendar, from the day on which Christmas has begun. */
  private get today(): number {
    const begun = this.getActivityCmd()?.cmdActivityTime.startTime ?? serverNow();
    return Math.min(this.days.length, Math.round((midnight() - midnight(begun)) / DAY) + 1);
  }

  private show(): void {
    const { com, today, visits } = this;
    com.tm('文本_福利标题').text = FW.G_W('第{0}天福利', today);
    com.tmc('状态').selectedPage = visits.tlRewardDailyId.includes(today) ? '已领取' : '可领取';
    Game.CtrlMgr.CtrlCommon.loadListItemReward(com, this.days.find(({ day }) => day === today)?.rewardDaily ?? []);
    com.tm('按钮_领取').setClick(this, this.claimToday);
    com.tm('进度条_登录').value = visits.loginDay;
    for (const day of WEEK) this.showChest(day);
  }

  private showChest(day: (typeof WEEK)[number]): void {
    const chest = this.com.tm(`宝箱${day}`);
    const { loginDay, tlRewardBoxId } = this.visits;
    const reward = this.days.find((row) => row.day === day)?.rewardBox ?? [];
    chest.visible = reward.length > 0;
    chest.tmc('礼包状态').selectedPage = tlRewardBoxId.includes(day) ? '已领取' : loginDay >= day ? '可领取' : '未领取';
    chest.setClick(this, this.tapChest, [day, reward]);
  }

  private async claimToday(): Promise<void> {
    const { activityId, today, visits } = this;
    if (this.isOver) return Game.showTip(FW.G_W('活动已过期'));
    if (visits.tlRewardDailyId.includes(today)) return Game.showTip(FW.G_W('您已领取过今日奖励'));
    const answer = await Game.AppNetwork.send('CmdActivityChristmasRewardDailyReqMsg', { activityId });
    if (!answer) return;
    void Game.CtrlMgr.CtrlTip.showPanelShowReward(answer.cmdGoodsList.tlCmdGoods);
    this.visits = { ...this.visits, tlRewardDailyId: answer.tlRewardDailyId };
    if (!this.isDestroyed()) this.show();
  }

  private async tapChest(id: number, reward: GoodsList): Promise<void> {
    const { activityId, visits } = this;
    if (this.isOver) return Game.showTip(FW.G_W('活动已过期'));
    if (visits.tlRewardBoxId.includes(id)) return Game.showTip(FW.G_W('您已领取过奖励'));
    if (id > visits.loginDay) {
      Game.showTip(FW.G_W('需要连续登陆{0}天才能获得该宝箱奖励', id));
      const tip = FW.G_W('第{0}天登录奖励', id);
      return Game.CtrlMgr.CtrlTip.showPanelShow({ tip, title: FW.G_W('奖励预览'), cmdGoodsList: { tlCmdGoods: reward } });
    }
    const answer = await Game.AppNetwork.send('CmdActivityChristmasRewardBoxReqMsg', { id, activityId });
    if (!answer) return;
    void Game.CtrlMgr.CtrlTip.showPanelShowReward(answer.cmdGoodsList.tlCmdGoods);
    this.visits = { ...this.visits, tlRewardBoxId: answer.tlRewardBoxId };
    if (!this.isDestroyed()) this.show();
  }
}
