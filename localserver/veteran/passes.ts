import { earnPoints } from '../game/tasks/passes';
import type { Equip } from '../veteran';

/** He has come some way this season, and hasn't taken what that brings. */
export const equip: Equip = ({ store }) => earnPoints(store, 1430);
