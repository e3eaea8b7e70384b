import { CmdActivityTypeEnum } from '../../../src/netProto/CmdInterface';
import type { Activity } from '../activities';
import { spenderBands } from '../contests/races/leaderboards';

export const activity: Activity = {
  id: 182,
  type: CmdActivityTypeEnum.consume_diamond_rank,
  name: '钻石大亨',
  tables: { consumeDiamondRank: spenderBands },
};
