import { FW } from '../../framework/FW';
import { TimeUtil } from '../../framework/utils/TimeUtil';
import { CmdActivityTypeEnum } from '../../netProto/CmdInterface';
import type { CmdActivitySimple } from '../../netProto/messages';
import type { ActivityPack } from '../../script/controller/ActivityCommon/TabActivityPacks';
import { PanelFullBase } from '../../script/controller/common/PanelFullBase';
import { sells, showDelivery } from '../../script/controller/common/purchases';
import { Game } from '../../script/Game';
import { countdown } from '../../script/utils/countdown';
import { serverNow } from '../../script/utils/serverCalendar';

const TABLE = 'recommendLimitRecharge';
/** Its only row that is on sale. */
const PACK = 1;

type Pack = ActivityPack & { readonly oriPrice: number | string };

/** A pack that the server has chosen for the player. */
export class PanelActivityRecommendLimit extends PanelFullBase {
  static override readonly __cname: string = 'PanelActivityRecommendLimit';

  private readonly order = sells<Pack>(this, {
    sold: (_, result) => {
      void showDelivery(result);
      void this.closePanel();
    },
  });

  getPoolUrl() {
    return 'ui://activityRecommendLimit/组件_推荐礼包_主界面' as const;
  }

  init(): void {
    const id = this.activity?.id;
    if (id === undefined) return this.leave(FW.G_W('活动已结束'));
    countdown(this, {
      until: () => this.activity?.cmdActivityTime.endTime,
      tick: (seconds) => this.com.tm('文本_倒计时').fill({ time: TimeUtil.timeSec2HMSStr(seconds) }),
      end: () => this.leave(FW.G_W('活动已结束')),
    });
    void this.load(id);
  }

  private get activity(): CmdActivitySimple | undefined {
    return Game.ModelMgr.ModelActivity.getCmdAcivityByType(CmdActivityTypeEnum.recommend_limit);
  }

  private async load(id: number): Promise<void> {
    const tables = await Game.ModelMgr.ModelActivity.getActivityTables(id, [TABLE]);
    const pack = tables?.getData<Pack>(TABLE, 'id')?.get(PACK);
    if (!pack || this.isDestroyed()) return;
    const { com } = this;
    com.tm('文本_标题').text = pack.name ?? '';
    com.tm('文本_原价').fill({ momey: pack.oriPrice });
    com.tm('按钮_确定').text = FW.G_W('￥{0}', Game.RefMgr.RefPayChannel.getData(pack.payChannelKey)?.rmb ?? '');
    com.tm('按钮_确定').setClick(this, this.buy, [pack]);
    Game.CtrlMgr.CtrlCommon.loadListItemReward(com, pack.rewards);
  }

  private buy(pack: Pack): void {
    const { activity } = this;
    const product = Game.RefMgr.RefPayChannel.getData(pack.payChannelKey);
    if (!activity || activity.cmdActivityTime.endTime <= serverNow()) this.leave(FW.G_W('活动已结束'));
    else if (!activity.showByPlayer) this.leave(FW.G_W('已购买'));
    else if (product) void this.order(pack, { fromType: 'activity', id: activity.id, contentId: pack.id }, product, pack.name);
  }

  private leave(why: string): void {
    Game.showTip(why);
    void this.closePanel();
  }
}
