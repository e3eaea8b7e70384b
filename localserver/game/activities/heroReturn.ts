import { CmdActivityTypeEnum } from '../../../src/netProto/CmdInterface';
import type { Activity } from '../activities';
import { limitedHero } from '../heroes';
import { recruitEvent } from '../trade/heroEvent';
import { poolRows, settings } from './heroRecruit';

/** The older kind of the event, which counts draws. It shows while the newer one doesn't run. */
export const activity: Activity = {
  id: recruitEvent.id,
  type: CmdActivityTypeEnum.drawcard_limit_old,
  name: '英雄返场',
  hero: limitedHero,
  isOn: () => false,
  tables: {
    drawcardLimitOldConfig: settings,
    drawcardLimitOldPool: poolRows,
    drawcardLimitOldTask: recruitEvent.tasks,
    drawcardLimitOldGift: recruitEvent.packs,
    drawcardLimitOldRank: recruitEvent.bands,
  },
  texts: recruitEvent.texts,
  remind: recruitEvent.waiting,
  sell: recruitEvent.sell,
};
