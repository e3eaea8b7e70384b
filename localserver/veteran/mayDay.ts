import { grant } from '../game/goods';
import type { Equip } from '../veteran';
import { CARNATION } from '../game/festivals/mayDay/goods';

/** What is left of last year's festival. */
export const equip: Equip = ({ store }) => grant(store, [{ refId: CARNATION, number: 33 }]);
