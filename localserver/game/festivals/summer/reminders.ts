/*
 * Ties three summer reminders to functions that count, from a player's store, the tasks, offers
 * and ripe melons waiting.
 */
import { CmdRemindType } from '../../../../src/netProto/CmdInterface';
import type { Reminders } from '../../reminders';
import { taskBook, waitingOffers } from './trade';
import { waitingMelons } from './melons';

export const reminders: Reminders = {
  [CmdRemindType.activity_cool_summer_task]: taskBook.waiting,
  [CmdRemindType.activity_cool_summer_exchange]: waitingOffers,
  [CmdRemindType.activity_cool_summer_watermelon]: waitingMelons,
};
