/*
 * Fills a list with the red packets of New Year. Rows come from a table of the activity, while the
 * claimed ids come from the player's data, and both are read from ModelActivityNewYear. It sends
 * no request of its own.
 */
import { FW } from '../framework/FW';
import { TabActivityBase } from '../script/controller/ActivityCommon/TabActivityBase';
import { Game } from '../script/Game';
import type { GoodsList } from '../script/ref/rows/goods';
import type { ViewAt } from '../uikit';

interface Packet {
  readonly id: number;
  /** Seconds of a day in the game. */
  readonly time: number;
  readonly reward: GoodsList;
}

const MINUTE = 60;

/** Tells when packets rain over the city, where players claim them. */
export class TabActivityNewYearPacket extends TabActivityBase {
  static override readonly __cname: string = 'TabActivityNewYearPacket';

  getPoolUrl() {
    return 'ui://activityNewYear2021/组件_元旦活动_新年礼物' as const;
  }

  updateView(): void {
    const { refActivityData } = Game.ModelMgr.ModelActivityNewYear.getCmdActivityInfo();
    // Without activity data the list is filled with no rows.
    const packets = refActivityData?.getData<Packet>('newYear2021RedPacket') ?? [];
    this.com.tm('list').initVirtualList(this, this.renderPacket)(packets);
  }

  private renderPacket(_index: number, row: ViewAt<'ui://activityNewYear2021/组件_元旦活动_红包'>, packet: Packet): void {
    const { cmdActivityData } = Game.ModelMgr.ModelActivityNewYear.getCmdActivityInfo();
    // Goods that are not in the reference table keep their count and get an empty name.
    const contents = packet.reward.map(({ number, refId }) => `${Game.RefMgr.RefGoods.getRef(refId)?.name ?? ''} x${number}`);
    // Part of a minute counts as a whole one: 90 seconds show as 2, 60 as 1.
    row.tm('文本_时间').text = FW.G_W('{0}分钟', Math.ceil(packet.time / MINUTE));
    row.tm('文本_描述').text = contents.join(', ');
    row.tmc('已领取').isOn = !!cmdActivityData?.tlRefId.includes(packet.id);
  }
}
