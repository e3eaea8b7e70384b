import { CmdRemindType } from '../../../src/netProto/CmdInterface';
import { mayStillVote } from '../capital/votes';
import type { Reminders } from '../reminders';

export const reminders: Reminders = {
  [CmdRemindType.activity_wicket_capital]: (store) => Number(mayStillVote(store, 'capital')),
  [CmdRemindType.activity_wicket_treasure]: (store) => Number(mayStillVote(store, 'treasure')),
};
