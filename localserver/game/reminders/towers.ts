import { CmdRemindType } from '../../../src/netProto/CmdInterface';
import type { Reminders } from '../reminders';
import { hasTowerReward } from '../war/towerPoints';

export const reminders: Reminders = { [CmdRemindType.activity_launch_town]: (store) => Number(hasTowerReward(store)) };
