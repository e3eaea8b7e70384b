import { FW } from '../../framework/FW';
import { Game } from '../../script/Game';
import { runOf } from '../../script/model/activity/week';
import { wallClock } from '../../script/utils/serverCalendar';
import { statusOf, TabGoals } from '../../script/controller/ActivityCommon/TabGoals';
import type { Goal } from '../../script/controller/ActivityCommon/TabGoals';

/** By the server's calendar. */
function dateOf(seconds: number): string {
  const date = wallClock(seconds);
  return FW.G_W('{0}-{1}-{2}', date.getUTCFullYear(), date.getUTCMonth() + 1, date.getUTCDate());
}

/** Rewards for what the player buys on some days of the week. */
export class TabOneDayRecharge extends TabGoals {
  static override readonly __cname: string = 'TabOneDayRecharge';

  private bought = 0;
  private taken: readonly number[] = [];

  getPoolUrl() {
    return 'ui://activity/组件_活动_累计充值' as const;
  }

  protected override showPeriod(): void {
    const days = Game.RefMgr.RefGameConfig.setting('rechargeAccumLititOpenDay');
    if (!days?.length) return;
    const { end, start } = runOf(days);
    this.com.tm('文本_时间1').text = dateOf(start);
    this.com.tm('文本_时间2').text = dateOf(end);
  }

  protected async ask(): Promise<boolean> {
    const answer = await Game.AppNetwork.sendQuiet('CmdRechargeAccumLimitInfoReqMsg', {}, this);
    if (answer) [this.bought, this.taken] = [answer.sevenRechargeNum, answer.tlId];
    return !!answer;
  }

  protected goals(): Goal[] {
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
