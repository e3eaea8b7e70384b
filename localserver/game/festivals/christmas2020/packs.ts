import type { GoodsList } from '../../../../src/script/ref/rows/goods';
import { BLUEPRINT, DIAMOND, DRILL_WHISTLE, GOLDEN_TICKET, RATIONS } from '../../goods';
import { surprisesByDraw } from '../../trade/surprises';
import { SNOW_STAR, STAR_BOX, WISH_STONE } from './goods';

const surprises = [
  {
    name: '暖炉小食',
    icon: 'icons/energy.png',
    payChannelKey: 11,
    limitTimes: 2,
    rewards: [
      { refId: RATIONS, number: 3 },
      { refId: DIAMOND, number: 50 },
    ],
  },
  {
    name: '雪橇包裹',
    icon: 'icons/research.png',
    payChannelKey: 11,
    limitTimes: 1,
    rewards: [
      { refId: BLUEPRINT, number: 15 },
      { refId: SNOW_STAR, number: 10 },
    ],
  },
  {
    name: '圣诞长袜',
    icon: 'icons/ticketGold.png',
    payChannelKey: 12,
    limitTimes: 1,
    rewards: [
      { refId: GOLDEN_TICKET, number: 4 },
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
      { refId: DRILL_WHISTLE, number: 4 },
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
