import { CmdRemindType } from '../../../../src/netProto/CmdInterface';
import { waitingGifts, waitingOffers, waitingTasks } from './fireside';
import type { Reminders } from '../../reminders';

export const reminders: Reminders = {
  [CmdRemindType.activity_christmas_welfare]: waitingGifts,
  [CmdRemindType.activity_christmas_task]: waitingTasks,
  [CmdRemindType.activity_christmas_exchange_limit]: waitingOffers,
};
