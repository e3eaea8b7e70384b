import { CmdRemindType } from '../../../src/netProto/CmdInterface';
import type { Reminders } from '../reminders';
import { signIns } from '../trade/mayDay';

export const reminders: Reminders = { [CmdRemindType.activity_labor]: signIns.waiting };
