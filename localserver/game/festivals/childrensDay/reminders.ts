import { CmdRemindType } from '../../../../src/netProto/CmdInterface';
import type { Reminders } from '../../reminders';
import { signIns, taskBook } from './trade';

export const reminders: Reminders = {
  [CmdRemindType.activity_children_day_sign]: signIns.waiting,
  [CmdRemindType.activity_children_day_task]: taskBook.waiting,
};
