import { countForNewcomer } from '../game/newcomers/purchases';
import { arrive } from '../game/newcomers/week';
import type { Equip } from '../veteran';

/** He is welcomed, too, has been for three days, and has bought something today. */
export const equip: Equip = ({ store }) => {
  arrive(store, 3);
  countForNewcomer(store, 1600);
};
