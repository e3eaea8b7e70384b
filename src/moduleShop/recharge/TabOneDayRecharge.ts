/*
 * Shows goals for purchases on certain weekdays. ask() stores the sum bought and the ids already
 * taken, goals() sets them against a fixed table, and take() replaces the taken ids. Sums are kept
 * in the server's unit and converted by an exchange rate just for display.
 */
import { TimeUtil } from '../../framework/utils/TimeUtil';
import { Game } from '../../script/Game';
import { statusOf, TabGoals } from '../../script/controller/ActivityCommon/TabGoals';
import type { Goal } from '../../script/controller/ActivityCommon/TabGoals';

/** Rewards for what the player buys on some days of the week. */
export class TabOneDayRecharge extends TabGoals {
  static override readonly __cname: string = 'TabOneDayRecharge';

  private bought = 0;
  private taken: readonly number[] = [];

  getPoolUrl() {
    return 'ui://activity/组件_活动_累计充值' as const;
  }

  protected override showPeriod(): void {
    const { com } = this;
    const days = Game.RefMgr.RefGameConfig.setting('rechargeAccumLititOpenDay');
    // Without configured days there is no period to work out, so the four texts stay untouched.
    if (!days?.length) return;
    const { strTimeEnd, strTimeStart, timeEnd, timeStart } = Game.ModelMgr.ModelActivity.getTimeStartEnd(days);
    com.tm('文本_时间1').text = strTimeStart;
    com.tm('文本_时间2').text = strTimeEnd;
    com.tm('文本_时间3').text = TimeUtil.time2String2Time(timeStart);
    com.tm('文本_时间4').text = TimeUtil.time2String2Time(timeEnd);
  }

  protected async ask(): Promise<boolean> {
    const answer = await Game.AppNetwork.sendQuiet('CmdRechargeAccumLimitInfoReqMsg', {}, this);
    // Both values change together, and neither changes if the request fails.
    if (answer) [this.bought, this.taken] = [answer.sevenRechargeNum, answer.tlId];
    return !!answer;
  }

  protected goals(): Goal[] {
    // Divides the shown numbers alone; the status compares the raw ones. With a rate of 10, 300
    // bought of 600 reads as 30 of 60. Without a rate the raw numbers are shown.
    const rate = Game.RefMgr.RefGameConfig.setting('diamondExchangeRate') ?? 1;
    return Game.RefMgr.RefRechargeAccumLimit.getTlRef().map(({ data: { desc, id, recharegeNumber, rewards } }) => ({
      id,
      words: desc,
      rewards,
      count: this.bought / rate,
      target: recharegeNumber / rate,
      status: statusOf(this.taken.includes(id), this.bought >= recharegeNumber),
    }));
  }

  protected async take(id: number) {
    const answer = await Game.AppNetwork.send('CmdRechargeAccumLimitTakeRewardReqMsg', { id }, this);
    if (answer) this.taken = answer.tlId;
    return answer?.cmdGoodsList.tlCmdGoods;
  }
}
