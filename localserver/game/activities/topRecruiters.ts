import { CmdActivityTypeEnum } from '../../../src/netProto/CmdInterface';
import type { Activity } from '../activities';
import { recruiterBands } from '../contests/races/leaderboards';

export const activity: Activity = {
  id: 181,
  type: CmdActivityTypeEnum.drawcard_high_rank,
  name: '招募大神',
  tables: { drawcardHighRank: recruiterBands },
};
