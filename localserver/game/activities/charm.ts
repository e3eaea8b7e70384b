import { CmdActivityTypeEnum } from '../../../src/netProto/CmdInterface';
import type { Activity } from '../activities';
import { tables } from '../contests/races/charm';

export const activity: Activity = { id: 180, type: CmdActivityTypeEnum.charm, name: '人气之星', tables };
