import { CmdActivityTypeEnum } from '../../../../src/netProto/CmdInterface';
import type { Activity } from '../../activities';
import { grant } from '../../goods';
import { packs, tables } from './trade';
import { MAY_DAY } from './goods';

export const activity: Activity = {
  id: MAY_DAY,
  type: CmdActivityTypeEnum.labor,
  name: '劳动节',
  // The first week of May
  isOn: (date) => date.getUTCMonth() === 4 && date.getUTCDate() <= 7,
  tables,
  sell(store, { contentId, product }) {
    const pack = packs.find(({ id }) => id === contentId);
    if (pack?.payChannelKey === product.key) grant(store, pack.rewards);
  },
};
