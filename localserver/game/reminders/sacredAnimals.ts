import { CmdRemindType } from '../../../src/netProto/CmdInterface';
import { badgeTasks } from '../draws/badgeTasks';
import type { Reminders } from '../reminders';

export const reminders: Reminders = { [CmdRemindType.activity_sacred_animal_draw_task]: badgeTasks.waiting };
