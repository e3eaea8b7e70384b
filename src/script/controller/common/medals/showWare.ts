import { FW } from '../../../../framework/FW';
import type { ViewAt } from '../../../../uikit';
import { Game } from '../../../Game';
import type { GoodsList } from '../../../ref/rows/goods';

type Card = ViewAt<'ui://tower/组件_通天塔_商品'> | ViewAt<'ui://league/组件_联盟_商品'>;

/** Something that is sold for what players earn, some times until new goods come. */
export interface Ware {
  /** The first one is sold. */
  readonly goods: GoodsList;
  readonly priceValue: number;
  readonly limitNumber: number;
}

export const nameOfWare = ({ goods: [first] }: Ware): string => (first && Game.RefMgr.RefGoods.getRef(first.refId)?.name) ?? '';

export function showWare(card: Card, ware: Ware, buyTimes: number): void {
  const [first] = ware.goods;
  const cell = card.tm('组件_通用_物品');
  cell.notShowTips = true;
  if (first) cell.updateByRefId(first.refId, first.number);
  card.tm('文本_名称').text = nameOfWare(ware);
  card.tm('文本_需要贡献').text = ware.priceValue;
  card.tm('文本_剩余数量').text = FW.G_W('剩余:{0}', ware.limitNumber - buyTimes);
}

/** Tells a player who has bought all of it. */
export function isSoldOut({ limitNumber }: Ware, buyTimes: number, tip = FW.G_W('暂无购买次数,请等待商店刷新')): boolean {
  if (buyTimes < limitNumber) return false;
  Game.showTip(tip);
  return true;
}
