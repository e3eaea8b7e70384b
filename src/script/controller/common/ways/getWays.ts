import type { Amount } from '../../../../framework/utils/BigNumberUtil';
import { opens } from '../../../../framework/gsm/opens';
import { Game } from '../../../Game';
import type { GetWay } from '../../../ref/rows/screens';
import type { Offer } from '../../../ref/rows/shop';
import { PanelGetWay } from './PanelGetWay';
import { PanelPropertyGetWay } from './PanelPropertyGetWay';

/** `type` of rows that are ways. */
const WAY = 0;
const SHOP = 'propShop';

/** A way that the player can go now; what is for sale has its offer. */
export interface OpenWay extends GetWay {
  readonly offer?: Offer;
}

/** What the player can do when he is short of something. */
export const getWays = {
  /** The ways to some goods, by their number, or by another key of the table. */
  showPanelGetWay: opens(PanelGetWay),

  /** The ways to a property. */
  showPanelPropertyGetWay: opens(PanelPropertyGetWay),

  /** A way that buys is one for what it names, or else for these goods. */
  async getTlGetWayItems(key: string | number, refId?: number): Promise<OpenWay[]> {
    const ways: OpenWay[] = [];
    for (const { data } of Game.RefMgr.RefGetWay.get({ key: String(key), type: WAY }, false) ?? []) {
      const way = await openWay(data, refId);
      if (way) ways.push(way);
    }
    return ways;
  },

  /** Whether the list of ways has served its purpose. */
  doClickGetWay(way: GetWay | undefined): boolean | undefined {
    if (!way) return undefined;
    const { clickType, param } = way;
    if (clickType === 'buy') {
      void buy(param?.refId, param?.needCount);
      return undefined;
    }
    if (clickType === 'gotoKey') void Game.CtrlMgr.CtrlCondition.onClickGotoKey(param?.key ?? '');
    return true;
  },

  /** Otherwise the player is offered some, where that is possible. */
  checkPropertyOKById(amount: Amount, id: number, showTip = false): boolean {
    const isOK = Game.ModelMgr.ModelPlayer.isPropertyOKById(amount, id, showTip);
    if (!isOK) getWays.showPanelPropertyNoOK(Game.RefMgr.RefPlayerProperty.getData(id)?.key);
    return isOK;
  },

  checkPropertyOKByKey(amount: Amount, key: string, showTip = false): boolean {
    const isOK = Game.ModelMgr.ModelPlayer.isPropertyOKByKey(amount, key, showTip);
    if (!isOK) getWays.showPanelPropertyNoOK(key);
    return isOK;
  },

  showPanelPropertyNoOK(key: string | undefined): void {
    if (key === 'diamond') void Game.CtrlMgr.CtrlUI.showPanelGetDiamond();
    else if (key === 'gold') void Game.CtrlMgr.CtrlUI.showPanelGetGolds();
  },
};

async function buy(refId = 0, needCount?: number): Promise<void> {
  (await Game.CtrlMgr.getCtrlShopl())?.showPanelBuyItemDoBuyByRefId(refId, undefined, needCount);
}

async function openWay(way: GetWay, goods: number | undefined): Promise<OpenWay | undefined> {
  const { clickType, noCheck, param } = way;
  if (clickType === 'gotoKey')
    return noCheck || !(await Game.CtrlMgr.CtrlCondition.checkLimit(param?.key ?? '')) ? way : undefined;
  if (clickType !== 'buy' || param?.key !== SHOP) return way;
  const refId = param.refId ?? goods;
  if (!refId) return undefined;
  const offer = Game.ModelMgr.ModelShop.getShopRefDataByRefId(refId);
  if (!offer) Game.CtrlMgr.CtrlCommon.warn('商城没有此道具', refId);
  return offer && { ...way, param: { ...param, refId }, offer };
}
