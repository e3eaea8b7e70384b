import { FW } from '../../framework/FW';
import type { CmdTaskPlayerToken } from '../../netProto/messages';
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { Game } from '../../script/Game';
import { GoodsType } from '../../script/ref/goodsTypes';
import type { Goods } from '../../script/ref/rows/goods';
import { sumOf } from '../../script/ref/sumOf';
import { sortBy } from '../../script/utils/sortBy';
import type { ViewAt } from '../../uikit';
import { showPrize } from './ladder';
import { buyOf, offersOf } from './offers';

const PASS = 1;
const LAST = 100;

const FRAGMENTS: readonly (number | undefined)[] = [
  GoodsType.heroFragment,
  GoodsType.skillBookFragment,
  GoodsType.ornamentFragment,
];
const TICKETS = [500406, 500407, 500408, 500416];

/** What players look for first stands first. */
function classOf(refId: number): number {
  if (refId === 500106) return 2;
  if ((refId >= 1010001 && refId <= 1010005) || (refId >= 1020001 && refId <= 1020005)) return 1;
  if (FRAGMENTS.includes(Game.RefMgr.RefGoods.getRef(refId)?.goodsType)) return 3;
  if (TICKETS.includes(refId)) return 4;
  return refId >= 500401 && refId <= 500405 ? 5 : LAST;
}

/** All that the pass brings, and its price. */
export class PanelTaskTokenBuy extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelTaskTokenBuy';

  getPoolUrl() {
    return 'ui://permit/组件_王者令牌_购买弹窗' as const;
  }

  init({ buy }: CmdTaskPlayerToken): void {
    const { com } = this;
    const levels = Game.RefMgr.RefTaskTokenReward.getTlRef().map(({ data }) => data);
    const [army, building] = levels.filter(({ type }) => type > 0);
    const goods = sumOf(
      levels.flatMap(({ highReward, lowReward, type }) => [...lowReward, ...highReward.filter(({ refId }) => refId !== type)]),
    );
    const quality = (refId: number): number => Game.RefMgr.RefGoods.getRef(refId)?.quality ?? 0;
    sortBy(goods, ({ refId }) => [classOf(refId), -quality(refId)]);
    com.tm('list').initVirtualList(this, this.renderGoods)(goods);
    for (const [place, prize] of [
      ['1', army],
      ['2', building],
    ] as const) {
      if (!prize) continue;
      com.tm(`文本_描述${place}`).text = prize.desc;
      com.tm(`组件_通用_物品_tip${place}`).updateByRefId(prize.type);
      showPrize(com, prize.type);
    }
    this.offer(buy);
  }

  private renderGoods(_index: number, cell: ViewAt<'ui://common/组件_通用_物品'>, { number, refId }: Goods): void {
    cell.updateByRefId(refId, number);
  }

  private offer(isBought: boolean): void {
    const button = this.com.tm('按钮_购买');
    const [pass] = offersOf(PASS);
    button.tmc('变灰').isOn = isBought;
    button.text = isBought ? FW.G_W('已购买') : FW.G_W('￥{0}', pass?.rmb ?? '');
    button.setClick(this, () => {
      if (isBought || !pass) return;
      const name = Game.ModelMgr.ModelRecharge.getRechargeName(this.className) ?? '';
      buyOf(pass, name, FW.G_W('是否花费{0}元购买王者令牌?', pass.rmb));
      void this.closePanel();
    });
  }
}
