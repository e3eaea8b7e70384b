import { CmdActivityTypeEnum } from '../../../../src/netProto/CmdInterface';
import type { Activity } from '../../activities';
import { goods } from '../../goods';
import { shop, tables, texts } from './trade';
import { SEED, SUMMER } from './goods';

export const activity: Activity = {
  id: SUMMER,
  type: CmdActivityTypeEnum.cool_summer,
  name: '清凉一夏',
  // In July
  isOn: (date) => date.getUTCMonth() === 6,
  tables,
  texts,
  sell: shop.sell,
  // They have stolen seeds
  drop: () => goods([SEED, 1]),
};
