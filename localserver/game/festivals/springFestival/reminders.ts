/*
 * Ties four spring festival reminders to functions that count, from a player's store, what waits
 * there.
 */
import { CmdRemindType } from '../../../../src/netProto/CmdInterface';
import type { Reminders } from '../../reminders';
import { waitingCouplets } from './couplets';
import { counter, gifts } from './gifts';
import { TOKEN } from './goods';
import { countLevels } from './points';

export const reminders: Reminders = {
  [CmdRemindType.activity_spring_festival_sign]: gifts.waiting,
  [CmdRemindType.activity_spring_festival_count]: countLevels,
  [CmdRemindType.activity_spring_festival_Scrolls]: waitingCouplets,
  // Wrapped, unlike the others, because countWaiting takes the token as well as the store.
  [CmdRemindType.activity_spring_festival_exchange]: (store) => counter.countWaiting(store, TOKEN),
};
