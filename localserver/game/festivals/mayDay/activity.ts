/*
 * Ties May Day's id and client type to its UTC dates, its client tables and an offer built from
 * its packs.
 */
import { CmdActivityTypeEnum } from '../../../../src/netProto/CmdInterface';
import type { Activity } from '../../activities';
import { packOffer } from '../../trade/offered';
import { packs, tables } from './trade';
import { MAY_DAY } from './goods';

export const activity: Activity = {
  id: MAY_DAY,
  type: CmdActivityTypeEnum.labor,
  name: '劳动节',
  // The first week of May
  isOn: (date) => date.getUTCMonth() === 4 && date.getUTCDate() <= 7,
  tables,
  sell: packOffer(packs),
};
