import { CmdActivityTypeEnum } from '../../../src/netProto/CmdInterface';
import type { Activity } from '../activities';

export const activity: Activity = {
  id: 162,
  type: CmdActivityTypeEnum.olbitherium,
  name: '瑞兽临门',
  // In January and February
  isOn: (date) => date.getUTCMonth() < 2,
  tables: {},
};
