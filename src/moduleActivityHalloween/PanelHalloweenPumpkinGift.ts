import { clock } from '../engine';
import { FW } from '../framework/FW';
import { StringUtil } from '../framework/utils/StringUtil';
import { TimeUtil } from '../framework/utils/TimeUtil';
import { CmdActivityTypeEnum } from '../netProto/CmdInterface';
import type { CmdActivitySimple } from '../netProto/messages';
import type { ActivityPack } from '../script/controller/ActivityCommon/TabActivityPacks';
import { sells, showDelivery } from '../script/controller/common/purchases';
import { PanelFullBase } from '../script/controller/common/PanelFullBase';
import { Game } from '../script/Game';
import { endOf } from '../script/model/activity/list';
import { countdown } from '../script/utils/countdown';
import { serverNow } from '../script/utils/serverCalendar';
import type { ViewAt } from '../uikit';

/** Milliseconds in which the server tells of another round. */
const SOON = 3000;
/** The kind of packs with pies. */
const PIES = 3;

/** Sells the pies for which ghosts come. */
export class PanelHalloweenPumpkinGift extends PanelFullBase {
  static override readonly __cname: string = 'PanelHalloweenPumpkinGift';

  override _title = FW.G_W('南瓜派礼包');
  private readonly order = sells<ActivityPack>(this, { sold: (_, result) => showDelivery(result) });

  getPoolUrl() {
    return 'ui://activityHalloween/组件_万圣活动_南瓜派礼包' as const;
  }

  init(): void {
    if (this.isOver) return this.leave();
    countdown(this, {
      until: () => endOf(this.festival),
      tick: (seconds) => (this.com.tm('文本_倒计时').text = TimeUtil.timeSec2HMSStr(seconds)),
      // It may begin anew at once
      end: () => clock.once(SOON, this, this.leaveIfOver),
    });
    void this.load(this.festival!.id);
  }

  private get festival(): CmdActivitySimple | undefined {
    return Game.ModelMgr.ModelActivity.getCmdAcivityByType(CmdActivityTypeEnum.halloween);
  }

  private get isOver(): boolean {
    return (endOf(this.festival) ?? 0) <= serverNow();
  }

  private leaveIfOver(): void {
    if (this.isOver) this.leave();
  }

  private leave(): void {
    Game.showTip(FW.G_W('活动已结束'));
    void this.closePanel();
  }

  private async load(activityId: number): Promise<void> {
    const tables = await Game.ModelMgr.ModelActivity.getActivityTables(activityId, ['halloweenRecharge']);
    if (!tables || this.isDestroyed()) return;
    const packs = tables.getData<ActivityPack>('halloweenRecharge') ?? [];
    this.com.tm('list').initVirtualList(this, this.renderPack)(packs.filter(({ type }) => type === PIES));
  }

  private renderPack(_index: number, row: ViewAt<'ui://common/组件_通用_礼包'>, pack: ActivityPack): void {
    row.tm('文本_标题').text = pack.name ?? '';
    Game.CtrlMgr.CtrlCommon.loadListItemReward(row, pack.rewards);
    row.tm('按钮_确定').text = FW.G_W('￥{0}', Game.RefMgr.RefPayChannel.getData(pack.payChannelKey)?.rmb ?? '');
    row.tm('按钮_确定').setClick(this, this.buy, [pack]);
  }

  private buy(pack: ActivityPack): void {
    const product = Game.RefMgr.RefPayChannel.getData(pack.payChannelKey);
    if (!product || this.isOver) return Game.showTip(FW.G_W('活动已结束'));
    const name = StringUtil.format(Game.ModelMgr.ModelRecharge.getRechargeName(this.className) ?? '', product.rmb);
    void this.order(pack, { fromType: 'activity', id: this.festival!.id, contentId: pack.id }, product, name);
  }
}
