import { now } from '../../../protocol';
import { activityTables } from '../../activities';
import { weekAt } from '../../contests/contest';
import { heroDraws } from '../../contests/races/limitedHero';
import { reward } from '../../goods';
import { keyed, Refusal } from '../../requests';
import type { Handlers } from '../../requests';
import { whileRunning } from '../../running';
import type { Store } from '../../Store';
import { heroEvent, recruitEvent } from '../../trade/heroEvent';

function eventOf(store: Store, activityId: number) {
  const event = [heroEvent, recruitEvent].find(({ id }) => id === activityId);
  if (!event) throw new Refusal(keyed('closed'));
  return { event, cmdActivityTime: whileRunning(store, activityId).cmdActivityTime };
}

/** What belongs to a hero who is there for a time. */
export const answers: Handlers = {
  CmdActivityDrawcardLimitTaskInfoReqMsg({ activityId }, { store }) {
    const { cmdActivityTime, event } = eventOf(store, activityId);
    const cmdPlayerActivityDrawcardTask = { tlCmdActivityTask: event.rows(store) };
    return { activityId, cmdActivityTime, content: activityTables(activityId), cmdPlayerActivityDrawcardTask };
  },

  CmdActivityDrawcardLimitTaskRewardReqMsg({ activityId, refId }, { store }) {
    const { event } = eventOf(store, activityId);
    const goods = reward(store, event.claim(store, refId));
    return { ...goods, cmdActivityTask: event.row(store, refId) };
  },

  CmdActivityDrawcardLimitGiftInfoReqMsg: ({ activityId }, { store }) => ({
    tlCmdPlayerActivityDrawcardGift: eventOf(store, activityId).event.purchases(store),
    content: activityTables(activityId),
  }),

  CmdActivityDrawcardLimitRankInfoReqMsg({ activityId }, { store }) {
    eventOf(store, activityId);
    return { point: heroDraws.points(store, weekAt(now())) };
  },
};
