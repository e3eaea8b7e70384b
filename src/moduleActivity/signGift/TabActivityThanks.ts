/*
 * Fits the shared week of gifts to days with a purchase: it supplies the requests and the reward
 * columns, while TabPresents works out the days and calls showDay for each of them. All seven days
 * use cells of one kind, each with its own list of goods. One more button leads to the diamond
 * shop.
 */
import { FW } from '../../framework/FW';
import { Game } from '../../script/Game';
import type { HubButton } from '../../script/controller/ActivityCommon/hubButtons';
import type { Present, PresentTotal } from '../../script/ref/rows/activities';
import { TabPresents, WEEK } from './TabPresents';
import type { Day } from './TabPresents';

/** Gifts for each day on which the player buys something. */
export class TabActivityThanks extends TabPresents {
  static override readonly __cname: string = 'TabActivityThanks';

  getPoolUrl() {
    return 'ui://activityThank/组件_活动_感恩答谢' as const;
  }

  override init(button: HubButton): void {
    super.init(button);
    // Whichever cell is tapped, today's gift is claimed, as the request names no day.
    for (const place of WEEK) this.cellOf(place).tm('按钮_透明').setClick(this, this.claimToday);
    this.com.tm('按钮_前往').setClick(this, this.toShop);
  }

  private cellOf(place: (typeof WEEK)[number]) {
    return this.com.tm(`组件_新手七日签到项${place}`);
  }

  protected ask() {
    return Game.AppNetwork.sendQuiet('CmdPresentRechargeInfoReqMsg', {}, this);
  }

  protected takeToday() {
    return Game.AppNetwork.send('CmdPresentRechargeRewardReqMsg', {}, this);
  }

  protected takeChest(refId: number) {
    return Game.AppNetwork.send('CmdPresentRechargeTotalRewardReqMsg', { refId }, this);
  }

  protected goodsOf = ({ rechargeReward }: Present) => rechargeReward;
  protected chestGoodsOf = ({ rechargeTotalReward }: PresentTotal) => rechargeTotalReward;

  protected showDay({ day, goods, place, state }: Day): void {
    // The cell goes by the place in the week and the text by the running day, so in the second
    // week place 1 reads day 8.
    const cell = this.cellOf(place);
    cell.tm('文本_天数').text = FW.G_W('第{0}天', day);
    cell.tmc('状态').selectedPage = state;
    Game.CtrlMgr.CtrlCommon.loadListItemReward(cell, goods);
  }

  private async toShop(): Promise<void> {
    await (await Game.CtrlMgr.getCtrlShopl())?.showPanelShop('TabDiamondShop');
  }
}
