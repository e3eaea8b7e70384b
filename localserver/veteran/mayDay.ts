import { grant } from '../game/goods';
import { CARNATION } from '../game/festivals/mayDay/trade';
import type { Equip } from '../veteran';

/** What is left of last year's festival. */
export const equip: Equip = ({ store }) => grant(store, [{ refId: CARNATION, number: 33 }]);
