import { CmdActivityTypeEnum } from '../../../src/netProto/CmdInterface';
import type { Activity } from '../activities';
import { GIFT_BOX, tables, texts, waitingInBox } from '../draws/giftBox';

export const activity: Activity = {
  id: GIFT_BOX,
  type: CmdActivityTypeEnum.welfare,
  name: '福利礼盒',
  tables,
  texts,
  remind: waitingInBox,
};
