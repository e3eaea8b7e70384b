import { CmdRemindType } from '../../../src/netProto/CmdInterface';
import type { Reminders } from '../reminders';
import { recruitDay } from '../tasks/recruitDay';

export const reminders: Reminders = { [CmdRemindType.activity_drawcard_task]: recruitDay.waiting };
