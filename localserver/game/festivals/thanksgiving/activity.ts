/*
 * Describes the Thanksgiving activity, which runs through November in UTC, with tables from the
 * feast, field and trade modules. The prices for digging and renewing arrive through settings,
 * which holds the same lists that field.ts charges.
 */
import { CmdActivityTypeEnum } from '../../../../src/netProto/CmdInterface';
import type { Activity } from '../../activities';
import { chests, tasks, taskTexts } from './feast';
import { settings } from './field';
import { days, exchanges, packs, sales, texts } from './trade';
import { THANKSGIVING } from './goods';

export const activity: Activity = {
  id: THANKSGIVING,
  type: CmdActivityTypeEnum.thanksgiving,
  name: '感恩有你',
  // In November
  isOn: (date) => date.getUTCMonth() === 10,
  tables: {
    thanksgivingSign: days,
    thanksgivingExchange: exchanges,
    thanksgivingRecharge: packs,
    thanksgivingTask: tasks,
    thanksgivingTurkey: chests,
    thanksgivingConfig: [...settings, { key: 'privilegeRefId', value: 2 }],
  },
  texts: { ...texts, ...taskTexts },
  sell: sales.sell,
};
