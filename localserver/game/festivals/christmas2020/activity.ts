import { CmdActivityTypeEnum } from '../../../../src/netProto/CmdInterface';
import type { Activity } from '../../activities';
import { wares } from './exchange';
import { days } from './gifts';
import { packs, sell } from './packs';
import { chests, worth } from './tree';
import { freeWishes, settings } from './wishes';
import { STAR_LODGE, WINTER_ACTIVITY } from './goods';
import { CARRIED, giftOf, GUESTS } from '../../world/visits';

export const activity: Activity = {
  id: WINTER_ACTIVITY,
  type: CmdActivityTypeEnum.chrismas_2020,
  name: '冬日来客',
  // From then until New Year's festival
  isOn: (date) => date.getUTCMonth() === 11 && date.getUTCDate() > 14 && date.getUTCDate() < 25,
  tables: {
    chrismas2020Sign: days,
    chrismas2020Recharge: packs,
    chrismas2020Exchange: wares,
    chrismas2020Tree: chests,
    chrismas2020Config: [
      { key: 'santaClausGiftNum', value: CARRIED },
      { key: 'santasReward', value: giftOf({ worldType: GUESTS.winterGuest })! },
      { key: 'skinId', value: STAR_LODGE },
      { key: 'treeItem', value: worth },
      ...settings,
    ],
  },
  remind: freeWishes,
  sell,
  texts: {
    炉火正旺: 'A Good Fire',
    雪橇包裹: 'Parcel from the Sleigh',
    圣诞长袜: 'Christmas Stocking',
    满天星光: 'A Sky of Stars',
    九折: '10% off',
    七折: '30% off',
    五折: 'Half price',
    星光礼盒: 'Starlight Box',
    一个小心愿: 'A Small Wish',
    一串心愿: 'A String of Wishes',
    满屋心愿: 'A House Full of Wishes',
  },
};
