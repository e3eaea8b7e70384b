import { CmdRemindType } from '../../../../src/netProto/CmdInterface';
import { taskBook, waitingGifts, waitingOffers } from './trade';
import type { Reminders } from '../../reminders';

export const reminders: Reminders = {
  [CmdRemindType.activity_christmas_welfare]: waitingGifts,
  [CmdRemindType.activity_christmas_task]: taskBook.waiting,
  [CmdRemindType.activity_christmas_exchange_limit]: waitingOffers,
};
