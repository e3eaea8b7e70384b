import { FW } from '../../../framework/FW';
import type { ViewAt } from '../../../uikit';
import { Game } from '../../Game';
import type { GoodsList } from '../../ref/rows/goods';

/** Something that players get for goods of their own. Only the first of each list counts. */
export interface Exchange {
  readonly id: number;
  /** How often a player may have it; below 0 without a limit. */
  readonly times: number;
  readonly consume: GoodsList;
  readonly reward: GoodsList;
}

/** Has the server exchange a row so many times. */
export type Trade = (id: number, count: number) => unknown;

type ExchangeView = ViewAt<'ui://common/组件_通用_兑换'> | ViewAt<'ui://common/组件_通用_兑换卡'>;

/** An operator closes an offer by 0. */
export const isLimited = ({ times }: Exchange): boolean => times >= 0;

/** How often the player could exchange it, whatever it costs. */
export const timesLeft = (exchange: Exchange, bought: number): number =>
  isLimited(exchange) ? Math.max(0, exchange.times - bought) : Infinity;

/** Fills a row of any list of exchanges. Its button asks how many the player wants before it trades. */
export function showExchange(view: ExchangeView, exchange: Exchange, bought: number, trade: Trade): void {
  const [cost] = exchange.consume;
  const [gain] = exchange.reward;
  if (!cost || !gain) return;
  const left = timesLeft(exchange, bought);
  const owned = Game.ModelMgr.ModelItem.getItemCountById(cost.refId);
  const isAffordable = owned >= cost.number;
  view.tmc('状态').selectedPage = left > 0 ? '兑换' : '不可兑换';
  view.tmc('次数').selectedPage = isLimited(exchange) ? '有限' : '无限';
  view.tmc('消耗').selectedPage = isAffordable ? '足够' : '不足';
  if (isLimited(exchange)) view.tm('文本_条件').fill({ number: left, count: exchange.times });
  view.tm('文本_名字').text = Game.RefMgr.RefGoods.getRef(gain.refId)?.name ?? '';
  view.tm('组件_物品_消耗').updateByRefId(cost.refId);
  view.tm('组件_物品_奖励').updateByRefId(gain.refId, gain.number);
  view.tm('文本_拥有数量').text = owned;
  view.tm('文本_兑换数量').text = `/${cost.number}`;
  view.tm('按钮_兑换').tmc('变灰').isOn = left <= 0 || !isAffordable;
  view.tm('按钮_兑换').setClick(null, () => startExchange(exchange, left, trade));
}

function startExchange(exchange: Exchange, left: number, trade: Trade): void {
  const { number, refId } = exchange.consume[0]!;
  if (left <= 0) Game.showTip(FW.G_W('兑换数量已达到上限'));
  else if (Game.ModelMgr.ModelItem.getItemCountById(refId) < number)
    Game.showTip(FW.G_W('{0}不足，无法兑换', Game.RefMgr.RefGoods.getRef(refId)?.name ?? ''));
  else void Game.CtrlMgr.CtrlActivityCommon.showPanelExchageMore({ exchange, left, trade });
}
