import { CmdActivityTypeEnum } from '../../../src/netProto/CmdInterface';
import type { CmdActivitySelectGiftbagRecharge } from '../../../src/netProto/messages';
import type { Activity } from '../activities';
import { daily } from '../daily';
import {
  BLUEPRINT,
  DIAMOND,
  DRILL_WHISTLE,
  GOLD_CHEST,
  GOLDEN_TICKET,
  goods,
  LEGENDARY_WILD_FRAGMENT,
  PALACE_BOX,
  RATIONS,
  REPAIR_KIT,
} from '../goods';
import type { Store } from '../Store';
import { packOffer } from '../trade/offered';

/** Of each a player can buy so many a day. */
const packs = [
  { id: 1, name: '晨露小礼', icon: 'icons/energy.png', payChannelKey: 11, rewards: goods([DIAMOND, 60], [RATIONS, 3]), limit: 2 },
  {
    id: 2,
    name: '练兵礼包',
    icon: 'icons/speedUpTrain.png',
    payChannelKey: 11,
    rewards: goods([DIAMOND, 60], [DRILL_WHISTLE, 3], [REPAIR_KIT, 2]),
  },
  {
    id: 3,
    name: '学者礼包',
    icon: 'icons/research.png',
    payChannelKey: 12,
    rewards: goods([DIAMOND, 300], [BLUEPRINT, 60], [GOLD_CHEST, 3]),
  },
  {
    id: 4,
    name: '招募礼包',
    icon: 'icons/ticketGold.png',
    payChannelKey: 12,
    rewards: goods([DIAMOND, 300], [GOLDEN_TICKET, 5]),
  },
  {
    id: 5,
    name: '宫廷礼包',
    icon: 'icons/chestGold.png',
    payChannelKey: 13,
    rewards: goods([DIAMOND, 680], [PALACE_BOX, 5], [GOLD_CHEST, 6]),
  },
  {
    id: 6,
    name: '英雄礼包',
    icon: 'icons/fragmentHero.png',
    payChannelKey: 13,
    rewards: goods([DIAMOND, 680], [LEGENDARY_WILD_FRAGMENT, 40], [GOLDEN_TICKET, 8]),
  },
].map((pack) => ({ limit: 1, ...pack }));

const today = daily(() => new Map<number, number>());

export const boughtToday = (store: Store): CmdActivitySelectGiftbagRecharge[] =>
  [...today(store)].map(([refId, num]) => ({ refId, num }));

export const activity: Activity = {
  id: 121,
  type: CmdActivityTypeEnum.selected_giftbag,
  name: '精选礼包',
  tables: {
    selectGiftbagRecharge: packs,
    selectGiftbagConfig: [
      { key: 'name', value: '每天都换新的' },
      { key: 'imgbg', value: 'backdrops/meadow.webp' },
      { key: 'effect', value: '' },
    ],
  },
  texts: {
    晨露小礼: 'Morning Dew',
    练兵礼包: 'Drill Pack',
    学者礼包: "Scholar's Pack",
    招募礼包: 'Recruit Pack',
    宫廷礼包: 'Palace Pack',
    英雄礼包: 'Hero Pack',
    每天都换新的: 'Fresh every day',
  },
  sell: packOffer(
    packs.map((pack) => ({ ...pack, limitTimes: pack.limit })),
    today,
  ),
};
