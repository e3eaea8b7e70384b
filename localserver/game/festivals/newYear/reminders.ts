/*
 * Connects two client reminders to functions of the store: one for sign-ins, one for the lantern
 * counter. Sparklers have no reminder here.
 */
import { CmdRemindType } from '../../../../src/netProto/CmdInterface';
import type { Reminders } from '../../reminders';
import { hasLanterns, signIns } from './trade';

export const reminders: Reminders = {
  [CmdRemindType.activity_newYear2021_sign]: signIns.waiting,
  [CmdRemindType.activity_newYear2021_exchange_lantern]: hasLanterns,
};
