/*
 * Hands the sign-ins' own waiting function to the labor reminder.
 */
import { CmdRemindType } from '../../../../src/netProto/CmdInterface';
import type { Reminders } from '../../reminders';
import { signIns } from './trade';

export const reminders: Reminders = { [CmdRemindType.activity_labor]: signIns.waiting };
