/*
 * Ties two reminder types of Thanksgiving to their checks, one from the sign-ins and one from the
 * feast.
 */
import { CmdRemindType } from '../../../../src/netProto/CmdInterface';
import type { Reminders } from '../../reminders';
import { waitingAtFeast } from './feast';
import { signIns } from './trade';

export const reminders: Reminders = {
  [CmdRemindType.activity_thanksgiving_sign]: signIns.waiting,
  [CmdRemindType.activity_thanksgiving_turkey]: waitingAtFeast,
};
