import type { GoodsList } from '../../../src/script/ref/rows/goods';
import type { Thing } from './things';

/** Who comes to the map with festivals. */
export const GUESTS = {
  treasure: 1301,
  lion: 1401,
  lair: 1701,
  armouredBeast: 1801,
  envoy: 2001,
  winterGuest: 2201,
  ghost: 2401,
} as const;

const [GOLD_CHEST, LANTERN, DIAMONDS] = [500_106, 503_207, 11];
const GIFTS: Readonly<Record<number, GoodsList>> = {
  [GUESTS.treasure]: [{ refId: DIAMONDS, number: 50 }],
  [GUESTS.envoy]: [{ refId: LANTERN, number: 1 }],
  [GUESTS.winterGuest]: [{ refId: GOLD_CHEST, number: 1 }],
};
/** Gifts that a winter guest carries, and that a player can have in a day. */
export const CARRIED = 5;
export const ALLOWED = 3;
/** Of the activity to which he belongs. */
export const WINTER_ACTIVITY = 5;

export const giftOf = ({ worldType }: Pick<Thing, 'worldType'>): GoodsList | undefined => GIFTS[worldType];
