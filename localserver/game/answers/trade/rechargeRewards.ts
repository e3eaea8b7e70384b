import { activityTables } from '../../activities';
import { activity as christmas } from '../../festivals/christmas/activity';
import { takeOfToday } from '../../activities/dailyRecharge';
import { reward } from '../../goods';
import type { Handlers } from '../../requests';
import { whileRunning } from '../../running';
import type { Store } from '../../Store';
import { takeFirstDays } from '../../trade/firstDays';
import { everBought, lifelong, spending, tallyOf, weekly } from '../../trade/goals';
import { takeOfDay, takeWelcome } from '../../trade/royalCard';
import { statusOf, take } from '../../trade/tallies';

const NOTHING = { count: 0, taken: [] };

/** How far a player is with what he should spend. */
function spendingOf(store: Store) {
  const tally = tallyOf(store, 'spent') ?? NOTHING;
  return spending.map((goal) => ({
    refId: goal.id,
    tlCmdTaskCondition: [{ type: goal.type, number: String(Math.min(tally.count, goal.target)) }],
    cmdTaskStatusEnum: statusOf(tally, goal),
  }));
}

/** Rewards for purchases, and for diamonds spent. */
export const answers: Handlers = {
  CmdRechargeFirstTakeRewardReqMsg: ({ tlRefId }, { store }) => reward(store, takeFirstDays(store, tlRefId)),

  CmdRechargePermanentTakeRewardReqMsg: ({ activeReward }, { account, store }) =>
    reward(store, activeReward ? takeWelcome(store, account!.roles) : takeOfDay(store)),

  CmdTaskConsumeLimitInfoReqMsg: (_, { store }) => ({ tlCmdTaskConsumeLimit: spendingOf(store) }),

  CmdTaskConsumeLimitTakeRewardReqMsg({ refId }, { store }) {
    const goods = take(tallyOf(store, 'spent'), spending, refId);
    return { ...reward(store, goods), cmdTaskConsumeLimit: spendingOf(store).find((task) => task.refId === refId)! };
  },

  CmdRechargeAccumLimitInfoReqMsg(_, { store }) {
    const { count: sevenRechargeNum, taken: tlId } = tallyOf(store, 'bought') ?? NOTHING;
    return { sevenRechargeNum, tlId };
  },

  CmdRechargeAccumLimitTakeRewardReqMsg({ id }, { store }) {
    const tally = tallyOf(store, 'bought');
    return { ...reward(store, take(tally, weekly, id)), tlId: tally!.taken };
  },

  CmdRechargeAccumInfoReqMsg(_, { store }) {
    const { count: rechargeNum, taken: tlId } = everBought(store);
    return { rechargeNum, tlId, rechargeCount: String(rechargeNum) };
  },

  CmdRechargeAccumTakeRewardReqMsg({ id }, { store }) {
    const tally = everBought(store);
    return { ...reward(store, take(tally, lifelong, id)), tlId: tally.taken };
  },

  CmdActivityDailyRechargeRewardReqMsg({ id }, { store }) {
    const { goods, own } = takeOfToday(store, id);
    return { ...reward(store, goods), cmdPlayerActivityDailyRecharge: own };
  },

  CmdActivityChristmasRechargeInfoReqMsg({ activityId }, { store }) {
    whileRunning(store, christmas.id, activityId);
    return { content: activityTables(activityId) };
  },
};
