import { arrive } from '../game/newcomers/week';
import type { Equip } from '../veteran';

/** He is welcomed, too, and has been for three days. */
export const equip: Equip = ({ store }) => arrive(store, 3);
