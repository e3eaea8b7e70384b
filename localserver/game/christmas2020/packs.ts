import type { GoodsList } from '../../../src/script/ref/rows/goods';
import { daily } from '../daily';
import { grant } from '../goods';
import { keyed, Refusal } from '../requests';
import type { Store } from '../Store';
import type { Purchase } from '../trade/offered';
import { BLUEPRINT, DIAMONDS, GOLD_TICKET, RATIONS, SNOW_STAR, STAR_BOX, TRAINING, WISH_STONE } from './goods';

/** Whatever the player draws, he pays the same, but a better draw holds more. */
const LEVELS = [
  { discount: 9, title: '九折', share: 1 },
  { discount: 7, title: '七折', share: 1.3 },
  { discount: 5, title: '五折', share: 1.8 },
];

interface Surprise {
  readonly name: string;
  readonly icon: string;
  readonly payChannelKey: number;
  readonly limitTimes: number;
  readonly rewards: GoodsList;
}

const surprises: readonly Surprise[] = [
  {
    name: '暖炉小食',
    icon: 'icons/energy.png',
    payChannelKey: 11,
    limitTimes: 2,
    rewards: [
      { refId: RATIONS, number: 3 },
      { refId: DIAMONDS, number: 50 },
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
      { refId: GOLD_TICKET, number: 4 },
      { refId: DIAMONDS, number: 200 },
    ],
  },
  {
    name: '满天星光',
    icon: 'goods/snowStar.webp',
    payChannelKey: 12,
    limitTimes: -1,
    rewards: [
      { refId: SNOW_STAR, number: 50 },
      { refId: TRAINING, number: 4 },
    ],
  },
];

const ofLevel = ({ discount, share, title }: (typeof LEVELS)[number], level: number) =>
  surprises.map(({ rewards, ...surprise }, i) => ({
    ...surprise,
    id: (level + 1) * 10 + i,
    type: 1,
    subType: level + 1,
    discount,
    discountTitle: title,
    discountIcon: 'icons/gift.png',
    rewards: rewards.map(({ number, refId }) => ({ refId, number: Math.round(number * share) })),
  }));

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

export const packs = [
  ...LEVELS.flatMap(ofLevel),
  boxes(1, 11, 1),
  boxes(2, 12, 6),
  boxes(3, 13, 15),
  stones(4, '一个小心愿', 11, 40, []),
  stones(5, '一串心愿', 12, 220, [{ refId: DIAMONDS, number: 60 }]),
  stones(6, '满屋心愿', 13, 520, [{ refId: DIAMONDS, number: 150 }]),
];

/** Each day players draw how much is in their surprises; 0 before that. */
const today = daily(() => ({ privilege: 0, bought: new Map<number, number>() }));

export const surprisesOf = (store: Store) => ({
  privilege: today(store).privilege,
  tlCmdActivityGoods: [...today(store).bought].map(([refId, buyTimes]) => ({ refId, buyTimes })),
});

export const waitingDraws = (store: Store): number => Number(!today(store).privilege);

export function drawSurprises(store: Store): number {
  const own = today(store);
  if (own.privilege) throw new Refusal(keyed('limit_today'));
  own.privilege = 1 + Math.floor(Math.random() * LEVELS.length);
  return own.privilege;
}

export function sell(store: Store, { contentId, product }: Purchase): GoodsList | void {
  const pack = packs.find(({ id }) => id === contentId);
  const own = today(store);
  if (pack?.payChannelKey !== product.key) return undefined;
  // Before the draw, the first ones are on sale
  if ('subType' in pack && pack.subType !== (own.privilege || 1)) return undefined;
  own.bought.set(pack.id, (own.bought.get(pack.id) ?? 0) + 1);
  grant(store, pack.rewards);
  return pack.rewards;
}
