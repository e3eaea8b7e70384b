/*
 * Gives the shared gift tab what differs for this activity: its view, the names of two tables, and
 * the tables themselves. They are asked from the server by activityId and parsed from the content
 * of its answer, so they belong to one activity and not to the game's fixed tables.
 */
import { FW } from '../../framework/FW';
import { TabActivityTypeGift } from '../../script/controller/ActivityCommon/TabActivityTypeGift';
import { amountsOf } from '../../script/controller/ActivityCommon/TabBoxes';
import { Game } from '../../script/Game';
import { RefActivityData } from '../../script/model/activity/RefActivityData';
import type { RandomGoods } from '../../script/ref/rows/goods';

/** Boxes with parts of a skin, as long as Christmas lasts. */
export class TabChristmasGift extends TabActivityTypeGift {
  static override readonly __cname: string = 'TabChristmasGift';

  protected readonly packTable = 'christmasRechargeGift';
  protected readonly settingsTable = 'christmasConfig';
  protected override readonly packType = undefined;

  getPoolUrl() {
    return 'ui://shop/组件_商店_圣诞礼包' as const;
  }

  protected override async loadTables(): Promise<RefActivityData | undefined> {
    const { activityId } = this;
    const answer = await Game.AppNetwork.sendQuiet('CmdActivityChristmasRechargeInfoReqMsg', { activityId }, this);
    // Without an answer the result is undefined, and nothing is parsed.
    return answer && RefActivityData.parseActivityData(answer.content);
  }

  protected override tellSure([sure]: readonly RandomGoods[]): string {
    // Reads the first entry of the list alone; an empty list gives an empty text.
    return sure ? FW.G_W('必然获得({0}-{1}个)', ...amountsOf(sure)) : '';
  }
}
