import type { GoodsList } from '../../../../src/script/ref/rows/goods';
import { BELLOWS, DIAMOND, EPIC_WILD_FRAGMENT, HORSESHOE, REPAIR_KIT } from '../../goods';
import { surprisesByDraw } from '../../trade/surprises';
import { SNOW_STAR, STAR_BOX, WISH_STONE } from './goods';

const surprises = [
  {
    name: '炉火正旺',
    icon: 'icons/speedUpBuild.png',
    payChannelKey: 11,
    limitTimes: 2,
    rewards: [
      { refId: BELLOWS, number: 2 },
      { refId: DIAMOND, number: 50 },
    ],
  },
  {
    name: '雪橇包裹',
    icon: 'goods/horseshoe.webp',
    payChannelKey: 11,
    limitTimes: 1,
    rewards: [
      { refId: HORSESHOE, number: 2 },
      { refId: SNOW_STAR, number: 10 },
    ],
  },
  {
    name: '圣诞长袜',
    icon: 'icons/fragmentHero.png',
    payChannelKey: 12,
    limitTimes: 1,
    rewards: [
      { refId: EPIC_WILD_FRAGMENT, number: 80 },
      { refId: DIAMOND, number: 200 },
    ],
  },
  {
    name: '满天星光',
    icon: 'goods/snowStar.webp',
    payChannelKey: 12,
    limitTimes: -1,
    rewards: [
      { refId: SNOW_STAR, number: 50 },
      { refId: REPAIR_KIT, number: 4 },
    ],
  },
];

const boxes = (id: number, payChannelKey: number, number: number) => ({
  id,
  type: 2,
  name: '星光礼盒',
  payChannelKey,
  rewards: [{ refId: STAR_BOX, number }],
});

const stones = (id: number, name: string, payChannelKey: number, number: number, more: GoodsList) => ({
  id,
  type: 3,
  name,
  payChannelKey,
  rewards: [{ refId: WISH_STONE, number }, ...more],
});

export const {
  draw: drawSurprises,
  packs,
  sell,
  state: surprisesOf,
  waiting: waitingDraws,
} = surprisesByDraw(surprises, [
  boxes(1, 11, 1),
  boxes(2, 12, 6),
  boxes(3, 13, 15),
  stones(4, '一个小心愿', 11, 40, []),
  stones(5, '一串心愿', 12, 220, [{ refId: DIAMOND, number: 60 }]),
  stones(6, '满屋心愿', 13, 520, [{ refId: DIAMOND, number: 150 }]),
]);
