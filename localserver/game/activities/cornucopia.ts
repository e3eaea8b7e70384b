import { CmdActivityTypeEnum } from '../../../src/netProto/CmdInterface';
import type { Activity } from '../activities';
import { duringActivity } from '../daily';
import { DIAMOND } from '../goods';
import { cornucopia } from '../newcomers/cornucopia';

const id = 171;

const steps = [
  { price: 50, reward: [52, 80] as const },
  { price: 150, reward: [155, 220] as const },
  { price: 400, reward: [410, 560] as const },
  { price: 1000, reward: [1020, 1300] as const },
  { price: 2000, reward: [2040, 2500] as const },
].map(({ price, reward }, i) => ({ id: i + 1, consume: [{ refId: DIAMOND, number: price }], reward }));

export const pot = cornucopia(
  steps,
  duringActivity(id, () => ({ taken: 0 })),
);

export const activity: Activity = {
  id,
  type: CmdActivityTypeEnum.cornucopia,
  name: '聚宝盆',
  tables: { cornucopia: steps },
  remind: pot.waiting,
  own: (store) => store.pack('CmdPlayerActivityCornucopia', { curRefId: pot.curRefId(store) }),
};
