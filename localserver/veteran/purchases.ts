/*
 * Gives the veteran a running monthly card, a first recharge, two recommended bargains and a fund
 * that he has bought.
 */
import { DAY } from '../game/calendar';
import { fundOf } from '../game/trade/fund';
import { now } from '../protocol';
import type { Equip } from '../veteran';

/** He has bought much, and is offered more. */
export const equip: Equip = ({ store }) => {
  // The card covers 30 days, of which three have passed. It was last taken a day ago.
  store.put('CmdRecharge', {
    cardMonthStartTime: now() - 3 * DAY,
    cardMonthEndTime: now() + 27 * DAY,
    cardMonthTakeTime: now() - DAY,
    firstRechargeDayTime: now() - 3 * DAY,
    firstRechargeDayReward: [1, 2],
    heroSkillOpenTime: now(),
    rechargeAccumNum: 1600,
    activeStatus: 2,
    dailyRewardStatus: true,
    days: 1,
  });
  store.put('CmdRechargeBargainRecommend', {
    tlCmdRechargeBargainRecommendGift: [3, 5].map((refId) => ({ refId, time: now(), buyTimes: 0, close: 1, type: 1 })),
  });
  Object.assign(fundOf(store), { isBuy: true, tlId: [1, 2, 3, 4, 5] });
};
