import { CmdDrawcardTypeEnum } from '../../../netProto/CmdInterface';
import { FRAGMENT, GoodsType, typeOf } from '../../ref/goodsTypes';
import type { DrawChance } from '../../ref/rows/heroes';

/** Free draws a day, by kind. Between two of them lies the `cdTime` of the kind. */
export const FREE_DRAWS = {
  [CmdDrawcardTypeEnum.common]: 5,
  [CmdDrawcardTypeEnum.high]: 1,
  [CmdDrawcardTypeEnum.skill]: 5,
} as const;

/** Elite draws a day. */
export const ELITE_DRAWS = 50;

/** What a gift costs; each high draw brings a point. */
export const GIFT_POINTS = 100;

/** The hero or book of which goods are fragments, or the goods themselves. */
export const wholeOf = (goods: number): number =>
  [GoodsType.heroFragment, GoodsType.skillBookFragment].includes(typeOf(goods)) ? goods - FRAGMENT : goods;

/** What a row of chances may bring of a pool, each as likely as the others. `rarityOf` knows heroes and books. */
export const broughtBy = (
  { brings, rare }: DrawChance,
  pool: readonly number[],
  rarityOf: (whole: number) => number | undefined,
): number[] =>
  pool.filter(
    (goods) => !!brings && typeOf(goods) === GoodsType[brings] && (!rare || rare.includes(rarityOf(wholeOf(goods)) ?? 0)),
  );
