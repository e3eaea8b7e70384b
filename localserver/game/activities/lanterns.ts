import { CmdActivityTypeEnum } from '../../../src/netProto/CmdInterface';
import type { Activity } from '../activities';

export const activity: Activity = {
  id: 6,
  type: CmdActivityTypeEnum.lantern_festival,
  name: '元宵灯会',
  // In February
  isOn: (date) => date.getUTCMonth() === 1,
  tables: {
    // Hours at which envoys come, and for how many they stay
    lanternConfig: [
      { key: 'refreshTime', value: [0, 4, 8, 12, 16, 20] },
      { key: 'aliveInterval', value: 3 },
    ],
  },
};
