import { CmdActivityTypeEnum } from '../../../src/netProto/CmdInterface';
import type { Activity } from '../activities';
import { days } from '../christmas2020/gifts';
import { CARRIED, giftOf, GUESTS, WINTER_ACTIVITY } from '../world/visits';

export const activity: Activity = {
  id: WINTER_ACTIVITY,
  type: CmdActivityTypeEnum.chrismas_2020,
  name: '冬日来客',
  // In December
  isOn: (date) => date.getUTCMonth() === 11,
  tables: {
    chrismas2020Sign: days,
    chrismas2020Config: [
      { key: 'santaClausGiftNum', value: CARRIED },
      { key: 'santasReward', value: giftOf({ worldType: GUESTS.winterGuest })! },
    ],
  },
};
