/*
 * Describes the summer festival to the activity system: when it runs, its tables and texts, and
 * the functions for sales and monster drops.
 */
import { CmdActivityTypeEnum } from '../../../../src/netProto/CmdInterface';
import type { Activity } from '../../activities';
import { shop, tables, texts } from './trade';
import { SUMMER } from './goods';
import { stolenSeeds } from './melons';

export const activity: Activity = {
  id: SUMMER,
  type: CmdActivityTypeEnum.cool_summer,
  name: '清凉一夏',
  // In July
  isOn: (date) => date.getUTCMonth() === 6,
  tables,
  texts,
  sell: shop.sell,
  drop: stolenSeeds,
};
