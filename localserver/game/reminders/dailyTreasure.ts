import { CmdRemindType } from '../../../src/netProto/CmdInterface';
import { canOpenChest } from '../contests/dailyTreasure';
import type { Reminders } from '../reminders';

export const reminders: Reminders = { [CmdRemindType.activity_Daily_Treasure]: (store) => Number(canOpenChest(store)) };
