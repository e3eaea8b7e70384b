/*
 * Writes the veteran's name, level and riches into his player row, then has him wear his face.
 */
import { wear } from '../game/player/wardrobe';
import type { Equip } from '../veteran';

/** Old and learned, unlike any neighbour. */
const FACE = { type: 8, refId: 1_080_016 };

export const equip: Equip = ({ store }) => {
  // Experience, gold, supplies and oil are strings, but diamonds are a number.
  store.put('CmdPlayer', {
    name: 'Veteran',
    level: 39,
    exp: '12800',
    socialTimes: 4,
    gold: '12345678',
    supplies: '8765432',
    oil: '2345678',
    diamond: 54_321,
    vipLevel: 9,
    vipExp: 14_500,
    exploit: 5000,
    captainLevel: 8,
  });
  wear(store, FACE);
};
