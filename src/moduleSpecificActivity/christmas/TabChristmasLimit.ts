/*
 * Trades candy canes for goods in limited numbers. One answer from the server carries both the
 * tables and what the player has bought: `loadTables` sends the request and reads the tables, and
 * `ask` takes the purchases from the same answer. `getDataRef` then fits the rows to what the
 * inherited exchange list expects.
 */
import type { CmdActivityChristmasExchangeInfoRspMsg } from '../../netProto/messages';
import type { Exchange } from '../../script/controller/ActivityCommon/exchanges';
import { showSkinOnSale, USUAL_SKIN } from '../../script/controller/ActivityCommon/skins';
import { TabActivityTypeExchange } from '../../script/controller/ActivityCommon/TabActivityTypeExchange';
import { Game } from '../../script/Game';
import { RefActivityData } from '../../script/model/activity/RefActivityData';
import type { ActivitySetting } from '../../script/model/activity/RefActivityData';
import type { GoodsList } from '../../script/ref/rows/goods';

/** Other exchanges have other columns. */
interface Offer extends Exchange {
  readonly limitNumber: number;
  readonly goods: GoodsList;
}

/** Takes candy canes. */
export class TabChristmasLimit extends TabActivityTypeExchange<Offer> {
  static override readonly __cname: string = 'TabChristmasLimit';

  protected readonly table = 'christmasExchangeLimit';

  /** The server tells all at once. */
  private told: Promise<CmdActivityChristmasExchangeInfoRspMsg | undefined> | undefined;

  getPoolUrl() {
    return 'ui://activityChristmas/组件_圣诞活动_限时兑换' as const;
  }

  protected override async loadTables(): Promise<RefActivityData | undefined> {
    // Keeps the promise rather than the answer, so that `ask` can wait for the same request while
    // it is still under way.
    this.told = Game.AppNetwork.sendQuiet('CmdActivityChristmasExchangeInfoReqMsg', { activityId: this.activityId }, this);
    const answer = await this.told;
    // The tab may have been closed during the wait, and its view must not be touched after that.
    if (!answer || this.isDestroyed()) return undefined;
    const tables = RefActivityData.parseActivityData(answer.content);
    const skin = tables.getData<ActivitySetting<number>>('christmasConfig', 'key')?.get('skinId')?.value;
    // A `skinId` of 0 falls back to the usual skin just as a missing one does.
    showSkinOnSale(this.com, skin || USUAL_SKIN);
    return tables;
  }

  protected async ask() {
    // Relies on `loadTables` having run; before that there is no promise and the result is
    // undefined.
    const answer = await this.told;
    const bought = answer?.tlCmdPlayerActivityChristmasExchangeItem.map(({ id, times }) => ({ refId: id, buyTimes: times }));
    // No answer gives undefined, whereas a player who has bought nothing gives an empty list.
    return bought && { tlCmdActivityGoods: bought };
  }

  protected override getDataRef(rows: readonly Offer[]): readonly Offer[] {
    // Copies each row under the names of the common columns: a `limitNumber` of 5 becomes `times:
    // 5`, and `goods` become the `reward`. The parsed rows stay as they were.
    return rows.map((row) => ({ ...row, times: row.limitNumber, reward: row.goods }));
  }

  protected order(refId: number, num: number) {
    return Game.AppNetwork.send('CmdActivityChristmasExchangeReqMsg', { refId, num, activityId: this.activityId });
  }

  /** The boxes there hold fragments of the skin. */
  protected override async doToShop(): Promise<void> {
    // Gift tabs carry their activity's id, so for activity 13 the shop opens on
    // `TabChristmasGift_13`.
    await (await Game.CtrlMgr.getCtrlShopl())?.showPanelShop(`TabChristmasGift_${this.activityId}`);
  }
}
