import { CmdDrawcardTypeEnum } from '../../../../src/netProto/CmdInterface';
import { activityTables } from '../../activities';
import { drawLimited, limitedToday } from '../../activities/heroRecruit';
import { baseOf, claimGift, draw, eliteOf, skillOf } from '../../trade/draws';
import { keyed, Refusal } from '../../requests';
import type { Handlers } from '../../requests';
import { whileRunning } from '../../running';
import type { Store } from '../../Store';
import { now } from '../../../protocol';

const { elite: ELITE, skill: SKILL } = CmdDrawcardTypeEnum;

function timeOf(store: Store, activityId: number): { startTime: number; endTime: number } {
  const { cmdActivityTime } = whileRunning(store, activityId);
  if (cmdActivityTime.endTime <= now()) throw new Refusal(keyed('closed'));
  return cmdActivityTime;
}

/** Heroes, books and more, drawn from pools. */
export const answers: Handlers = {
  CmdDrawcardBaseInfoReqMsg: (_, { store }) => ({ cmdDrawcardBase: baseOf(store), cmdDrawcardElite: eliteOf(store) }),
  CmdDrawcardEliteInfoReqMsg: (_, { store }) => ({ cmdDrawcardBase: baseOf(store), cmdDrawcardElite: eliteOf(store) }),
  CmdDrawcardSkillInfoReqMsg: (_, { store }) => ({ cmdDrawcardSkill: skillOf(store) }),

  CmdDrawcardActionReqMsg({ id }, { store }) {
    const { goods: tlCmdGoods, kind } = draw(store, id);
    const cmdGoodsList = { tlCmdGoods };
    if (kind === ELITE) return { cmdGoodsList, cmdDrawcardElite: eliteOf(store) };
    return kind === SKILL ? { cmdGoodsList, cmdDrawcardSkill: skillOf(store) } : { cmdGoodsList, cmdDrawcardBase: baseOf(store) };
  },

  CmdDrawcardHighRewardReqMsg(_, { store }) {
    const tlCmdGoods = claimGift(store);
    const { highRewardTimes, highTotalTimes } = baseOf(store);
    return { cmdGoodsList: { tlCmdGoods }, highRewardTimes, highTotalTimes };
  },

  CmdDrawcardLimitInfoReqMsg: ({ activityId }, { store }) => ({
    activityId,
    ...timeOf(store, activityId),
    content: activityTables(activityId),
    todayTimes: limitedToday(store),
  }),

  CmdDrawcardLimitActionReqMsg({ activityId, times }, { store }) {
    timeOf(store, activityId);
    const tlCmdGoods = drawLimited(store, activityId, times);
    return { cmdGoodsList: { tlCmdGoods }, todayTimes: limitedToday(store) };
  },
};
