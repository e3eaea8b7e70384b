import { CmdActivityTypeEnum } from '../../../src/netProto/CmdInterface';
import type { Activity } from '../activities';
import { duringActivity } from '../daily';
import { BLUEPRINT, DIAMOND, GOLD_CHEST, GOLDEN_TICKET } from '../goods';
import { packFor } from '../trade/offered';

const pack = {
  id: 1,
  name: '奥德温的推荐',
  oriPrice: '98',
  payChannelKey: 12,
  rewards: [
    { refId: DIAMOND, number: 300 },
    { refId: GOLDEN_TICKET, number: 5 },
    { refId: GOLD_CHEST, number: 3 },
    { refId: BLUEPRINT, number: 40 },
  ],
};

/** Once a week. */
const run = duringActivity(122, () => ({ isBought: false }));

export const activity: Activity = {
  id: 122,
  type: CmdActivityTypeEnum.recommend_limit,
  name: '推荐礼包',
  tables: { recommendLimitRecharge: [pack] },
  texts: { 奥德温的推荐: "Odwin's Choice", 98: '$15.99' },
  enter: (store) => void store.put('CmdActivitySimple', { showByPlayer: !run(store).isBought }, activity.id),
  sell: {
    goodsFor: (store, { contentId, product }) => (run(store).isBought ? undefined : packFor([pack], contentId, product)?.rewards),
    count(store) {
      run(store).isBought = true;
      store.put('CmdActivitySimple', { showByPlayer: false }, activity.id);
    },
  },
};
