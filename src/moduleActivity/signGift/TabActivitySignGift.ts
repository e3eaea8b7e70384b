/*
 * Fits the shared week of gifts to logging in: it supplies the requests and picks the login
 * columns from the reward rows, while TabPresents works out the days and calls showDay for each of
 * them. Six days have small cells, and the seventh is drawn on the page itself. A tap on any of
 * them claims today's gift, as the request names no day.
 */
import { FW } from '../../framework/FW';
import { Game } from '../../script/Game';
import type { HubButton } from '../../script/controller/ActivityCommon/hubButtons';
import type { Present, PresentTotal } from '../../script/ref/rows/activities';
import { TabPresents } from './TabPresents';
import type { Day } from './TabPresents';

const DAYS = [1, 2, 3, 4, 5, 6] as const;

/** Gifts for whoever logs in. Each seventh day brings several. */
export class TabActivitySignGift extends TabPresents {
  static override readonly __cname: string = 'TabActivitySignGift';

  getPoolUrl() {
    return 'ui://activitySignGift/组件_活动_登录礼物' as const;
  }

  override init(button: HubButton): void {
    super.init(button);
    const { com } = this;
    for (const place of DAYS) com.tm(`道具${place}`, '按钮_透明').setClick(this, this.claimToday);
    com.tm('按钮_透明').setClick(this, this.claimToday);
  }

  protected ask() {
    return Game.AppNetwork.sendQuiet('CmdPresentSignInfoReqMsg', {}, this);
  }

  protected takeToday() {
    return Game.AppNetwork.send('CmdPresentSignRewardReqMsg', {}, this);
  }

  protected takeChest(refId: number) {
    return Game.AppNetwork.send('CmdPresentSignTotalRewardReqMsg', { refId }, this);
  }

  protected goodsOf = ({ signReward }: Present) => signReward;
  protected chestGoodsOf = ({ signTotalReward }: PresentTotal) => signTotalReward;

  protected showDay({ day, goods, place, state }: Day): void {
    const { com } = this;
    if (place === 7) {
      com.tm('文本_奖励日').fill({ day });
      Game.CtrlMgr.CtrlCommon.loadListItemReward(com, goods);
      // This controller calls a day that is still to come 未领取, where the small cells say 未开启. The
      // other two states have the same names in both.
      com.tmc('最后一天').selectedPage = state === '未开启' ? '未领取' : state;
      return;
    }
    const cell = com.tm(`道具${place}`);
    cell.tm('文本_天数').text = FW.G_W('第{0}天', day);
    cell.tmc('状态').selectedPage = state;
    // The small cell shows only the first of the goods. Without goods it keeps the item it had.
    if (goods[0]) cell.tm('组件_通用_物品').updateByRefId(goods[0].refId, goods[0].number);
  }
}
