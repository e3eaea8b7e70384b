import { CmdActivityTypeEnum } from '../../../src/netProto/CmdInterface';
import type { Activity } from '../activities';
import { DAY } from '../calendar';
import { beginOfToday, daily } from '../daily';
import { DIAMOND, DRILL_WHISTLE, GOLDEN_TICKET, RATIONS, STAMINA } from '../goods';
import type { Store } from '../Store';
import { packFor } from '../trade/offered';

const forAllies = [{ refId: DIAMOND, number: 15 }];

/** `discout` is in tenths of what the goods cost one by one. */
const packs = [
  {
    id: 1,
    preRefId: 0,
    payChannelKey: 11,
    name: '轻装口粮',
    rewards: [
      { refId: STAMINA, number: 60 },
      { refId: RATIONS, number: 2 },
      { refId: DIAMOND, number: 60 },
    ],
    discout: 3,
  },
  {
    id: 2,
    preRefId: 1,
    payChannelKey: 12,
    name: '行军口粮',
    rewards: [
      { refId: RATIONS, number: 10 },
      { refId: DRILL_WHISTLE, number: 5 },
      { refId: DIAMOND, number: 300 },
    ],
    discout: 4,
  },
  {
    id: 3,
    preRefId: 2,
    payChannelKey: 13,
    name: '远征盛宴',
    rewards: [
      { refId: RATIONS, number: 15 },
      { refId: GOLDEN_TICKET, number: 5 },
      { refId: DIAMOND, number: 680 },
    ],
    discout: 4,
  },
].map((pack) => ({
  ...pack,
  isStaminaTax: 1,
  icon4: 'halves/merchant.webp',
  title: '单买价的{0}折',
  extraReward: forAllies,
}));

const texts = {
  轻装口粮: 'Light Rations',
  行军口粮: 'Marching Rations',
  远征盛宴: 'A Feast for the Road',
  '单买价的{0}折': '{0}0% of the usual price',
};

/** How many of them a player has bought today. */
const bought = daily(() => ({ count: 0 }));

/** The row of the next one; 0 after the last. */
export const nextPack = (store: Store): number => packs[bought(store).count]?.id ?? 0;

export const activity: Activity = {
  id: 21,
  type: CmdActivityTypeEnum.stamina,
  name: '每日好礼',
  tables: { staminaRecharge: packs },
  texts,
  enter(store) {
    const startTime = beginOfToday();
    const tlCmdActivityTime = [{ startTime, endTime: startTime + 7 * DAY }];
    // So clients take its packs also during festivals, which have none a day
    store.put('CmdActivitySimple', { tlCmdActivityTime, staminaRechargeJson: 'staminaRecharge' }, activity.id);
  },
  sell: {
    goodsFor: (store, { contentId, product }) =>
      contentId === nextPack(store) ? packFor(packs, contentId, product)?.rewards : undefined,
    // Whoever pays twice for one doesn't miss the next
    count(store, { contentId }) {
      bought(store).count = Math.max(bought(store).count, packs.findIndex(({ id }) => id === contentId) + 1);
    },
  },
};
