import { addBuilding } from '../game/city/buildings';
import { freeCell } from '../game/city/ground';
import { PALACE_BOX, PARK_BOX } from '../game/goods';
import type { Equip } from '../veteran';

const FLOWER_BED = 120_001;
const LEVELS = [5, 5, 4, 2];
const GARDEN_BOX = 504_012;

/** Boxes that he still has, by item. */
const BOXES = [
  [GARDEN_BOX, 0],
  [PARK_BOX, 7],
  [PALACE_BOX, 25],
] as const;

/** More flower beds than do anything for his city, and boxes with more decorations. */
export const equip: Equip = ({ store }) => {
  for (const level of LEVELS) addBuilding(store, FLOWER_BED, level, freeCell(store, FLOWER_BED));
  for (const [refId, number] of BOXES) store.put('CmdItem', { refId, number }, refId);
};
