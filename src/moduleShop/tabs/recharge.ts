/*
 * Lists the shop's tabs for packs and for rewards that come with spending. `shopTabs` collects the
 * list by its export name. A class marked `told` makes `needsPayment` answer true, so that
 * `showPanelShop` looks at the payment button before it opens that tab; `hidden` does not.
 */
import { CmdActivityTypeEnum } from '../../netProto/CmdInterface';
import { RedDotType } from '../../script/controller/redDot/RedDotType';
import { Game } from '../../script/Game';
import { TabChristmasGift } from '../recharge/TabChristmasGift';
import { TabConsume } from '../recharge/TabConsume';
import { TabDailyRecharge } from '../recharge/TabDailyRecharge';
import { TabHeroShop } from '../recharge/TabHeroShop';
import { TabOneDayRecharge } from '../recharge/TabOneDayRecharge';
import type { ShopTab } from '../shop/shopTabs';

/**
 * Returns a function, so that the setting and the day are looked up whenever the tab's condition
 * is asked, not once while modules load.
 */
const isOpenOn = (days: 'consumeAccumLititOpenDay' | 'rechargeAccumLititOpenDay') => (): boolean =>
  Game.ModelMgr.ModelActivity.checkIsOpen(Game.RefMgr.RefGameConfig.setting(days));

/** Packs, and rewards for what players buy and spend. */
export const tabs: readonly ShopTab[] = [
  {
    _class: TabHeroShop,
    key: 'yingxionglibao',
    money: 'told',
    // Both must hold. Despite its name, a true from `isFunctionLimitByKey` is what lets the tab
    // appear.
    isShown: () =>
      Game.ModelMgr.ModelShop.isShowHeroGift() && Game.ModelMgr.ModelFunctionLimit.isFunctionLimitByKey('yingxionglibao'),
  },
  { _class: TabChristmasGift, key: 'shengdanxianding', money: 'told', activity: CmdActivityTypeEnum.christmas },
  {
    _class: TabConsume,
    key: 'leijixiaofei',
    badge: RedDotType.RDConsume,
    isShown: isOpenOn('consumeAccumLititOpenDay'),
  },
  { _class: TabDailyRecharge, key: 'meirileichong', money: 'hidden', activity: CmdActivityTypeEnum.recharge_daily },
  {
    _class: TabOneDayRecharge,
    key: 'leijichongzhi',
    money: 'hidden',
    badge: RedDotType.RDOneDayRecharge,
    isShown: isOpenOn('rechargeAccumLititOpenDay'),
  },
];
