import { CmdActivityTypeEnum } from '../../../../src/netProto/CmdInterface';
import type { Activity } from '../../activities';
import { packOffer } from '../../trade/offered';
import { CHILDRENS_DAY, packs, tables, texts } from './trade';

export const activity: Activity = {
  id: CHILDRENS_DAY,
  type: CmdActivityTypeEnum.children_day,
  name: '儿童节',
  // The first week of June
  isOn: (date) => date.getUTCMonth() === 5 && date.getUTCDate() <= 7,
  tables,
  texts,
  sell: packOffer(packs),
};
