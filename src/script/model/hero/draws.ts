import { CmdDrawcardTypeEnum } from '../../../netProto/CmdInterface';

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
