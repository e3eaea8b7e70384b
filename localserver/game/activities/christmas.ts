import { CmdActivityTypeEnum } from '../../../src/netProto/CmdInterface';
import type { Activity } from '../activities';
import { grant } from '../goods';

const BOX = 504_049;
/** The palace whose fragments are in the boxes. */
const SKIN = 1_030_005;

const offers = [
  { id: 1, rewards: [{ refId: BOX, number: 1 }], payChannelKey: 11 },
  { id: 2, rewards: [{ refId: BOX, number: 6 }], payChannelKey: 12 },
  { id: 3, rewards: [{ refId: BOX, number: 15 }], payChannelKey: 13 },
];

export const activity: Activity = {
  id: 12,
  type: CmdActivityTypeEnum.christmas,
  name: '圣诞限定',
  // In December
  isOn: (date) => date.getUTCMonth() === 11,
  tables: { christmasRechargeGift: offers, christmasConfig: [{ key: 'skinId', value: SKIN }] },
  sell(store, { contentId, product }) {
    const offer = offers.find(({ id }) => id === contentId);
    if (offer?.payChannelKey === product.key) grant(store, offer.rewards);
  },
};
