import { CmdActivityTypeEnum } from '../../../src/netProto/CmdInterface';
import type { Activity } from '../activities';
import { BLUEPRINT, DIAMOND, DRILL_WHISTLE, GOLDEN_TICKET, PARK_BOX, RATIONS } from '../goods';
import { exchangesDuring } from '../trade/counters';
import { packOffer } from '../trade/offered';

const [CRYSTAL, BOX] = [504_120, 504_121];

const packs = [
  { id: 1, rewards: [{ refId: BOX, number: 1 }], payChannelKey: 11 },
  { id: 2, rewards: [{ refId: BOX, number: 6 }], payChannelKey: 12 },
  { id: 3, rewards: [{ refId: BOX, number: 15 }], payChannelKey: 13 },
];

const crystals = (number: number) => [{ refId: CRYSTAL, number }];

/** Crystals can be had without money, too. */
const wares = [
  { id: 1, times: 1, consume: crystals(60), reward: [{ refId: 1_200_014, number: 1 }] },
  { id: 2, times: 3, consume: crystals(8), reward: [{ refId: GOLDEN_TICKET, number: 1 }] },
  { id: 3, times: 5, consume: crystals(5), reward: [{ refId: DIAMOND, number: 50 }] },
  { id: 4, times: 5, consume: crystals(4), reward: [{ refId: PARK_BOX, number: 1 }] },
  { id: 5, times: 10, consume: crystals(2), reward: [{ refId: BLUEPRINT, number: 6 }] },
  { id: 6, times: 10, consume: crystals(1), reward: [{ refId: DRILL_WHISTLE, number: 1 }] },
  { id: 7, times: 7, consume: [{ refId: RATIONS, number: 2 }], reward: crystals(1) },
];

export const magicStore = exchangesDuring(120, wares);

/** Sells boxes with crystals, and takes crystals for other goods. */
export const activity: Activity = {
  id: 120,
  type: CmdActivityTypeEnum.magic_cabin,
  name: '凯丽的魔盒',
  tables: { magicCabinRechargeGift: packs, magicCabinExchange: wares },
  remind: (store) => magicStore.countWaiting(store, CRYSTAL),
  sell: packOffer(packs),
};
