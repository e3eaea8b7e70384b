import { GameCacheMgr } from '../../framework/cache/GameCacheMgr';
import { FW } from '../../framework/FW';
import { NetSocket } from '../../framework/net/NetSocket';
import type { CmdPayResult, CmdPayResultBroMsg } from '../../netProto/messages';
import type { BoxChoice } from '../../modulePrevious/bag/PanelBagSelectItem';
import { Game } from '../Game';
import type { Goods } from '../ref/rows/goods';
import { readOffer, showDelivery } from './common/purchases';
import type { Offer } from './common/purchases';
import { CtrlImpl } from './CtrlImpl';
import { EventCenterEventType } from './EventCenter';
import { only } from '../../framework/base/only';

/** Tabs of the war hall. */
export enum TAB_WARHALL {
  DEFENSE,
  FORMATION,
  WAR,
}

/** Kinds of recruiting whose chances can be looked up. */
export enum HeroProbability {
  common = 1,
  hight,
  jingying,
  skill,
}

/** Tabs of the bag. */
export enum ITEM_TYPE {
  SPECIAL_ITEM,
  SOLDIER_ITEM,
  BUILD_ITEM,
  HERO_ITEM,
  STRENGTHEN_ITEM,
  SKILL_BOOK,
  HERO_EQUIP,
  BUILD_BAOZANG,
}

/** Tabs of the mail box. */
export enum MAIL_TYPE {
  MAIL_SYSTEM,
  MAIL_BATTLE,
  MAIL_FAMILY,
  MAIL_COLLECTION,
}

/** What a box lets the player choose. */
export enum UseSelectItemType {
  select_soldier = 1,
  select_item,
  select_soldierType,
}

declare module './EventCenter' {
  interface Payloads {
    [EventCenterEventType.activityPayOk]: [activityId: number, contentId: number, result: CmdPayResult];
  }
}

const MARCH_ITEM = 'item_ewaixingjunduilie';

/** Answers purchases, and uses items for the screens that offer to. */
export class CtrlUtil extends CtrlImpl {
  static override readonly __cname: string = 'CtrlUtil';

  static get instance(): CtrlUtil {
    return only(CtrlUtil);
  }

  onInitGame(): void {
    NetSocket.msgEventProxy.addListener('CmdPayResultBroMsg', this, this.paySucceed);
  }

  // ---- Purchases ----

  /** Shows what was bought: diamonds, or a pack. */
  paySucceed({ tlCmdPayResult }: CmdPayResultBroMsg): void {
    Game.AppSdk.sendAdjustEvent('Purchase');
    const diamonds = tlCmdPayResult.reduce((sum, { payDiamond, extraDiamond }) => sum + payDiamond + extraDiamond, 0);
    if (diamonds > 0) {
      const refId = Game.RefMgr.RefPlayerPropertyKey.getData('diamond')?.id;
      if (refId !== undefined) this.showRewards([{ refId, number: diamonds }]);
      return;
    }
    const [result] = tlCmdPayResult;
    const offer = readOffer(result?.payExtra);
    if (result && offer && Game.ModelMgr.ModelShop.isShowTaxPaySucceed) this.showPack(offer as Offer, result);
    Game.showTip(FW.G_W('购买成功'));
  }

  private showPack({ fromType, id, contentId = 0 }: Offer, result: CmdPayResult): void {
    switch (fromType) {
      case 'rechargeTax':
      case 'rechargeBargain':
        return void showDelivery(result);
      case 'activity':
      case 'rechargeActivitySpecial':
        return Game.dispatchEvent(EventCenterEventType.activityPayOk, id, contentId, result);
    }
  }

  private showRewards(goods: readonly Goods[] | undefined): void {
    void Game.CtrlMgr.CtrlTip.showPanelShowReward(goods);
  }

  // ---- Items ----

  /** Offers to use the item that lets one more army march, if the player has it and may use it. */
  checkUseAddMarchTips(): boolean {
    const { RefBuffSubType, RefItem } = Game.RefMgr;
    const item = Game.ModelMgr.ModelItem.getTlCmdItem().find(({ refId }) => RefItem.getData(refId, false)?.key === MARCH_ITEM);
    const buff = RefBuffSubType.getData('march_queue');
    const isActive = !!buff && !!GameCacheMgr.instance.get('CmdBuff', `${buff.type}_${buff.subType}`);
    if (!item || item.number <= 0 || isActive) return false;
    void Game.CtrlMgr.CtrlTip.showPanelUseItemNow({
      refId: item.refId,
      num: 1,
      title: FW.G_W('开启行军队列'),
      desc: RefItem.getData(item.refId)?.describe ?? FW.G_W('使用限时队列道具，立即获得一个持续2小时的额外行军队列'),
      callFunc: (refId, num) => this.useMarchItem(refId, num),
    });
    return true;
  }

  private async useMarchItem(refId: number, num = 1): Promise<void> {
    const isUsed = await Game.AppNetwork.send('CmdItemUseReqMsg', { refId, num }, this);
    if (isUsed) Game.showTip(FW.G_W('额外行军队列+1道具使用成功'));
  }

  async doUseItem(refId: number, num: number): Promise<void> {
    const answer = await Game.AppNetwork.send('CmdItemUseReqMsg', { refId, num }, this);
    this.showRewards(answer?.cmdGoodsList?.tlCmdGoods);
  }

  /** Lets the player choose from a box, if that offers a choice. Answers before its panel is open. */
  showUseBoxSelect(boxRefId: number, num: number): true | undefined {
    const itemKey = selectionOf(boxRefId);
    if (!itemKey) return undefined;
    void this.letChoose({
      id: boxRefId,
      useType: UseSelectItemType.select_item,
      itemKey,
      useNum: num,
      callback: (refId) => this.openBox(boxRefId, refId, num),
    });
    return true;
  }

  async letChoose(choice: BoxChoice): Promise<void> {
    await (await Game.CtrlMgr.getCtrlBag())?.showPanelBagSelectItem(choice);
  }

  /** Takes what the player has chosen, if that works. */
  async openBox(boxRefId: number, refId: number, num: number): Promise<boolean> {
    const answer = await Game.AppNetwork.send('CmdItemUseOptionalBoxReqMsg', { boxRefId, refId, num });
    if (!answer) return false;
    Game.showTip(FW.G_W('使用成功，所选物品已在您的背包中'));
    this.showRewards(answer.cmdGoodsList.tlCmdGoods);
    return true;
  }
}

/** Key of the row that says what a box lets one choose. The box names it, or else the view that the box leads to does. */
function selectionOf(boxRefId: number): string | undefined {
  const { RefGoto, RefItem, RefSelectItemBag } = Game.RefMgr;
  const goto = RefItem.getData(boxRefId)?.gotoKey;
  if (!goto) return undefined;
  const view = RefGoto.getData(goto, false)?.param?.[0]?.view;
  return [goto, view].find((key) => key && RefSelectItemBag.getData(key, false));
}
