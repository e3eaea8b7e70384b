/*
 * Sells the festival's packs, of which there are two kinds. Packs of goods go straight through the
 * usual offer. Packs of levels hold no goods: they are held back from players at the last level,
 * and raise the points once they are sold.
 */
import type { GoodsList } from '../../../../src/script/ref/rows/goods';
import { DIAMOND, GOLD_CHEST, goods, RATIONS } from '../../goods';
import { packOffer } from '../../trade/offered';
import type { Offer } from '../../trade/offered';
import { CRACKERS, DRUM, PAPER, TOKEN } from './goods';
import { canRise, raiseLevel } from './points';

interface Pack {
  readonly id: number;
  readonly type: number;
  readonly name: string;
  readonly payChannelKey: number;
  readonly rewards: GoodsList;
  /**
   * Set for packs of levels alone, whose `rewards` are empty.
   */
  readonly levelUp?: number;
}

const [AGAINST_BEAST, LEVELS, STAMINA, FIREWORKS] = [1, 2, 3, 4];

export const packs: readonly Pack[] = [
  { id: 1, type: AGAINST_BEAST, name: '一串爆竹', payChannelKey: 11, rewards: goods([CRACKERS, 20], [DIAMOND, 60]) },
  {
    id: 2,
    type: AGAINST_BEAST,
    name: '满街爆竹',
    payChannelKey: 12,
    rewards: goods([CRACKERS, 110], [TOKEN, 15], [DIAMOND, 300]),
  },
  {
    id: 3,
    type: AGAINST_BEAST,
    name: '吵醒邻城',
    payChannelKey: 13,
    rewards: goods([CRACKERS, 260], [TOKEN, 40], [GOLD_CHEST, 3], [DIAMOND, 680]),
  },
  { id: 11, type: LEVELS, name: '一级', payChannelKey: 11, rewards: [], levelUp: 1 },
  { id: 12, type: LEVELS, name: '五级', payChannelKey: 12, rewards: [], levelUp: 5 },
  { id: 21, type: STAMINA, name: '一笼年糕', payChannelKey: 11, rewards: goods([RATIONS, 4], [DIAMOND, 60]) },
  { id: 22, type: STAMINA, name: '团圆饭', payChannelKey: 12, rewards: goods([RATIONS, 20], [PAPER, 6], [DIAMOND, 300]) },
  { id: 31, type: FIREWORKS, name: '烟花鼓', payChannelKey: 11, rewards: goods([DRUM, 1]) },
  { id: 32, type: FIREWORKS, name: '烟花鼓', payChannelKey: 12, rewards: goods([DRUM, 6]) },
  { id: 33, type: FIREWORKS, name: '烟花鼓', payChannelKey: 13, rewards: goods([DRUM, 15]) },
];

const offer = packOffer(packs);
/**
 * An unknown pack counts as 0 levels and is left to the usual offer to judge.
 */
const levelsIn = (contentId: number): number => packs.find(({ id }) => id === contentId)?.levelUp ?? 0;

export const sell: Offer = {
  // Nothing is offered when no level is left to gain, so this is settled before the sale.
  goodsFor: (store, purchase) => (levelsIn(purchase.contentId) && !canRise(store) ? undefined : offer.goodsFor(store, purchase)),
  sold(store, { contentId }) {
    const levels = levelsIn(contentId);
    // Packs of goods need no further step and answer true. For levels the answer is that of
    // `raiseLevel`, false if tasks have brought the player to the last one since the offer.
    return !levels || raiseLevel(store, levels);
  },
};
