import { fightsWithBoss } from '../game/contests/boss';
import type { Equip } from '../veteran';

/** He has attacked the boss today already. */
export const equip: Equip = ({ store }) => void Object.assign(fightsWithBoss(store), { attacks: 2, damage: 2_700_000 });
