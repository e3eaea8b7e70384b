import { reward } from '../../goods';
import type { Handlers } from '../../requests';
import { takeOfMonthCard, takeOfWeekCard, weekCardOf } from '../../trade/cards';
import { fundOf, takeOfFund } from '../../trade/fund';
import { sendMissedGifts } from '../../trade/missedGifts';
import { packsOf } from '../../trade/purchases';
import { choose, takeChosen } from '../../trade/weekCards';

/** What players have paid for, and what it brings them. */
export const answers: Handlers = {
  CmdRechargePayChannelReqMsg: (_, { store }) => ({ tlIds: packsOf(store), cmdCardWeekly: weekCardOf(store) }),

  CmdShopCardWeeklyInfoReqMsg: (_, { store }) => ({ cmdCardWeekly: weekCardOf(store) }),

  CmdShopCardWeeklyTakeRewardReqMsg(_, { store }) {
    sendMissedGifts(store);
    const goods = takeOfWeekCard(store);
    return { ...reward(store, goods), cmdCardWeekly: weekCardOf(store) };
  },

  CmdRechargeCardTakeRewardReqMsg({ cmdMonthCardTypeEnum }, { store }) {
    sendMissedGifts(store);
    return reward(store, takeOfMonthCard(store, cmdMonthCardTypeEnum));
  },

  CmdRechargeWeekCardInfoReqMsg({ recevie, weekCardSelect }, { store }) {
    sendMissedGifts(store);
    if (recevie) reward(store, takeChosen(store, weekCardSelect));
    else if (weekCardSelect) choose(store, weekCardSelect);
    return {};
  },

  CmdFinancialFundInfoReqMsg: (_, { store }) => fundOf(store),

  CmdFinancialFundReqMsg({ id }, { store }) {
    const goods = takeOfFund(store, id);
    return { ...reward(store, goods), tlId: fundOf(store).tlId };
  },
};
