import { grant } from '../goods';
import { eraBefore, rise } from '../levels';
import { keyed, Refusal } from '../requests';
import type { Handlers } from '../requests';
import { chapterOf } from '../tasks/tasks';

export const answers: Handlers = {
  /** The player enters the next era. What he has learned meanwhile takes him further at once. */
  CmdPlayerSocialTimesUpReqMsg(_, { store }) {
    const next = eraBefore(store);
    if (!next) throw new Refusal(keyed('closed'));
    store.put('CmdPlayer', { socialTimes: next.id });
    grant(store, next.levelUpReward);
    rise(store);
    return { cmdGoodsList: { tlCmdGoods: next.levelUpReward }, cmdTaskPlayerTimeChange: chapterOf(store) };
  },
};
