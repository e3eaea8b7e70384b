/*
 * Describes the shop's recharge tabs as data: the class, the key of the button, how money is
 * displayed and when the tab is there. Two entries name an activity type; the others bring their
 * own isShown. The conditions are functions, so they read the state at the moment of the call. The
 * Christmas entry swaps the end of its time for endOf() before it asks whether the activity is
 * open.
 */
import { GameCacheMgr } from '../../framework/cache/GameCacheMgr';
import { CmdActivityTypeEnum } from '../../netProto/CmdInterface';
import { isBuyingRewarded, isSpendingRewarded } from '../../script/controller/redDot/openPages';
import { RedDotType } from '../../script/controller/redDot/RedDotType';
import { Game } from '../../script/Game';
import { endOf } from '../../script/model/activity/list';
import { serverNow } from '../../script/utils/serverCalendar';
import { TabChristmasGift } from './TabChristmasGift';
import { TabConsume } from './TabConsume';
import { TabDailyRecharge } from './TabDailyRecharge';
import { TabHeroShop } from './TabHeroShop';
import { TabOneDayRecharge } from './TabOneDayRecharge';
import type { HubEntry } from '../../script/controller/ActivityCommon/hubButtons';

/** Some are offered for good. */
function isHeroSold(): boolean {
  // Without a cached gift bag the defaults apply, and the hero isn't sold.
  const { heroGiftIsShow = false, heroGiftTime = 0 } = GameCacheMgr.instance.get('CmdGiftBag') ?? {};
  // A negative time means no end, so -1 passes as long as the flag is set. The default 0 lies in
  // the past and doesn't.
  return heroGiftIsShow && (heroGiftTime < 0 || heroGiftTime > serverNow());
}

/** Packs, and rewards for what players buy and spend. */
export const tabs: readonly HubEntry[] = [
  {
    _class: TabHeroShop,
    btnKey: 'yingxionglibao',
    money: 'told',
    // Needs both: a gift on offer, and the function limit's consent for this key.
    isShown: () => isHeroSold() && Game.ModelMgr.ModelFunctionLimit.isFunctionLimitByKey('yingxionglibao'),
  },
  {
    _class: TabChristmasGift,
    btnKey: 'shengdanxianding',
    money: 'told',
    cmdActivityTypeEnum: CmdActivityTypeEnum.christmas,
    // Prizes can be had for longer than boxes
    isRunning: (activity) =>
      Game.ModelMgr.ModelActivity.isActivityOpenByTime({ ...activity.cmdActivityTime, endTime: endOf(activity)! }),
  },
  {
    _class: TabConsume,
    btnKey: 'leijixiaofei',
    badge: RedDotType.RDConsume,
    isShown: isSpendingRewarded,
  },
  { _class: TabDailyRecharge, btnKey: 'meirileichong', money: 'hidden', cmdActivityTypeEnum: CmdActivityTypeEnum.recharge_daily },
  {
    _class: TabOneDayRecharge,
    btnKey: 'leijichongzhi',
    money: 'hidden',
    badge: RedDotType.RDOneDayRecharge,
    isShown: isBuyingRewarded,
  },
];
