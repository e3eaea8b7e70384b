import { CmdActivityTypeEnum } from '../../../src/netProto/CmdInterface';
import type { Activity } from '../activities';
import { heroes } from '../heroes';

/** Whom players find nowhere else. */
const hero = [...heroes.values()].find(({ limitShow }) => limitShow)!.id;
/** Elite tickets. */
const TICKET = 500_408;

export const activity: Activity = {
  id: 1,
  type: CmdActivityTypeEnum.drawcard_limit,
  name: '限时招募',
  hero,
  tables: {
    drawcardLimitConfig: [
      { key: 'heroId', value: hero },
      { key: 'consumeItem', value: [{ refId: TICKET, number: 1 }] },
    ],
  },
};
