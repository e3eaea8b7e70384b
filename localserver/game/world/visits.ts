import type { GoodsList } from '../../../src/script/ref/rows/goods';
import { settingsIn } from '../../tables';
import { GOLD_CHEST } from '../goods';
import type { Thing } from './things';
import { GLASS_BALL } from '../festivals/christmas2020/goods';
import { RIDDLE_TICKET } from '../festivals/lantern/goods';

/** Who comes to the map with festivals. */
export const GUESTS = {
  treasure: 1301,
  lion: 1401,
  lair: 1701,
  armouredBeast: 1801,
  envoy: 2001,
  winterGuest: 2201,
  ghost: 2401,
  lostLand: 2501,
} as const;

const GIFTS: Readonly<Record<number, GoodsList>> = {
  [GUESTS.treasure]: settingsIn<{ fixedReward: GoodsList }>('lostLandConfig').fixedReward,
  [GUESTS.envoy]: [{ refId: RIDDLE_TICKET, number: 3 }],
  [GUESTS.winterGuest]: [
    { refId: GOLD_CHEST, number: 1 },
    { refId: GLASS_BALL, number: 3 },
  ],
};
/** Gifts that a winter guest carries, and that a player can have in a day. */
export const CARRIED = 5;
export const ALLOWED = 3;

export const giftOf = ({ worldType }: Pick<Thing, 'worldType'>): GoodsList | undefined => GIFTS[worldType];
