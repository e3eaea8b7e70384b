import { CmdRemindType } from '../../../src/netProto/CmdInterface';
import { gifts } from '../christmas2020/gifts';
import type { Reminders } from '../reminders';

export const reminders: Reminders = { [CmdRemindType.activity_chrismas2020_sign]: gifts.waiting };
