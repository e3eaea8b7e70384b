import { CmdRemindType } from '../../../src/netProto/CmdInterface';
import { race as commander } from '../contests/races/commander';
import { race as newServer } from '../contests/races/newServer';
import { having } from '../player/functions';
import type { Reminders } from '../reminders';

export const reminders: Reminders = {
  [CmdRemindType.task_commander]: having('task_commander', commander.waiting),
  [CmdRemindType.task_prepare]: having('task_prepare', newServer.waiting),
};
