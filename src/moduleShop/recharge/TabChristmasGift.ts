import { FW } from '../../framework/FW';
import { StringUtil } from '../../framework/utils/StringUtil';
import { TimeUtil } from '../../framework/utils/TimeUtil';
import { AppGameTabUsePool } from '../../script/base/AppGameTabUsePool';
import { sells } from '../../script/controller/common/purchases';
import { Game } from '../../script/Game';
import { RefActivityData } from '../../script/model/activity/RefActivityData';
import type { ActivitySetting } from '../../script/model/activity/RefActivityData';
import { RefGame } from '../../script/ref/RefGame';
import type { Goods, GoodsList } from '../../script/ref/rows/goods';
import type { EffectText } from '../../script/ref/rows/ornaments';
import type { PayChannel } from '../../script/ref/rows/payment';
import { countdown } from '../../script/utils/countdown';
import type { ShapeAt, ViewAt } from '../../uikit';
import type { HubButton } from '../../script/controller/ActivityCommon/hubButtons';

/** A number of boxes. */
interface Offer {
  readonly id: number;
  readonly rewards: GoodsList;
  readonly payChannelKey: number;
}

type BoxButton = ShapeAt<'ui://shop/组件_商店_圣诞礼包'>['children']['按钮_购买1'];

const BUTTONS = ['按钮_购买1', '按钮_购买2', '按钮_购买3'] as const;
/** The skin that is advertised unless the activity names another one. */
const SKIN = 1_030_005;

/** Boxes with parts of a skin, as long as Christmas lasts. */
export class TabChristmasGift extends AppGameTabUsePool {
  static override readonly __cname: string = 'TabChristmasGift';

  private activityId = 0;
  private tables: RefActivityData | undefined;
  private readonly buy = sells<Goods>(this, {
    sold: (boxes) => Game.CtrlMgr.CtrlTip.showPanelShowReward([boxes]),
  });

  getPoolUrl() {
    return 'ui://shop/组件_商店_圣诞礼包' as const;
  }

  init({ activityId }: Pick<HubButton, 'activityId'>): void {
    this.activityId = activityId;
    for (const name of BUTTONS) this.com.tm(name).visible = false;
    countdown(this, {
      until: () => this.end,
      tick: (seconds) => (this.com.tm('文本_倒计时').text = TimeUtil.timeSec2HMSStr(seconds)),
    });
    void this.load();
  }

  override release(): void {
    this.tables?.destroy();
  }

  /** That of its first further time, if it has any. */
  private get end(): number | undefined {
    const { cmdActivityTime, tlCmdActivityTime = [] } = Game.ModelMgr.ModelActivity.getCmdAcivityById(this.activityId) ?? {};
    return (tlCmdActivityTime[0] ?? cmdActivityTime)?.endTime;
  }

  private async load(): Promise<void> {
    const { activityId } = this;
    const answer = await Game.AppNetwork.sendQuiet('CmdActivityChristmasRechargeInfoReqMsg', { activityId }, this);
    if (!answer || this.isDestroyed()) return;
    this.tables = RefActivityData.parseActivityData(answer.content);
    const offers = this.tables.getData<Offer>('christmasRechargeGift') ?? [];
    const box = offers[0]?.rewards[0];
    if (!box) return;
    this.showBox(box.refId);
    this.showSkin();
    for (const [i, offer] of offers.entries()) {
      const name = BUTTONS[i];
      if (name) this.showOffer(this.com.tm(name), offer);
      else return this.warn('只有三个按钮， 如果要加档位和客户端说一下要改UI！');
    }
  }

  /** What it surely has, and what it may have. */
  private showBox(box: number): void {
    const { com } = this;
    const { RefItemTreasure, RefItemTreasurePro } = Game.RefMgr;
    const [sure] = RefItemTreasure.getData(box)?.fixedReward ?? [];
    if (sure) {
      const { number, randomNumMap = { [number]: 1 }, refId } = sure;
      const amounts = Object.keys(randomNumMap).map(Number);
      com.tm('通用_物品_必得').updateByRefId(refId, number);
      com.tm('文本_必得').text = FW.G_W('必然获得({0}-{1}个)', Math.min(...amounts), Math.max(...amounts));
    }
    const others = (RefItemTreasurePro.get(box, false) ?? []).map(({ data }) => data.refId);
    com.tm('list').initVirtualList(this, this.renderGoods)(others);
  }

  private renderGoods(_index: number, cell: ViewAt<'ui://common/组件_通用_物品'>, refId: number): void {
    cell.updateByRefId(refId);
  }

  private showSkin(): void {
    const { com } = this;
    const chosen = this.tables?.getData<ActivitySetting>('christmasConfig', 'key')?.get('skinId')?.value;
    const skin = Game.RefMgr.RefOrnament.getData(Number(chosen) || SKIN);
    if (!skin) return;
    com.tm('icon').url = RefGame.resPath + skin.icon;
    com.tm('文本_皮肤').text = skin.name;
    com.tm('listOwn').initVirtualList(this, this.renderEffect)(skin.effectOwnedDesc);
    com.tm('listUse').initVirtualList(this, this.renderEffect)(skin.effectUsedDesc);
  }

  private renderEffect(_index: number, row: ViewAt<'ui://shop/组件_加成'>, { desc, value }: EffectText): void {
    row.tm('title').text = desc;
    row.tm('文本_加成').text = value;
  }

  private showOffer(button: BoxButton, offer: Offer): void {
    const [boxes] = offer.rewards;
    const product = Game.RefMgr.RefPayChannel.getData(offer.payChannelKey);
    if (!boxes || !product) return;
    button.visible = true;
    button.text = FW.G_W('购买{0}个', boxes.number);
    button.tm('文本_需要数量').text = FW.G_W('￥{0}', product.rmb);
    button.setClick(null, () => this.pay(offer.id, boxes, product));
  }

  private pay(contentId: number, boxes: Goods, product: PayChannel): void {
    const name = StringUtil.format(Game.ModelMgr.ModelRecharge.getRechargeName('TabChristmasGift') ?? '', product.rmb);
    void this.buy(boxes, { fromType: 'activity', id: this.activityId, contentId }, product, name);
  }
}
