import { CmdActivityTypeEnum } from '../../../../src/netProto/CmdInterface';
import type { Activity } from '../../activities';
import { days, offers as exchanges, tasks } from './trade';
import { packOffer } from '../../trade/offered';
import { CHRISTMAS, GINGERBREAD_HOUSE, WINTER_BOX } from './goods';

const offers = [
  { id: 1, rewards: [{ refId: WINTER_BOX, number: 1 }], payChannelKey: 11 },
  { id: 2, rewards: [{ refId: WINTER_BOX, number: 6 }], payChannelKey: 12 },
  { id: 3, rewards: [{ refId: WINTER_BOX, number: 15 }], payChannelKey: 13 },
];

export const activity: Activity = {
  id: CHRISTMAS,
  type: CmdActivityTypeEnum.christmas,
  name: '圣诞限定',
  // The first half of December
  isOn: (date) => date.getUTCMonth() === 11 && date.getUTCDate() <= 14,
  tables: {
    christmasRechargeGift: offers,
    christmasConfig: [{ key: 'skinId', value: GINGERBREAD_HOUSE }],
    christmasWelfare: days,
    christmasTask: tasks,
    christmasExchangeLimit: exchanges,
  },
  texts: {
    '收取10次金币，买烤鹅': 'Collect gold 10 times, for the roast goose',
    '合成20次建筑，备好客房': 'Merge buildings 20 times, to house the guests',
    '训练100名士兵，铲雪用': 'Train 100 soldiers, to clear the snow',
    击败10只偷吃饼干的野怪: 'Beat 10 monsters who steal biscuits',
    '招募5次英雄，凑一支合唱团': 'Recruit 5 times, for a choir',
    帮盟友包10次礼物: 'Help your allies 10 times with their presents',
  },
  sell: packOffer(offers),
};
