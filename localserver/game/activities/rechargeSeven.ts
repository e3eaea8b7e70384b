import { CmdActivityTypeEnum } from '../../../src/netProto/CmdInterface';
import type { CmdPlayerActivitySevenRecharge } from '../../../src/netProto/messages';
import type { GoodsList } from '../../../src/script/ref/rows/goods';
import type { Activity } from '../activities';
import { duringActivity } from '../daily';
import { BLUEPRINT, DIAMOND, GOLD_CHEST, GOLDEN_TICKET } from '../goods';
import { noteUnclaimed } from '../leftovers';
import type { Store } from '../Store';
import { everBought, toGoal } from '../trade/goals';
import { countWaiting, take, unclaimedOf } from '../trade/tallies';
import type { Tally } from '../trade/tallies';

const id = 170;
const CHAMPION = 504_015;

const tiers = [
  { recharegeNumber: 60, rewards: [[GOLD_CHEST, 1]] },
  {
    recharegeNumber: 300,
    rewards: [
      [GOLDEN_TICKET, 1],
      [DIAMOND, 50],
    ],
  },
  {
    recharegeNumber: 680,
    rewards: [
      [GOLDEN_TICKET, 2],
      [BLUEPRINT, 20],
    ],
  },
  {
    recharegeNumber: 1280,
    rewards: [
      [CHAMPION, 1],
      [GOLDEN_TICKET, 2],
    ],
  },
  {
    recharegeNumber: 3280,
    rewards: [
      [CHAMPION, 3],
      [GOLDEN_TICKET, 5],
      [DIAMOND, 200],
    ],
  },
].map(({ recharegeNumber, rewards }, i) => ({
  id: i + 1,
  recharegeNumber,
  desc: `累计充值${recharegeNumber}钻石`,
  rewards: rewards.map(([refId, number]) => ({ refId: refId!, number: number! })),
}));

/** What he had bought before it began, as the first request since then has found it. */
const begun = duringActivity(id, (store) => ({ before: everBought(store).count, taken: [] as number[] }), 'recharge seven');

const tally = (store: Store): Tally => {
  const { before, taken } = begun(store);
  return { count: everBought(store).count - before, taken };
};

noteUnclaimed(id, (store) => unclaimedOf(tally(store), tiers.map(toGoal)));

const ownOf = (store: Store): CmdPlayerActivitySevenRecharge => {
  const { count, taken } = tally(store);
  return { sevenRechargeNum: count, tlId: taken };
};

export const activity: Activity = {
  id,
  type: CmdActivityTypeEnum.recharge_seven,
  name: '七日累充',
  tables: { rechargeSeven: tiers },
  texts: Object.fromEntries(tiers.map(({ desc, recharegeNumber }) => [desc, `Purchases worth ${recharegeNumber} diamonds`])),
  remind: (store) => countWaiting(tally(store), tiers.map(toGoal)),
  own: (store) => store.pack('CmdPlayerActivitySevenRecharge', ownOf(store)),
};

export const takeTier = (
  store: Store,
  tier: number,
): { readonly goods: GoodsList; readonly own: CmdPlayerActivitySevenRecharge } => ({
  goods: take(tally(store), tiers.map(toGoal), tier),
  own: ownOf(store),
});
