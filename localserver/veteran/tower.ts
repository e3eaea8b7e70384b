import { mark, start, TAKEN, towerOf } from '../game/contests/climb';
import { addProperty } from '../game/goods';
import type { Equip } from '../veteran';

/** By the places of blocks on the first floor, the way that he has come. */
const WAY = [0, 3, 5];

const MERIT = 460;

export const equip: Equip = ({ store }) => {
  start(store, 2);
  for (const place of WAY) mark(store, towerOf(store).tlCmdTowerBlock[place]!, TAKEN);
  addProperty(store, 'exploit', MERIT);
};
