import { CmdRemindType } from '../../../../src/netProto/CmdInterface';
import { countChests } from './boatRecords';
import type { Reminders } from '../../reminders';

export const reminders: Reminders = { [CmdRemindType.activity_dragon_boat_count_reward]: countChests };
