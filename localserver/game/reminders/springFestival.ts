import { CmdRemindType } from '../../../src/netProto/CmdInterface';
import type { Reminders } from '../reminders';
import { waitingCouplets } from '../springFestival/couplets';
import { counter, gifts } from '../springFestival/gifts';
import { TOKEN } from '../springFestival/goods';
import { countLevels } from '../springFestival/points';

export const reminders: Reminders = {
  [CmdRemindType.activity_spring_festival_sign]: gifts.waiting,
  [CmdRemindType.activity_spring_festival_count]: countLevels,
  [CmdRemindType.activity_spring_festival_Scrolls]: waitingCouplets,
  [CmdRemindType.activity_spring_festival_exchange]: (store) => counter.countWaiting(store, TOKEN),
};
