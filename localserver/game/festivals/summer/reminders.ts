import { CmdRemindType } from '../../../../src/netProto/CmdInterface';
import type { Reminders } from '../../reminders';
import { waitingOffers, waitingTasks } from './beach';
import { waitingMelons } from './melons';

export const reminders: Reminders = {
  [CmdRemindType.activity_cool_summer_task]: waitingTasks,
  [CmdRemindType.activity_cool_summer_exchange]: waitingOffers,
  [CmdRemindType.activity_cool_summer_watermelon]: waitingMelons,
};
